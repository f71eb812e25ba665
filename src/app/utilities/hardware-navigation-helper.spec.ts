import { BehaviorSubject } from 'rxjs';
import {
  type BackButtonOwner,
  type BackButtonServices,
  HardWareNavigationHelper,
} from './hardware-navigation-helper';
import { StorageManager } from './storage-manager';

describe('the back button', () => {
  const list: BackButtonOwner = {
    closeFilters: () => {
      list.showFilter = false;
      log.push('close filters');
    },
  };
  const details: BackButtonOwner = {};
  let log: string[];
  let press: () => Promise<void>;
  let isMenuOpen: boolean;
  let url: string;
  let isAlone: boolean;

  beforeEach(() => {
    localStorage.clear();
    log = [];
    isMenuOpen = false;
    document.body.innerHTML = '';
    url = '/client/fines';
    isAlone = false;
    HardWareNavigationHelper.init({
      platform: {
        backButton: {
          subscribeWithPriority: (_: number, handler: () => Promise<void>) => {
            press = handler;
            return { unsubscribe: () => (press = async () => void log.push('framework')) };
          },
        },
      },
      router: {
        get url() {
          return url;
        },
      },
      navigation: {
        navigateBack: (address: string) => log.push(`open ${address}`),
        pop: async () => !isAlone && !!log.push('pop'),
      },
      tour: { isVisible: new BehaviorSubject(false), hide: () => undefined },
      menus: {
        getOpen: async () => isMenuOpen,
        close: async () => (isMenuOpen = !log.push('close menu')),
      },
      messages: { showConfirmAlert: () => new Promise(() => log.push('exit?')) },
    } as unknown as BackButtonServices);
    HardWareNavigationHelper.listen('client/home', list);
  });

  afterEach(() => {
    HardWareNavigationHelper.destroy(list);
    HardWareNavigationHelper.destroy(details);
  });

  function openOverlay(kind: string, ...classes: string[]): HTMLElement {
    const overlay = document.createElement(kind);
    // The framework's own element, which another test may have brought in, would hide itself a moment later.
    const classList = {
      add: () => undefined,
      remove: () => undefined,
      contains: (name: string) => classes.includes(name),
    };
    Object.defineProperty(overlay, 'classList', { value: classList });
    document.body.append(overlay);
    Object.assign(overlay, {
      dismiss: async () => {
        overlay.remove();
        log.push(`close ${kind}`);
      },
    });
    return overlay;
  }

  it('closes what lies above the page, one thing a press, then goes to the back address', async () => {
    isMenuOpen = true;
    openOverlay('ion-modal');
    list.showFilter = true;
    for (let i = 0; i < 4; i++) {
      await press();
    }
    expect(log).toEqual(['close menu', 'close ion-modal', 'close filters', 'open /client/home']);
  });

  it('leaves an alert alone, until that slides out', async () => {
    openOverlay('ion-modal');
    const alert = openOverlay('ion-alert');
    await press();
    expect(log).toEqual([]);
    alert.style.pointerEvents = 'none';
    await press();
    expect(log).toEqual(['close ion-modal']);
  });

  it('closes a question that may be left, and nothing below it', async () => {
    openOverlay('ion-modal');
    openOverlay('ion-alert', 'question', 'leavable');
    await press();
    expect(log).toEqual(['close ion-alert']);
  });

  it('goes by the page on top, and by the one below once that has gone', async () => {
    list.showFilter = true;
    HardWareNavigationHelper.listen(undefined, details);
    await press();
    HardWareNavigationHelper.destroy(details);
    await press();
    await press();
    expect(log).toEqual(['pop', 'close filters', 'open /client/home']);
  });

  it.each([
    ['its arrow', '<ion-back-button></ion-back-button>', '/client/wallets'],
    ['the first page', '', '/public/login'],
  ])('follows %s from a page that nothing lies below', async (_, toolbar, address) => {
    document.body.innerHTML = `<ion-router-outlet><div class="ion-page">${toolbar}</div></ion-router-outlet>`;
    Object.assign(document.querySelector('ion-back-button') ?? {}, { defaultHref: '/client/wallets' });
    isAlone = true;
    HardWareNavigationHelper.listen(undefined, details);
    await press();
    await vi.waitFor(() => expect(log).toEqual([`open ${address}`]));
  });

  it('asks once before it leaves the app, and does nothing while an update is due', async () => {
    url = '/client/home';
    await press();
    await press();
    expect(log).toEqual(['exit?']);
    StorageManager.set('Required-Update', true);
    url = '/client/fines';
    await press();
    expect(log).toEqual(['exit?']);
  });
});
