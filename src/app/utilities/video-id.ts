/** The video service's id in an embed address, or in a text that is the id itself. Nothing for what can't be one. */
export function videoId(link?: string | null): string | undefined {
  const id =
    link
      ?.split('embed/')
      .pop()
      ?.split(/[?&/#]/)[0] ?? '';
  return /^[\w-]+$/.test(id) ? id : undefined;
}
