import { type ConnectOverCDPTransport, type Page, type ViewportSize, webkit } from '@playwright/test';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import WebSocket from 'ws';

/** Gives `use` a page on WebKit, the engine of iPhones. Playwright steers it through the inspector of a web view. */
export async function withWebView(size: ViewportSize, use: (page: Page) => Promise<void>): Promise<void> {
  const view = spawn('/usr/bin/python3', ['e2e/phone/web-view.py', `${size.width}`, `${size.height}`], {
    stdio: ['pipe', 'pipe', 'ignore'],
  });
  try {
    const end = once(view, 'exit').then(() => Promise.reject(new Error('The web view has ended.')));
    const [inspector] = await Promise.race([once(view.stdout, 'data'), end]);
    const browser = await webkit.connectOverCDP(await connect(String(inspector).trim()));
    const [page] = browser.contexts()[0].pages();
    await page.addInitScript(letEventsRise);
    await use(page);
  } finally {
    view.stdin.end();
  }
}

async function connect(inspector: string): Promise<ConnectOverCDPTransport> {
  const list = await (await fetch(`http://${inspector}`)).text();
  const socket = new WebSocket(`ws://${inspector}${/\/socket\/[^']+/.exec(list)}`);
  await once(socket, 'open');
  const transport: ConnectOverCDPTransport = {
    send: message => {
      const bytes = Buffer.from(JSON.stringify(message));
      for (let at = 0; at < bytes.length; at += longestPart) {
        const fin = at + longestPart >= bytes.length;
        socket.send(bytes.subarray(at, at + longestPart), { binary: false, fin });
      }
    },
    close: () => socket.close(),
  };
  socket.on('message', data => transport.onmessage?.(JSON.parse(String(data))));
  socket.on('close', () => transport.onclose?.());
  return transport;
}

/** The inspector takes no more than 128 kB at once. */
const longestPart = 100_000;

/** Playwright makes taps and keys by script here. Like real ones they must leave the component that they begin in. */
function letEventsRise(): void {
  for (const name of ['MouseEvent', 'PointerEvent', 'KeyboardEvent'] as const) {
    const Kind = window[name] as new (type: string, init?: EventInit) => Event;
    const construct = (_: unknown, [type, init]: [string, EventInit?]) =>
      new Kind(type, { composed: true, ...init });
    Object.assign(window, { [name]: new Proxy(Kind, { construct }) });
  }
}
