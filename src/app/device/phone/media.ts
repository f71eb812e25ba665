import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import type { PickedFile } from '@capawesome/capacitor-file-picker';
import { isTooLarge } from '@app/utilities/attachment';
import { fileType } from '@app/utilities/file-type';
import { smallPicture } from '@app/utilities/small-picture';
import { Camera, DocumentPicker, type MediaSource } from '../media';
import { isPhone } from './plug-in';

const isIPhone = Capacitor.getPlatform() === 'ios';

/** The plug-ins report a pick that the user gave up as a failure. */
const cancelled = /OS-PLUG-CAMR-00(06|17)|cancell?ed/i;

async function unlessCancelled<T>(pick: Promise<T>): Promise<T | undefined> {
  try {
    return await pick;
  } catch (error) {
    const { code, message } = error as { code?: string; message?: string };
    if (cancelled.test(`${code} ${message}`)) return undefined;
    throw error;
  }
}

interface Picked {
  uri?: string;
  webPath?: string;
}

/** Reads a file of the phone through the address that the web view has for it. */
async function read(
  { uri = '', webPath }: Picked,
  change: (file: File) => File | Promise<File> = file => file,
): Promise<File> {
  try {
    const reply = await fetch(webPath ?? Capacitor.convertFileSrc(uri));
    const content = await reply.blob();
    return await change(new File([content], uri.split('/').pop() ?? '', { type: content.type }));
  } finally {
    void removeCopy(uri);
  }
}

function readPicture(picked: Picked): Promise<File> {
  return read(picked, original => smallPicture(original).catch(() => convertedPicture(picked)));
}

/** Up to iOS 16 the web view draws no HEIC, but the phone itself does. */
async function convertedPicture({ uri = '' }: Picked): Promise<File> {
  const { FilePicker } = await import('@capawesome/capacitor-file-picker');
  const { path } = await FilePicker.convertHeicToJpeg({ path: uri });
  return read({ uri: path }, smallPicture);
}

/** The plug-ins leave copies in the app's folders, of papers of identity, too. */
async function removeCopy(uri = ''): Promise<void> {
  if (!isPhone) return;
  try {
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    for (const directory of [Directory.Cache, Directory.Temporary]) {
      const folder = await Filesystem.getUri({ path: '', directory });
      const path = pathWithin(folder.uri, uri);
      if (path) return await Filesystem.deleteFile({ path, directory });
    }
  } catch (error) {
    console.warn(error);
  }
}

/** Nothing for what lies elsewhere, such as the original in the gallery. */
export function pathWithin(folder: string, file: string): string | undefined {
  const start = `${pathOf(folder).replace(/\/+$/, '')}/`;
  const path = pathOf(file);
  return path.startsWith(start) ? path.slice(start.length) : undefined;
}

/** Some plug-ins give a path, some an address. iPhones have two names for the same folder. */
function pathOf(file: string): string {
  const path = file.startsWith('file://') ? decodeURIComponent(file.slice('file://'.length)) : file;
  return path.replace(/^\/private\//, '/');
}

/**
 * By the system's own picker, which closes at once. That of the camera's plug-in waits for a picture that lies elsewhere,
 * and brings one that was given up in place of the next.
 */
async function choose(how: 'pickFiles' | 'pickImages' | 'pickVideos'): Promise<PickedFile | undefined> {
  const { FilePicker } = await import('@capawesome/capacitor-file-picker');
  const chosen = await unlessCancelled(FilePicker[how]({ limit: 1 }));
  return chosen?.files[0];
}

const placeOf = ({ path, webPath }: PickedFile): Picked => ({ uri: path, webPath });

/** As it is, with the name and type that the picker tells. */
function readUnchanged(file: PickedFile): Promise<File> {
  return read(placeOf(file), content => new File([content], file.name, { type: file.mimeType }));
}

@Injectable()
export class PhoneCamera extends Camera {
  async takePicture(source: MediaSource): Promise<File | undefined> {
    if (source === 'library') {
      const chosen = await choose('pickImages');
      return chosen && readPicture(placeOf(chosen));
    }
    const plugIn = await import('@capacitor/camera');
    const options = { quality: 20, correctOrientation: true, webUseInput: true };
    const picture = await unlessCancelled(plugIn.Camera.takePhoto(options));
    // Only iPhones heed the options.
    return picture && (isIPhone ? read(picture) : readPicture(picture));
  }

  async takeVideo(source: MediaSource): Promise<File | undefined> {
    if (source === 'library') {
      const chosen = await choose('pickVideos');
      return chosen && readUnchanged(chosen);
    }
    const plugIn = await import('@capacitor/camera');
    const video = await unlessCancelled(plugIn.Camera.recordVideo({}));
    return video && read(video);
  }
}

@Injectable()
export class PhoneDocumentPicker extends DocumentPicker {
  async pick(maxSize: number): Promise<File | 'too large' | undefined> {
    const file = await choose('pickFiles');
    if (!file) return undefined;
    const isLarge = isTooLarge(file, maxSize);
    if (isPhoto(file, isLarge)) return readPicture(placeOf(file));
    if (!isLarge) return readUnchanged(file);
    void removeCopy(file.path);
    return 'too large';
  }
}

/** One that no form takes as it is. Other pictures keep their quality. */
function isPhoto({ mimeType, name }: Pick<PickedFile, 'mimeType' | 'name'>, isLarge: boolean): boolean {
  const type = fileType(mimeType, name, '');
  return (isLarge && /^image\/(jpeg|png)$/.test(type)) || (isIPhone && /^image\/hei[cf]$/.test(type));
}
