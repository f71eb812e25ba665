import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { AppInfo } from '../app-info';
import { isPhone } from './plug-in';

@Injectable()
export class PhoneAppInfo extends AppInfo {
  async version(): Promise<string | undefined> {
    return isPhone ? (await App.getInfo()).version : undefined;
  }
}
