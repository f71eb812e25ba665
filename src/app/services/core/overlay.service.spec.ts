import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { OverlayControllers } from './overlay-controllers';
import { OverlayService } from './overlay.service';

describe('OverlayService', () => {
  let opened: number;
  let close: (data?: string) => void;
  let overlays: OverlayService;

  beforeEach(() => {
    opened = 0;
    const create = async () => {
      const closed = new Promise(resolve => (close = data => resolve({ data })));
      return {
        present: async () => void opened++,
        onDidDismiss: () => closed,
        onWillDismiss: () => closed,
        remove: () => undefined,
      };
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        {
          provide: OverlayControllers,
          useValue: { load: async () => ({ modals: { create }, sheets: { create } }) },
        },
      ],
    });
    overlays = TestBed.inject(OverlayService);
  });

  it('opens one thing for two fast taps, and the next one from inside it', async () => {
    const [first, second] = [
      overlays.openSheet({ header: '', buttons: [] }),
      overlays.openModal({ component: '' }),
    ];
    expect(await second).toBeUndefined();
    await vi.waitFor(() => expect(opened).toBe(1));
    const closeFirst = close;
    const inside = overlays.openModal({ component: '' });
    await vi.waitFor(() => expect(opened).toBe(2));
    close('inside');
    closeFirst('first');
    expect([await first, await inside]).toEqual(['first', 'inside']);
  });

  it('opens nothing over a page that came meanwhile, and works again after it', async () => {
    const late = overlays.openModal({ component: '' });
    overlays.closeAll();
    expect(await late).toBeUndefined();
    expect(opened).toBe(0);
    await expect(overlays.once(() => Promise.reject(new Error('refused')))).rejects.toThrow();
    expect(await overlays.once(async () => 'file')).toBe('file');
  });
});
