/** What the user has opened in a list, by name: it stays open when the list is read anew. */
export class Opened extends Set<string> {
  toggle(name: string): void {
    if (!this.delete(name)) {
      this.add(name);
    }
  }
}
