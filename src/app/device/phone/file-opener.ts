import { Injectable } from '@angular/core';
import { FileOpener, type OpenableFile } from '../file-opener';

const folder = 'opened-files';

@Injectable()
export class PhoneFileOpener extends FileOpener {
  async open({ name, type, content }: OpenableFile): Promise<void> {
    const [{ Directory, Filesystem }, opener] = await Promise.all([
      import('@capacitor/filesystem'),
      import('@capacitor-community/file-opener'),
    ]);
    const file = { path: `${folder}/${name}`, directory: Directory.Cache };
    const { uri } = await Filesystem.writeFile({ ...file, data: content, recursive: true });
    await opener.FileOpener.open({ filePath: uri, contentType: type });
  }

  async removeFiles(): Promise<void> {
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    const { files } = await Filesystem.readdir({ path: '', directory: Directory.Cache });
    if (files.some(({ name }) => name === folder)) {
      await Filesystem.rmdir({ path: folder, directory: Directory.Cache, recursive: true });
    }
  }
}
