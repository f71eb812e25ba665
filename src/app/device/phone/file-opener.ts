import { Injectable } from '@angular/core';
import { FileOpener, type OpenableFile } from '../file-opener';
import { isPhone } from './plug-in';

const folder = 'opened-files';

@Injectable()
export class PhoneFileOpener extends FileOpener {
  async open(file: OpenableFile): Promise<void> {
    if (isPhone) await this.openInViewer(file);
    else openInTab(file);
  }

  async removeFiles(): Promise<void> {
    if (!isPhone) return;
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    const { files } = await Filesystem.readdir({ path: '', directory: Directory.Cache });
    if (files.some(({ name }) => name === folder)) {
      await Filesystem.rmdir({ path: folder, directory: Directory.Cache, recursive: true });
    }
  }

  private async openInViewer({ name, type, content }: OpenableFile): Promise<void> {
    const [{ Directory, Filesystem }, opener] = await Promise.all([
      import('@capacitor/filesystem'),
      import('@capacitor-community/file-opener'),
    ]);
    const file = { path: `${folder}/${name}`, directory: Directory.Cache };
    const { uri } = await Filesystem.writeFile({ ...file, data: content, recursive: true });
    // iPhones give a new file without an extension the address of a folder.
    await opener.FileOpener.open({ filePath: uri.replace(/\/$/, ''), contentType: type });
  }
}

/** An ordinary browser shows files itself. */
function openInTab({ name, type, content }: OpenableFile): void {
  const bytes = Uint8Array.from(atob(content), character => character.charCodeAt(0));
  const address = URL.createObjectURL(new File([bytes], name, { type }));
  if (!window.open(address, '_blank')) throw new Error('The browser opens no new tab');
}
