import { TestBed } from '@angular/core/testing';
import { PhoneInAppBrowser } from './in-app-browser';

describe('PhoneInAppBrowser', () => {
  afterEach(() => vi.unstubAllGlobals());

  it('closes a window, but never the one that has taken its place', () => {
    const shown = { url: '' };
    const open = (url: string) => {
      shown.url = url;
      return { addEventListener: () => undefined, close: () => (shown.url = '') };
    };
    vi.stubGlobal('cordova', { InAppBrowser: { open } });
    TestBed.configureTestingModule({ providers: [PhoneInAppBrowser] });
    const browser = TestBed.inject(PhoneInAppBrowser);

    const first = browser.open('https://first.example');
    const second = browser.open('https://second.example');
    first?.close();
    expect(shown.url).toBe('https://second.example');
    second?.close();
    expect(shown.url).toBe('');
  });
});
