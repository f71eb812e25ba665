interface Format {
  extensions: string[];
  type: string;
  /** How the base64 text of such a file begins. */
  start?: string;
}

const formats: Format[] = [
  { extensions: ['pdf'], type: 'application/pdf', start: 'JVBERi' },
  { extensions: ['jpg', 'jpeg'], type: 'image/jpeg', start: '/9j/' },
  { extensions: ['png'], type: 'image/png', start: 'iVBORw' },
  { extensions: ['gif'], type: 'image/gif', start: 'R0lGOD' },
  { extensions: ['webp'], type: 'image/webp' },
  { extensions: ['doc'], type: 'application/msword' },
  {
    extensions: ['docx'],
    type: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  },
  { extensions: ['txt'], type: 'text/plain' },
];

const extensionOf = (name: string) => /\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? '';

const unknownType = 'application/octet-stream';

/** The type that was told with a file, or else the one that its name or its first bytes tell. */
export function fileType(told: string | undefined, name: string, base64: string): string {
  // Cloud folders give every file this type.
  if (told && told !== unknownType) {
    return told;
  }
  const extension = extensionOf(name);
  const format =
    formats.find(({ extensions }) => extensions.includes(extension)) ??
    formats.find(({ start }) => start && base64.startsWith(start));
  return format?.type ?? unknownType;
}

/** A name that any phone can keep, with the extension of the type. */
export function fileName(name: string, type?: string): string {
  const bare = name.replace(/^.*[/\\]/, '').replace(/[:*?"<>|%#\p{Cc}]/gu, '') || 'document';
  const extension = formats.find(format => format.type === type)?.extensions[0];
  return extension && !extensionOf(bare) ? `${bare}.${extension}` : bare;
}
