/* global document, FormData, setInterval, BroadcastChannel, alert */

const send = async (method, address, body) => {
  // Without a body, both headers and body stay undefined, so a plain request goes out with no
  // content type.
  const reply = await fetch(address, {
    method,
    headers: body && { 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  });
  // A refused change is told to the user, and the page is then read anew in both cases, so it
  // shows what the server holds and not what was clicked.
  if (!reply.ok) alert((await reply.json()).error);
  await show();
};

/**
 * Sets DOM properties, not attributes, hence className and textContent. Children may be nodes or
 * strings; append turns strings into text nodes, so markup inside a record is shown as text and
 * doesn't run. A textContent is set first, and children come after it.
 */
const element = (name, properties = {}, ...children) => {
  const made = Object.assign(document.createElement(name), properties);
  made.append(...children);
  return made;
};

/**
 * The explicit type keeps the button from submitting a form around it.
 */
const button = (text, action) => element('button', { type: 'button', textContent: text, onclick: action });

const time = text => new Date(text).toLocaleTimeString('en-GB');

const asText = value =>
  element(
    'details',
    {},
    element('summary', { textContent: 'show' }),
    element('pre', { textContent: JSON.stringify(value, null, 2) }),
  );

/** Columns: heading and what to show of a record. */
const table = (records, columns) =>
  records.length === 0
    ? element('p', { className: 'none', textContent: 'none' })
    : element(
        'table',
        {},
        element('tr', {}, ...Object.keys(columns).map(textContent => element('th', { textContent }))),
        ...records.map(record =>
          element('tr', {}, ...Object.values(columns).map(cell => element('td', {}, cell(record)))),
        ),
      );

/** A form for a record of switches, numbers and texts. */
const fields = (record, labels, change) =>
  Object.entries(labels).map(([name, label]) => {
    // The type of the current value picks the input: true gives a checkbox, 60 a number field,
    // "1.2" a text field. So the server must send a number as a number, or the change goes back as
    // text.
    const value = record[name];
    const type = { boolean: 'checkbox', number: 'number', string: 'text' }[typeof value];
    const field = element('input', { type, checked: value === true, value, step: 'any' });
    // Sends one key at a time, once the edit is finished and not at each keystroke: 30 typed for
    // codeSeconds sends { codeSeconds: 30 }. An emptied number field sends 0, as Number('') is 0.
    field.onchange = () =>
      change({
        [name]: type === 'checkbox' ? field.checked : type === 'number' ? Number(field.value) : field.value,
      });
    // A checkbox stands before its label, other inputs after it. The empty string fills the place
    // that isn't used.
    return element(
      'label',
      {},
      type === 'checkbox' ? field : '',
      `${label} `,
      type === 'checkbox' ? '' : field,
    );
  });

/**
 * Keys are names in state.settings, and their order is the order of the fields. A setting that
 * isn't listed here gets no field.
 */
const settings = {
  isUnderMaintenance: 'Under maintenance',
  accessTokenSeconds: 'Seconds that a token lives',
  announcesExpiry: 'Announce tokens that end soon',
  codeSeconds: 'Seconds that a code lives',
  paidShowsAfterSeconds: 'Seconds until a card payment shows',
  debtsPaidAfterSeconds: 'Seconds until a top-up pays debts',
  gatewayNeverLoads: "The gateway's page never finishes loading",
  providerKeepsUser: "The identity provider's page does not open its app",
  answersWithoutPostUrl: 'Card checkouts name no page',
  videoServiceFailures: 'Times that the video player fails to load',
};

const appSettings = {
  checkStoreVersion: 'The app looks for updates',
  androidVersion: 'Android version',
  iosVersion: 'iOS version',
  isForceUpdateAndroid: 'Force updates on Android',
  isForceUpdateIos: 'Force updates on iOS',
  paymentTimeoutMS: 'Payment time-out in ms',
};

const switches = {
  announcements: 'Announcements',
  popups: 'Pop-up announcements',
  freeParkingQuestions: 'Questions about free parking',
  paidShowsAfterSeconds: 'Seconds until a card payment shows',
};

/**
 * A key does three jobs: it names the list in the state, the id of the element that it is drawn
 * into, and the function that draws it. A new section therefore needs an element with the same id
 * in the page.
 */
const sections = {
  codes: state =>
    table(state.codes, {
      Code: code => element('strong', { textContent: code.code }),
      'Sent to': code => code.sentTo,
      For: code => code.purpose,
      'Asked by': code => code.subject,
      'Good until': code => time(code.endsAt),
    }),
  messages: state =>
    table(state.messages, {
      At: message => time(message.at),
      Account: message => message.account,
      'Sent to': message => message.sentTo,
      Text: message => message.text,
    }),
  // The headings of the button columns are one, two or more blanks because keys of an object must
  // differ; with equal ones, the last column would replace the others.
  accounts: state =>
    table(state.accounts, {
      'User name': account => account.userName,
      Password: account => account.password,
      Shows: account => account.shows,
      'Also signs in as': account => account.alsoKnownAs.join(', '),
      '': account => button('Look', () => choose(account.userName)),
      ' ': account => button('Copy', () => send('POST', '/sandbox/accounts/copy', { kind: account.kind })),
      '  ': account => button('Reset', () => act(account, 'accounts/reset')),
      '   ': account => button('End tokens', () => act(account, 'accounts/expire-tokens')),
    }),
  people: state =>
    table(state.people, {
      Name: person => person.en,
      'Traffic files': person => person.trafficFiles.map(file => `${file.emirate} ${file.typed}`).join(', '),
      'Emirates ID': person => person.emiratesId ?? '',
      'Unified number': person => person.unifiedNumber ?? '',
      Plates: person => person.plates.join(', '),
      Special: person => person.special ?? '',
    }),
  checkouts: state =>
    table(state.checkouts, {
      Account: checkout => checkout.account,
      For: checkout => checkout.title,
      Amount: checkout => checkout.purchase.amount.toFixed(2),
      State: checkout => checkout.state,
      Reference: checkout => checkout.reference ?? '',
    }),
  // A fault lets some requests pass and then fails some: 2 and 1 spoil the third. Without a number
  // of times it shows "always".
  faults: state =>
    table(state.faults, {
      Path: fault => fault.path,
      Fault: fault => (fault.kind === 'status' ? `status ${fault.status}` : fault.kind),
      'Let pass': fault => String(fault.after),
      'Then fail': fault => String(fault.times ?? 'always'),
      Account: fault => fault.account ?? 'everybody',
      '': fault => button('Remove', () => send('DELETE', `/sandbox/faults/${fault.id}`)),
    }),
  problems: state =>
    table(state.problems, {
      At: problem => time(problem.at),
      Account: problem => problem.account ?? '',
      What: problem => problem.what,
    }),
  errorLog: state =>
    table(state.errorLog, {
      At: entry => time(entry.at),
      Account: entry => entry.account ?? '',
      Message: entry => entry.body.message ?? '',
      Tags: entry => entry.body.tags.filter(Boolean).join(', '),
      Details: entry => asText(entry.body.details),
    }),
  evaluations: state =>
    table(state.evaluations, {
      At: entry => time(entry.at),
      Account: entry => entry.account,
      Service: entry => entry.body.lookupServiceCode,
      Level: entry => entry.body.lookupEvaluationLevelCode,
      // The customer's own words win over the code of a listed reason, unless they are null or
      // absent.
      Reason: entry => entry.body.otherReason ?? entry.body.reasonLookupCode,
    }),
  reports: state =>
    table(state.reports, {
      At: entry => time(entry.at),
      Account: entry => entry.account,
      About: entry => entry.kind,
      Report: entry => asText(entry.body),
    }),
  devices: state =>
    table(state.devices, {
      'Registered phone': device => device.token,
      Kind: device => (device.type === 123 ? 'Android' : 'other'),
      'Belongs to': device => device.account,
    }),
  // Cut to the first 100 so that frequent redraws stay small. A call without a status yet shows
  // "…".
  calls: state =>
    table(state.calls.slice(0, 100), {
      At: call => time(call.at),
      Account: call => call.account ?? '',
      Request: call => `${call.method} ${call.path}`,
      Status: call => String(call.status ?? '…'),
      Note: call => call.note ?? '',
    }),
  // Changes of the app's settings are wrapped once more, so that they arrive as { appSettings: {
  // iosVersion: "2.0" } } and not among the sandbox's own settings.
  settings: state =>
    element(
      'div',
      { className: 'fields' },
      ...fields(state.settings, settings, change => send('POST', '/sandbox/settings', change)),
      ...fields(state.settings.appSettings, appSettings, change =>
        send('POST', '/sandbox/settings', { appSettings: change }),
      ),
    ),
};

const act = ({ userName }, path, body = {}) => send('POST', `/sandbox/${path}`, { userName, ...body });

/** One account: its money, its switches, and the officer who answers it. */
const accountSection = account => {
  // The number is the step that the request moves to. The server refuses one that isn't a key of
  // its steps.
  const answer = (request, text, statusId) =>
    button(text, () => act(account, 'requests/answer', { id: request.id, statusId }));
  // Each wallet becomes a form with a single field, labelled with the wallet's name. Its change is
  // sent together with the wallet's code, as { code, balance: 75 }, since the balance alone
  // wouldn't tell which wallet is meant.
  return element(
    'div',
    {},
    element('h2', { textContent: account.userName }),
    element(
      'div',
      { className: 'fields' },
      ...account.wallets.flatMap(({ code, englishName, balance }) =>
        fields({ balance }, { balance: englishName }, change =>
          act(account, 'accounts/balance', { code, ...change }),
        ),
      ),
      ...fields(account.switches, switches, change => act(account, 'accounts/switches', change)),
    ),
    element('h3', { textContent: 'Exemptions and grievances' }),
    table(account.requests.slice(0, 10), {
      Number: request => request.referenceNumber,
      About: request => request.subServiceCode,
      'Last note': request => request.notes[0].notes.en.replace(/<[^>]*>/g, ''),
      "The officer's answer": request =>
        element(
          'div',
          { className: 'buttons' },
          answer(request, 'Approve', 3),
          answer(request, 'Reject', 4),
          answer(request, 'Ask for a better text', 7),
          answer(request, 'Ask for files', 10),
          answer(request, 'Close', 5),
        ),
    }),
    element('h3', { textContent: 'Complaints' }),
    table(account.cases.filter(({ closedDate }) => !closedDate).slice(0, 5), {
      // Closed complaints are dropped before the cut to five, so they can't crowd out an open one.
      Number: complaint => complaint.caseNumber,
      Text: complaint => complaint.description,
      '': complaint => button('Close', () => act(account, 'cases/close', { id: complaint.caseNumber })),
    }),
    element('h3', { textContent: 'Permits' }),
    table(account.permits.slice(0, 5), {
      Number: permit => permit.permitNum,
      Kind: permit => permit.permitType,
      '': permit =>
        button('Ask for files', () => act(account, 'permits/ask-for-files', { id: permit.permitNum })),
    }),
    element('h3', { textContent: 'All that it holds' }),
    asText(account),
  );
};

/**
 * Holds the user name and not the account, because each round fetches the account's data anew.
 */
let chosen;
const choose = async userName => {
  // Must be set before show, which reads it to fetch the account. Scrolling comes last, when the
  // section has been drawn.
  chosen = userName;
  await show();
  document.getElementById('account').scrollIntoView({ behavior: 'smooth' });
};

/**
 * The JSON last drawn, by id of its place; draw compares new data with it.
 */
const shown = {};

/** Draws a place anew when its data has changed. What was opened stays open, and nobody is interrupted while typing. */
function draw(id, data, render) {
  const place = document.getElementById(id);
  const text = JSON.stringify(data);
  // When an input in this place has the focus, the new data isn't noted as shown, so a later round
  // draws it. A focused button doesn't hold the drawing back.
  if (shown[id] === text || place.contains(document.activeElement?.closest('input'))) return;
  shown[id] = text;
  // The new elements know nothing of the old ones, so the open state is carried over by position:
  // [true, false] opens the first again. Entries beyond the old list start closed.
  const open = [...place.querySelectorAll('details')].map(details => details.open);
  place.replaceChildren(render(data));
  place.querySelectorAll('details').forEach((details, index) => (details.open = open[index] ?? false));
}

async function show() {
  const state = await (await fetch('/sandbox/state')).json();
  // Each section gets just its own part of the state. A new call in the log therefore redraws the
  // calls and leaves the other tables, and a field being edited there, alone.
  for (const [id, render] of Object.entries(sections)) draw(id, { [id]: state[id] }, render);
  if (!chosen) return;
  const { accounts } = await (await fetch(`/sandbox/state?account=${encodeURIComponent(chosen)}`)).json();
  // An account that the server no longer knows is hidden, not drawn. The choice is kept, so the
  // section comes back if the account does.
  document.getElementById('account').hidden = !accounts.length;
  if (accounts.length) draw('account', accounts[0], accountSection);
}

/**
 * Fields left empty are dropped, so the server sees them as absent and not as empty text. What
 * remains is text, even from number fields.
 */
const valuesOf = form => Object.fromEntries([...new FormData(form)].filter(([, value]) => value !== ''));

document.getElementById('reset').onclick = () => send('POST', '/sandbox/reset');

document.getElementById('fault').onsubmit = event => {
  event.preventDefault();
  const fault = valuesOf(event.target);
  // Turns the text of the form into numbers, "503" into 503. Absent names are skipped, since
  // Number(undefined) is NaN, which JSON would send as null.
  for (const name of ['status', 'milliseconds', 'after', 'times']) {
    if (name in fault) fault[name] = Number(fault[name]);
  }
  send('POST', '/sandbox/faults', fault);
};

/** Faults that need more than the form offers. Each happens once. */
const readyMade = {
  'A request is stored without its files': {
    path: 'request/submit',
    kind: 'refuse-after',
    code: 'UPDATE_CASE_ATTACHMENT_FAILED',
    message: 'The request was stored without its files.',
  },
  'A permit whose file is broken': {
    path: 'parkora/permit/download',
    kind: 'reply',
    reply: { isSuccess: true, data: { name: 'permit.pdf', file: '%%%' }, errors: [] },
  },
  'A permit whose name leads out of its folder': {
    path: 'parkora/permit/download',
    kind: 'reply',
    reply: { isSuccess: true, data: { name: '../permit.pdf', file: 'JVBERi0xLjQK' }, errors: [] },
  },
  'An account that may not be closed': {
    path: 'owner-close-account/validate-request',
    kind: 'reply',
    reply: { isSuccess: true, data: false, errors: [] },
  },
};
// The spread makes a new object for each click, so the listed faults stay unchanged and can be
// used again.
document
  .getElementById('readyMade')
  .append(
    ...Object.entries(readyMade).map(([label, fault]) =>
      button(label, () => send('POST', '/sandbox/faults', { ...fault, times: 1 })),
    ),
  );

/**
 * Reaches other open pages of the same origin in this browser, without the server. A page that
 * isn't listening at that moment misses the message.
 */
const push = new BroadcastChannel('push-notifications');
document.getElementById('push').onsubmit = event => {
  event.preventDefault();
  push.postMessage(valuesOf(event.target));
};

// The first drawing is awaited, so polling starts after it; if it fails, polling doesn't start.
await show();
// A round that fails later doesn't stop the timer; the next one tries again two seconds on.
setInterval(show, 2000);
