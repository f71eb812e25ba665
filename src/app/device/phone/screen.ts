/*
 * Carries out what the app asks of the phone's screen and keyboard through Capacitor's plug-ins.
 * Each method first checks the platform and does nothing where the request has no meaning, so
 * callers needn't ask. The app's own classes share their names with the plug-ins and are therefore
 * imported under "device".
 */
import { Injectable } from '@angular/core';
import { Keyboard } from '@capacitor/keyboard';
import { ScreenOrientation } from '@capacitor/screen-orientation';
import { SplashScreen } from '@capacitor/splash-screen';
import { TextZoom } from '@capacitor/text-zoom';
import { Capacitor, SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core';
import * as device from '../screen';
import { isPhone } from './plug-in';

@Injectable()
export class PhoneSplashScreen extends device.SplashScreen {
  async show(): Promise<void> {
    // Without autoHide the picture stays until hide is called.
    if (isPhone) await SplashScreen.show({ autoHide: false });
  }

  async hide(): Promise<void> {
    if (isPhone) await SplashScreen.hide();
  }
}

@Injectable()
export class PhoneNavigationBar extends device.NavigationBar {
  async standOut(): Promise<void> {
    // Beside the page of an older web view they stand on navy, like the clock, and are light already.
    const isBehindButtons = Number(/Chrome\/(\d+)|$/.exec(navigator.userAgent)?.[1]) >= 140;
    // Without "Chrome/" in the user agent the pattern matches the empty end, the number is NaN and
    // the comparison false.
    if (Capacitor.getPlatform() === 'android' && isBehindButtons) {
      // Light describes the background: the buttons on it are drawn dark.
      await SystemBars.setStyle({ style: SystemBarsStyle.Light, bar: SystemBarType.NavigationBar });
    }
  }
}

@Injectable()
export class PhoneScreenOrientation extends device.ScreenOrientation {
  async lockToPortrait(): Promise<void> {
    if (isPhone) await ScreenOrientation.lock({ orientation: 'portrait' });
  }
}

@Injectable()
export class PhoneTextSize extends device.TextSize {
  /** iPhones do so by themselves. Android's web view enlarges the letters alone, and begins anew with another size. */
  async growFromRoot(): Promise<void> {
    if (Capacitor.getPlatform() !== 'android') return;
    // With a preferred size of 1.3 the root gets 130%. The view's own zoom goes back to 1, or text
    // sized from the root would grow twice, to 1.69.
    const { value } = await TextZoom.getPreferred();
    await TextZoom.set({ value: 1 });
    document.documentElement.style.fontSize = `${value * 100}%`;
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
