// Newer versions of Node have stores of their own, which stand in front of the page's: the local one is missing.
for (const store of ['localStorage', 'sessionStorage'] as const) {
  globalThis[store] = (globalThis as unknown as { jsdom: { window: Window } }).jsdom.window[store];
}
