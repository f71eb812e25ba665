export abstract class Dialler {
  abstract canCall(): Promise<boolean>;
  abstract call(phoneNumber: string): Promise<void>;
}

export interface EmailDraft {
  to?: string;
  subject?: string;
  body?: string;
}

export abstract class MessageComposer {
  abstract sms(phoneNumber: string, body: string): Promise<void>;
  abstract email(draft: EmailDraft): Promise<void>;
}

export interface MapLauncherTexts {
  chooserTitle: string;
  chooserCancel: string;
  rememberTitle: string;
  rememberText: string;
  rememberYes: string;
  rememberNo: string;
}

export abstract class MapLauncher {
  abstract navigateTo(latitude: number, longitude: number, texts: MapLauncherTexts): Promise<void>;
}
