import { Injectable, inject } from '@angular/core';
import { Camera, DocumentPicker, type MediaSource } from '../media';
import { DevelopmentDevice } from './development-device';

@Injectable()
export class BrowserCamera extends Camera {
  private readonly device = inject(DevelopmentDevice);

  takePicture(source: MediaSource): Promise<File | undefined> {
    return pickFile(this.device, 'image/*', source === 'camera');
  }

  takeVideo(source: MediaSource): Promise<File | undefined> {
    return pickFile(this.device, 'video/*', source === 'camera');
  }
}

@Injectable()
export class BrowserDocumentPicker extends DocumentPicker {
  private readonly device = inject(DevelopmentDevice);

  pick(): Promise<File | undefined> {
    return pickFile(this.device, '', false);
  }
}

async function pickFile(
  { settings }: DevelopmentDevice,
  accept: string,
  useCamera: boolean,
): Promise<File | undefined> {
  if (settings.picks === 'refused') throw new Error('The permission was refused');
  const input = Object.assign(document.createElement('input'), { type: 'file', accept });
  if (useCamera) input.capture = 'environment';
  const picked = await new Promise<File | undefined>(resolve => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  });
  if (picked && settings.picks === 'empty') return new File([], picked.name, { type: picked.type });
  if (picked && settings.picks === 'no type') return new File([picked], picked.name);
  return picked;
}
