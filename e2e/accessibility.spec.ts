/*
 * Walks a browser through the addresses listed below and, after the opening and after each tap,
 * looks for accessibility faults, console errors and uncaught exceptions. The lists are cut into
 * parts, each part becomes a test, and checkAll runs it with open, take and settling. Two other
 * kinds of test reuse these helpers: one holds answers back to see whether buttons shift when they
 * come, the other doubles the letters and looks for names that are cut. The two tests at the end
 * stand apart and check focus after a step back, and pinching by touch events.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type * as Axe from 'axe-core';
import type { Page } from '@playwright/test';
import { expect, goTo, keepSignIn, signIn, test } from './sandbox';

/**
 * Every page and dialog. A line is an address and what is tapped from there on; each of its stops is checked. A tap
 * names the key of the button's text, or a selector; `selector=text` fills a field, and "back" is the phone's button.
 */
const signedOut = [
  '/public/login > login.language',
  '/public/login > login.useOtherLoginOption > login.usernameHelpInformation',
  '/public/forget-password',
  '/public/public-services',
  '/public/faq > general.filter',
  '/public/rules-regulations',
  '/public/public-services/wallet-topup-service > input[type=email]=nobody',
  '/under-maintenance',
  // Each language has an address of its own: a code for one would replace that for the other.
  '/public/register > back > input[type=email]=LANGUAGE@wayl.test > app-challenge input > register.verifyYourEmail' +
    ' > ion-input-otp input=123456 > general.help > back > ion-radio:nth-of-type(3) > input=202020202 > general.next' +
    ' > ion-radio > general.sendOTP > ion-input-otp input=123456 > register.privacyPolicy',
];

/**
 * The checks in both languages walk these lines with their taps, while the test of late answers
 * takes just the address. A line may run over several source lines in a template string, since
 * checkAll splits at any white space followed by "> ". For the same reason a selector here can't
 * contain a spaced child combinator: it would be read as the next step.
 */
const signedIn = [
  '/client/home > general.menu',
  '/client/home > general.more',
  '/client/notifications > general.filter > general.toDate',
  '/client/wallets > general.more > wallets.rename',
  '/client/wallets > general.more > wallets.assign',
  '/client/wallets/manage',
  '/client/wallets/top-up > input=1',
  '/client/payments > payments.details',
  '/client/payments > general.filter',
  '/client/transactions > ion-segment-button[value=Unpaid] > general.more',
  '/client/transactions > general.filter',
  '/client/walletsUnpaid',
  '/client/all-vehicles-registeration > general.payByCreditCard',
  '/client/all-vehicles-registeration > general.more > vehicles.registerAction > general.payByWallet',
  '/client/vehicles/0/register/general-payment/vehicle/status',
  '/client/pay-ticket-details/add-external-vehicles > otherVehicles.plateSource',
  '/client/fines > general.help',
  '/client/fines > general.more > fines.details',
  '/client/fines > general.more > general.pay > general.payByWallet',
  '/client/fines > ion-checkbox > fines.paySelected > general.payByCreditCard',
  '/client/fines > general.filter > fines.make',
  '/client/fines/fine/0/payment/status',
  '/client/fines/multi-fines-payment/credit-card-payment/multi-fines-payment/status',
  '/client/vehicles > general.more',
  '/client/vehicles/reorder/vehicles',
  '/client/all-permits > general.more > permits.editVehicle > app-parkora-plate-popup ion-item > .plates button > general.submit',
  '/client/all-permits > general.more > permits.editAddress > .tile > general.next > ion-toggle',
  '/client/all-permits > general.more > villaVisitors.villaVisitors > villaVisitors.addVillaVisitors',
  '/client/all-permits > permits.renewPermit',
  '/client/all-permits > general.filter',
  '/client/issue-limited-term-permit > app-parkora-plate-popup ion-item > .plates button > general.next > issueParkingPermit.selectStartDate',
  `/client/issue-parking-permit > app-parkora-plate-popup ion-item > .plates button > general.next
   > .tile > app-kind-tiles + div .tile > general.next > ion-radio > general.next
   > ion-select > .action-sheet-button > general.next > general.termsAndConditions`,
  '/client/requests > ion-segment-button[value=complaint] > fines.details',
  '/client/requests > ion-segment-button[value=exemption] > .open > requests.showAll',
  '/client/requests > .waiting ion-button',
  '/client/requests > article:nth-of-type(7) .open > requests.reopenRequest',
  '/client/requests > general.filter',
  '/client/requests/submit-complaint-request',
  '/client/help-center/submit-request/exemption',
  '/client/profile > ion-segment-button[value=files] > ion-segment-button[value=settings] > app-profile ion-select',
  '/client/profile/add-mobile-number > input[type=tel]=053',
  '/client/profile/change-password > input[autocomplete=new-password]=a',
  '/client/profile/close-account',
  '/client/add-traffic-number > input[type=tel]=1',
  '/client/settings > settings.language',
  '/client/help-videos',
  '/client/publicServices',
  '/client/pay-ticket-details > .tile > app-external-vehicles-popup ion-item',
  '/client/tickets > general.filter',
  '/client/wallet-card > general.more > walletCard.changeCardName',
  '/client/wallet-card/add-wallet-card > ion-select',
  '/client/faq > app-accordion button > app-accordion section button',
  '/client/rules-regulations > ion-segment-button[value=Parkora]',
  '/client/help-center',
  '/client/help-center/map > .leaflet-marker-icon',
  '/client/roadService > roadServicePatrol.reportLocation',
  '/client/vehicleObstruction > [role=switch]',
];

/** Number plates, tabs, steps and the side menu: what large letters must not cut. */
const narrow = [
  '/client/home > general.menu',
  '/client/vehicles',
  '/client/wallets > general.more > wallets.assign',
  '/client/issue-parking-permit',
];

/**
 * Ionic's modals, alerts, action sheets and popovers are closed by dismiss, whereas ion-menu has
 * just close. That is why dismiss is optional and open falls back on close.
 */
interface Overlay {
  dismiss?(): Promise<unknown>;
  close(): Promise<unknown>;
}

/**
 * A signed-in part has an account and a page load of its own, so a larger number saves starts but
 * puts more stops under the one time limit in checkAll.
 */
const linesPerSignIn = 10;
/**
 * Kept as source text because it has to run inside the page: checkAll evaluates it there once, and
 * seriousFaults then finds it as window.axe. A full page load would wipe it out, so later moves go
 * through open, which stays in the same document.
 */
const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

// The record of each step takes longer than the steps.
test.use({ trace: 'off' });

// Playwright refuses two tests with the same title in a file, so the title carries both the
// language and the first line of the part.
for (const language of ['en', 'ar']) {
  for (const lines of parts(signedOut)) {
    test(`${language}, signed out: ${lines[0]} and on`, ({ page }) => checkAll(page, lines, language));
  }
  for (const lines of parts(signedIn)) {
    test(`${language}, signed in: ${lines[0]} and on`, async ({ page, sandbox }) => {
      await keepSignIn(page, await sandbox.account());
      await checkAll(page, lines, language);
    });
  }
  test.describe(() => {
    test.use({ isMobile: true, viewport: { width: 360, height: 780 } });
    test(`${language}: letters twice as large are all there`, async ({ page, sandbox }) => {
      await keepSignIn(page, await sandbox.account());
      await checkAll(page, narrow, language, cutNames);
    });
  });
}

for (const lines of parts(signedIn)) {
  test(`answers that come late move nothing that can be tapped: ${lines[0]} and on`, async ({
    page,
    sandbox,
  }) => {
    const settled = settling(page);
    await keepSignIn(page, await sandbox.account());
    await page.goto('/?ionic:animated=false');
    await settled();
    // One round per address: requests are held, the page comes to rest without answers, then the
    // answers are let through and the positions compared. Each round needs a new promise, because
    // a resolved one can't hold anything back again.
    for (const [address] of lines.map(line => line.split(' > '))) {
      let letGo!: () => void;
      const isFree = new Promise<void>(resolve => (letGo = resolve));
      await page.route('**/TvrApp/**', route => isFree.then(() => route.continue()));
      await open(page, address);
      let places = await page.evaluateHandle(placesToTap);
      // Takes a new snapshot 300 ms after the last one and wants no difference between the two,
      // with the new address already reached. places is replaced on each try, so after the poll it
      // holds the latest positions from before the answers.
      const standsStill = async () => {
        const earlier = places;
        await page.waitForTimeout(300);
        places = await page.evaluateHandle(placesToTap);
        return (await earlier.evaluate(moved)).length === 0 && page.url().endsWith(address);
      };
      // standsStill waits 300 ms by itself, so the poll adds no pause of its own.
      await expect.poll(standsStill, { intervals: [0] }).toBe(true);
      letGo();
      await settled();
      // Being soft, this notes a fault and goes on to the next address. Things that vanish or
      // newly appear don't count, for moved compares what was there before and is still visible.
      expect.soft(await places.evaluate(moved), address).toEqual([]);
      await page.unroute('**/TvrApp/**');
    }
  });
}

/**
 * Cuts a list into runs of linesPerSignIn, the last one shorter if need be: 23 lines give the
 * starts 0, 10 and 20 and so parts of 10, 10 and 3. An empty list gives no parts, and so no tests.
 */
function parts(lines: string[]): string[][] {
  const starts = lines.map((_, index) => index).filter(index => index % linesPerSignIn === 0);
  return starts.map(start => lines.slice(start, start + linesPerSignIn));
}

/**
 * Loads the app once and walks the lines within that one document. findFaults returns a text per
 * fault and an empty list for none; a caller may put cutNames in place of the axe check, and
 * console messages count either way.
 */
async function checkAll(
  page: Page,
  lines: string[],
  language: string,
  findFaults = seriousFaults,
): Promise<void> {
  test.setTimeout(120_000);
  const printed: string[] = [];
  page.on('console', message => {
    // Not every make of vehicles has a logo.
    if (/error|warning/.test(message.type()) && !message.location().url.includes('/carBrands/')) {
      printed.push(message.text());
    }
  });
  page.on('pageerror', error => printed.push(String(error)));
  // Has to listen before goto, or requests of the first load would be missing from the count.
  const settled = settling(page);
  const texts = JSON.parse(readFileSync(`src/assets/i18n/${language}.json`, 'utf8'));

  // An init script runs ahead of the page's own scripts, so the language is in place when the app
  // starts. The inner quotes make the stored value JSON.
  await page.addInitScript(code => localStorage.setItem('language', `"${code}"`), language);
  // Ionic reads this parameter when it starts and then leaves out its transitions.
  await page.goto('/?ionic:animated=false');
  await settled();
  await page.evaluate(axe);
  // splice empties the list as it reads it, so a message is reported at the stop where it came up
  // and not again at the next. findFaults is awaited first, so what is printed meanwhile still
  // belongs to this stop.
  const check = async (place: string) => {
    await settled();
    expect.soft([...(await findFaults(page)), ...printed.splice(0)], place).toEqual([]);
  };
  for (const line of lines) {
    const [address, ...steps] = line.replace('LANGUAGE', language).split(/\s+> /);
    await open(page, address);
    await check(line);
    for (const step of steps) {
      await take(page, step, texts);
      await check(`${line}, at ${step}`);
    }
  }
}

/** Goes there as a link in the app does. */
async function open(page: Page, address: string): Promise<void> {
  // Overlays are closed before the address changes, or they would lie over the next page and take
  // its taps. The method is called with its overlay as this, which it would lose when picked out
  // by ??.
  await page.evaluate(async path => {
    const overlays = document.querySelectorAll<HTMLElement & Overlay>(
      'ion-modal, ion-alert, ion-action-sheet, ion-popover, ion-menu',
    );
    await Promise.all([...overlays].map(overlay => (overlay.dismiss ?? overlay.close).call(overlay)));
    // pushState fires no event, so popstate is sent by hand to make the router read the new
    // address. Nothing is loaded anew, which keeps axe and the listeners' state alive.
    history.pushState(null, '', path);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);
}

/**
 * Tries the meanings of a step in turn: back, a key with a text in this language, a field to fill,
 * and last a selector to tap. A key that the language file lacks therefore ends up being looked
 * for as a selector.
 */
async function take(page: Page, step: string, texts: Record<string, Record<string, string>>): Promise<void> {
  const [group, key] = step.split('.');
  const name = texts[group]?.[key];
  // Splits at an equals sign that has no closing bracket after it, so attribute selectors stay
  // whole. "input[type=tel]=053" gives "input[type=tel]" and "053", while
  // "ion-segment-button[value=Unpaid]" has no value and is tapped.
  const [selector, value] = step.split(/=(?!.*\])/);
  if (step === 'back') {
    await page.keyboard.press('Shift+Escape');
  } else if (name) {
    // Ionic keeps pages that were left hidden in the document, so without the visible filter the
    // first match could be a button that nobody sees.
    await page.getByRole('button', { name }).filter({ visible: true }).first().click();
  } else if (value) {
    await page.locator(selector).filter({ visible: true }).first().fill(value);
  } else {
    await page.locator(step).filter({ visible: true }).first().click();
  }
}

/** Waits until no request is under way, and ends all movement. */
function settling(page: Page): () => Promise<void> {
  const open = new Set<unknown>();
  // Zero lies far in the past, so a page that asks for nothing counts as quiet at once.
  let last = 0;
  const end = (request: unknown) => {
    open.delete(request);
    last = Date.now();
  };
  page.on('request', request => open.add(request));
  page.on('requestfinished', end);
  page.on('requestfailed', end);
  return async () => {
    // Gives a tap time to send its first request; otherwise the set could be empty because nothing
    // had begun yet.
    await page.waitForTimeout(150);
    const isQuiet = async () => {
      // A busy page has not yet asked for all that it needs.
      await page.evaluate(() => new Promise<void>(resolve => requestAnimationFrame(() => resolve())));
      // The gap bridges chains of requests: if one ends at 1000 ms and its answer leads to another
      // at 1040, the page isn't taken for quiet in between. Without the second, it is quiet from
      // 1101 on.
      return open.size === 0 && Date.now() - last > 100;
    };
    // Movement is ended after the requests, since answers may start more of it. Endless animations
    // are passed over because finish throws on them.
    await expect.poll(isQuiet, { intervals: [50] }).toBe(true);
    // Some beckon for seconds.
    await page.evaluate(() =>
      document
        .getAnimations()
        .filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity)
        .forEach(animation => animation.finish()),
    );
  };
}

async function seriousFaults(page: Page): Promise<string[]> {
  const { violations } = await page.evaluate(() =>
    (window as unknown as { axe: typeof Axe }).axe.run(
      // The framework's own markup.
      { exclude: ['ion-datetime'] },
      { resultTypes: ['violations'] },
    ),
  );
  // Lesser impacts are dropped. Each faulty element gets a text of its own, so a failed
  // expectation names the rule, the element and the reason.
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ target, failureSummary }) => `${id}: ${target} ${failureSummary}`),
    );
}

/**
 * Runs in the page, where Playwright sends its source, so it can't use names from outside its
 * body. The map's keys are the live elements, which lets moved measure the same ones again later.
 */
function placesToTap(): Map<Element, number> {
  const things = document.querySelectorAll(
    'ion-item[button], ion-input, ion-textarea, ion-select, button, ion-button, a',
  );
  const seen = [...things].filter(thing => thing.checkVisibility());
  return new Map(seen.map(thing => [thing, thing.getBoundingClientRect().top]));
}

/**
 * Compares heights on the screen and forgives 2 pixels: from 300 to 301.5 is no fault, from 300 to
 * 340 is. It returns labels, as elements would say little in a failure message.
 */
function moved(places: Map<Element, number>): (string | null)[] {
  return [...places]
    .filter(
      ([thing, top]) => thing.checkVisibility() && Math.abs(thing.getBoundingClientRect().top - top) > 2,
    )
    .map(([thing]) => thing.getAttribute('aria-label') ?? thing.textContent);
}

/** Enlarges the letters as Android does. */
async function cutNames(page: Page): Promise<string[]> {
  await page.evaluate(() => document.body.style.setProperty('text-size-adjust', '200%', 'important'));
  // Measuring waits until the root's letters have reached 32px; before that, names could pass at
  // their old size.
  await expect(page.locator('html')).toHaveCSS('font-size', '32px');
  return page.evaluate(() => {
    const parts = '.plate > span, ion-tab-button, .steps li, ion-menu :is(ion-button, ion-item)';
    const isCut = (part: Element) => {
      // A range gives the box of the content itself, even where it sticks out of its element. With
      // an element from 100 to 160 and letters from 96 to 164, 96 lies below 99 and the name is
      // reported. Height isn't compared.
      const letters = document.createRange();
      letters.selectNodeContents(part);
      const [inner, outer] = [letters, part].map(place => place.getBoundingClientRect());
      return inner.left < outer.left - 1 || inner.right > outer.right + 1;
    };
    return [...document.querySelectorAll(parts)]
      .filter(part => part.checkVisibility() && isCut(part))
      .map(part => part.textContent.trim());
  });
}

test('each page says its name, and a step back leads to the button that was left', async ({
  page,
  sandbox,
}) => {
  await signIn(page, await sandbox.account());
  // Until the start has calmed down, nobody hears the back button.
  await page.waitForLoadState('networkidle');
  const topUp = page.getByRole('button', { name: 'Top Up: ' }).first();
  await topUp.click();
  await expect(page).toHaveTitle('Top up');
  await expect(page.getByRole('heading', { name: 'Top up', level: 1 })).toBeFocused();
  await page.keyboard.press('Shift+Escape');
  await expect(page).toHaveTitle('Home');
  // The locator is looked up anew here, so it is the button on the page as it stands after the
  // return that must have the focus.
  await expect(topUp).toBeFocused();
});

test.describe(() => {
  test.use({ isMobile: true });
  test('two fingers enlarge the traffic licence, and one then moves it', async ({ page, sandbox }) => {
    await signIn(page, await sandbox.account());
    await goTo(page, '/client/vehicles');
    await page.getByRole('button', { name: 'More options' }).filter({ visible: true }).first().click();
    await page.getByRole('button', { name: 'View License' }).click();
    const licence = page.locator('app-slides svg').first();
    await expect(licence.getByText('48213')).toBeVisible();
    // The touches below go to points on the screen, not to an element, so whatever still lay over
    // the picture would receive them.
    await expect(page.locator('.spinnerDiv')).toHaveCount(0);

    const phone = await page.context().newCDPSession(page);
    // Each number is the x of a finger at height 200, and its position in the list is the finger's
    // id, so the order must stay the same between calls. Without numbers no finger is left, as
    // touchEnd requires.
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
      phone.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: places.map((x, id) => ({ x, y: 200, id })),
      });
    const seen = () => page.evaluate(() => [visualViewport!.scale, visualViewport!.offsetLeft]);
    await touch('touchStart', 160, 240);
    // The fingers go from 80 apart to 190 (105 and 295), a stretch of about 2.4 times. The 1.3
    // asked for below leaves room for what the browser swallows before it sees a pinch.
    for (let way = 0; way < 60; way += 5) await touch('touchMove', 160 - way, 240 + way);
    await touch('touchEnd');
    await expect.poll(async () => (await seen())[0]).toBeGreaterThan(1.3);
    const [, before] = await seen();
    await touch('touchStart', 300);
    // The finger goes left from 300 to 205. Enlarged about 2.4 times, those 95 pixels are some 40
    // of the page, of which more than 20 must show in the offset.
    for (let x = 300; x > 200; x -= 5) await touch('touchMove', x);
    await touch('touchEnd');
    await expect.poll(async () => (await seen())[1]).toBeGreaterThan(before + 20);
  });
});
