import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { map } from 'rxjs';
import { DeepLinks, readDeepLink } from '../deep-links';
import { pluginEvents } from './plug-in';

@Injectable()
export class PhoneDeepLinks extends DeepLinks {
  /** The plug-in keeps the link that started the app for the first listener. */
  readonly opened = pluginEvents<{ url: string }>(report => App.addListener('appUrlOpen', report)).pipe(
    map(({ url }) => readDeepLink(url)),
  );
}
