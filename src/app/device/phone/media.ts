import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Camera, DocumentPicker, type MediaSource } from '../media';

/** The plug-ins report a pick that the user gave up as a failure. */
const cancelled = /OS-PLUG-CAMR-00(06|17|20)|cancell?ed/i;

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
async function read({ uri = '', webPath }: Picked, name = uri.split('/').pop() ?? ''): Promise<File> {
  const reply = await fetch(webPath ?? Capacitor.convertFileSrc(uri));
  const content = await reply.blob();
  return new File([content], name, { type: content.type });
}

@Injectable()
export class PhoneCamera extends Camera {
  async takePicture(source: MediaSource): Promise<File | undefined> {
    const plugIn = await import('@capacitor/camera');
    const options = { quality: 20, correctOrientation: true, webUseInput: true };
    if (source === 'library') return this.choose(plugIn.MediaTypeSelection.Photo, options);
    const picture = await unlessCancelled(plugIn.Camera.takePhoto(options));
    return picture && read(picture);
  }

  async takeVideo(source: MediaSource): Promise<File | undefined> {
    const plugIn = await import('@capacitor/camera');
    if (source === 'library') return this.choose(plugIn.MediaTypeSelection.Video, {});
    const video = await unlessCancelled(plugIn.Camera.recordVideo({}));
    return video && read(video);
  }

  private async choose(mediaType: number, options: object): Promise<File | undefined> {
    const plugIn = await import('@capacitor/camera');
    const chosen = await unlessCancelled(plugIn.Camera.chooseFromGallery({ mediaType, ...options }));
    const [picked] = chosen?.results ?? [];
    return picked && read(picked);
  }
}

@Injectable()
export class PhoneDocumentPicker extends DocumentPicker {
  async pick(): Promise<File | undefined> {
    const { FilePicker } = await import('@capawesome/capacitor-file-picker');
    const picked = await unlessCancelled(FilePicker.pickFiles({ limit: 1 }));
    const [file] = picked?.files ?? [];
    if (!file) return undefined;
    const content = file.blob ?? (await read({ uri: file.path, webPath: file.webPath }));
    return new File([content], file.name, { type: file.mimeType });
  }
}
