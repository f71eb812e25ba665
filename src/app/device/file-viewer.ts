import { Injectable, inject } from '@angular/core';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { fileName, fileType } from '@app/utilities/file-type';
import { FileOpener } from './file-opener';

/** Shows files that the app holds as text: pictures in the app, all else in a viewer of the phone. */
@Injectable({ providedIn: 'root' })
export class FileViewer {
  private readonly opener = inject(FileOpener);
  private readonly messages = inject(MessagesService);

  constructor() {
    inject(AuthenticationService).signedOut.subscribe(() => {
      this.opener.removeFiles().catch(error => console.warn(error));
    });
  }

  /**
   * Takes a data address or bare base64 text. It never fails, and settles when the viewer has the file. Without
   * `type` the name gets the extension that it lacks. `title` stands above a picture.
   */
  async view(name: string, content: string, type?: string, title?: string): Promise<void> {
    const prefix = /^data:([^;,]*)[^,]*,/.exec(content);
    const base64 = content.slice(prefix?.[0].length ?? 0).replace(/\s/g, '');
    const knownType = fileType(type || prefix?.[1], name, base64);
    try {
      if (!base64) {
        throw new Error('The file is empty.');
      }
      if (knownType.startsWith('image/')) {
        await this.messages.showImageAlert(title, `data:${knownType};base64,${base64}`);
      } else {
        await this.opener.open({
          name: fileName(name, type ? undefined : knownType),
          type: knownType,
          content: base64,
        });
      }
    } catch {
      await this.messages.showErrorToast();
    }
  }
}
