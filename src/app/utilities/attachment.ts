import type { PickedAttachment, SentFile } from '@app/models/picked-file.model';
import { fileType } from './file-type';

const megabyte = 1_048_576;

/** Fails for a file that is empty or can't be read. A type that the phone doesn't know is found out. */
export async function readAttachment(file: File, name: string): Promise<PickedAttachment> {
  if (!file.size) {
    throw new Error('The file is empty.');
  }
  const base64 = (await dataAddress(file)).split(',', 2)[1];
  const mimeType = fileType(file.type, file.name, base64);
  const blob = file.slice(0, file.size, mimeType);
  const data = new FormData();
  data.append('file', blob, name);
  return {
    name,
    type: mimeType.startsWith('image/') ? 'image' : 'document',
    file: `data:${mimeType};base64,${base64}`,
    mimeType,
    blob,
    data,
  };
}

export function isTooLarge(file: { size: number }, megabytes: number): boolean {
  return file.size > megabytes * megabyte;
}

/** `types` are written as the back end has them: "pdf", "JPG". */
export function isOfType({ mimeType }: PickedAttachment, types: string[]): boolean {
  const subtype = subtypeOf(mimeType.split('/')[1] ?? '');
  return types.some(type => subtypeOf(type) === subtype);
}

/** What a request carries of a picked file, named by the time of the pick. `label` says in the name what it is. */
export function fileToSend({ name, mimeType, file }: PickedAttachment, label?: string): SentFile {
  const [type, extension] = mimeType.split('/');
  const [time] = name.split('.');
  return { file, extension, name: `${time}${label ? ` - ${label}` : ''}.${extension}`, type };
}

function subtypeOf(extension: string): string {
  return extension.toLowerCase().replace(/^jpg$/, 'jpeg');
}

function dataAddress(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}
