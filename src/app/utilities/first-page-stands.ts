/** Once the first page has been drawn, and nothing else is under way: the time for all that it could do without. */
export const firstPageStands = new Promise<void>(resolve => {
  const wait = globalThis.requestIdleCallback ?? setTimeout;
  document.addEventListener('ionViewDidEnter', () => wait(() => resolve(), { timeout: 2000 }), {
    capture: true,
    once: true,
  });
});
