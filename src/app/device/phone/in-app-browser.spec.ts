import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import type { BrowserEvent } from '../in-app-browser';
import { PhoneInAppBrowser } from './in-app-browser';

describe('PhoneInAppBrowser', () => {
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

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

  it('empties a window that an iPhone keeps, even of a page that comes late, but not of the next one', () => {
    const executeScript = vi.fn();
    const listeners: Record<string, ((event: BrowserEvent) => void)[]> = {};
    const addEventListener = (type: string, listener: (event: BrowserEvent) => void) =>
      (listeners[type] ??= []).push(listener);
    const open = () => ({ addEventListener, executeScript, show: vi.fn(), close: vi.fn() });
    vi.stubGlobal('cordova', { InAppBrowser: { open } });
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios');
    TestBed.configureTestingModule({ providers: [PhoneInAppBrowser] });
    const browser = TestBed.inject(PhoneInAppBrowser);
    const tell = (type: BrowserEvent['type'], url: string) =>
      listeners[type].forEach(listener => listener({ type, url }));

    browser.open('https://first.example', { hidden: true })?.close();
    tell('loadstop', 'about:blank');
    expect(executeScript).toHaveBeenCalledTimes(1);
    tell('loadstart', 'https://first.example');
    expect(executeScript).toHaveBeenCalledTimes(2);
    tell('loadstop', 'https://first.example');
    expect(executeScript).toHaveBeenCalledTimes(3);
    const shown = browser.open('https://second.example', { hidden: true });
    const heard: string[] = [];
    shown?.events.subscribe(({ type }) => heard.push(type));
    // The end of the emptying. It isn't the next page that has come.
    tell('loadstop', 'about:blank');
    tell('loadstart', 'https://second.example');
    tell('loaderror', 'about:blank');
    expect(heard).toEqual(['loadstart', 'loaderror']);
    shown?.show();
    // The gateway's last page may still have to tell of the payment.
    shown?.close();
    expect(executeScript).toHaveBeenCalledTimes(3);
  });
});
