import { Injectable } from '@angular/core';
import { Clipboard } from '../clipboard';

@Injectable()
export class PhoneClipboard extends Clipboard {
  async copy(text: string): Promise<void> {
    const plugIn = await import('@capacitor/clipboard');
    await plugIn.Clipboard.write({ string: text });
  }
}
