import { Injectable } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { Capacitor } from '@capacitor/core';
import { Dialler, type EmailDraft, MapLauncher, MessageComposer } from '../hand-off';
import { isPhone } from './plug-in';

/** The system opens the app that an address belongs to. */
export async function open(url: string): Promise<void> {
  const { completed } = await AppLauncher.openUrl({ url });
  if (!completed) throw new Error(`No app opens ${url.split(':')[0]} addresses`);
}

@Injectable()
export class PhoneDialler extends Dialler {
  async canCall(): Promise<boolean> {
    return isPhone && (await AppLauncher.canOpenUrl({ url: 'tel:0' })).value;
  }

  async call(phoneNumber: string): Promise<void> {
    await open(`tel:${phoneNumber}`);
  }
}

@Injectable()
export class PhoneMessageComposer extends MessageComposer {
  async sms(phoneNumber: string, body: string): Promise<void> {
    await open(`sms:${phoneNumber}?&body=${encodeURIComponent(body)}`);
  }

  async email({ to = '', subject = '', body = '' }: EmailDraft): Promise<void> {
    await open(`mailto:${to}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`);
  }
}

/** The system itself lets the user choose the map app and remembers the choice. */
@Injectable()
export class PhoneMapLauncher extends MapLauncher {
  async navigateTo(latitude: number, longitude: number): Promise<void> {
    const point = `${latitude},${longitude}`;
    await open(Capacitor.getPlatform() === 'ios' ? `maps://?daddr=${point}` : `geo:${point}?q=${point}`);
  }
}
