import { Injectable } from '@angular/core';
import { Keyboard } from '@capacitor/keyboard';
import { ScreenOrientation } from '@capacitor/screen-orientation';
import { SplashScreen } from '@capacitor/splash-screen';
import { StatusBar, Style } from '@capacitor/status-bar';
import { Capacitor } from '@capacitor/core';
import * as device from '../screen';
import { isPhone } from './plug-in';

@Injectable()
export class PhoneSplashScreen extends device.SplashScreen {
  async show(): Promise<void> {
    if (isPhone) await SplashScreen.show({ autoHide: false });
  }

  async hide(): Promise<void> {
    if (isPhone) await SplashScreen.hide();
  }
}

@Injectable()
export class PhoneStatusBar extends device.StatusBar {
  async useDefaultStyle(): Promise<void> {
    if (isPhone) await StatusBar.setStyle({ style: Style.Default });
  }

  async useLightContent(): Promise<void> {
    // The plug-in names the background that the style is made for.
    if (isPhone) await StatusBar.setStyle({ style: Style.Dark });
  }
}

@Injectable()
export class PhoneScreenOrientation extends device.ScreenOrientation {
  async lockToPortrait(): Promise<void> {
    if (isPhone) await ScreenOrientation.lock({ orientation: 'portrait' });
  }
}

@Injectable()
export class PhoneKeyboard extends device.Keyboard {
  async showAccessoryBar(): Promise<void> {
    if (Capacitor.getPlatform() === 'ios') await Keyboard.setAccessoryBarVisible({ isVisible: true });
  }

  async hide(): Promise<void> {
    if (isPhone) await Keyboard.hide();
  }
}
