/* global document, FormData, setInterval */
const send = async (method, address, body) => {
  await fetch(address, {
    method,
    headers: body && { 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  });
  await show();
};

const element = (name, properties = {}, ...children) => {
  const made = Object.assign(document.createElement(name), properties);
  made.append(...children);
  return made;
};

const button = (text, action) => element('button', { type: 'button', textContent: text, onclick: action });

const balance = ({ userName }, { code, englishName, balance }) => {
  const field = element('input', { type: 'number', step: '0.01', value: balance });
  field.onchange = () =>
    send('POST', '/sandbox/accounts/balance', { userName, code, balance: Number(field.value) });
  return element('label', { className: 'wallet' }, englishName, field);
};

const time = text => new Date(text).toLocaleTimeString('en-GB');

const asText = value =>
  value !== null && typeof value === 'object'
    ? element(
        'details',
        {},
        element('summary', { textContent: 'show' }),
        element('pre', { textContent: JSON.stringify(value, null, 2) }),
      )
    : String(value ?? '');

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
  checkouts: state =>
    table(state.checkouts, {
      Account: checkout => checkout.account,
      For: checkout => checkout.title,
      Amount: checkout => checkout.purchase.amount.toFixed(2),
      State: checkout => checkout.state,
      Reference: checkout => checkout.reference ?? '',
    }),
  accounts: state =>
    table(state.accounts, {
      'User name': account => account.userName,
      Password: account => account.password,
      'Also signs in as': account => account.profile.userProfile.identityNumber,
      '': account => button('Copy', () => send('POST', '/sandbox/accounts/copy', { kind: account.kind })),
      ' ': account =>
        button('End tokens', () =>
          send('POST', '/sandbox/accounts/expire-tokens', { userName: account.userName }),
        ),
      Wallets: account => element('div', {}, ...account.wallets.map(wallet => balance(account, wallet))),
      State: asText,
    }),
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
      Reason: entry => entry.body.otherReason ?? entry.body.reasonLookupCode,
    }),
  calls: state =>
    table(state.calls.slice(0, 100), {
      At: call => time(call.at),
      Account: call => call.account ?? '',
      Request: call => `${call.method} ${call.path}`,
      Status: call => String(call.status ?? '…'),
      Note: call => call.note ?? '',
    }),
};

let shown;

async function show() {
  const text = await (await fetch('/sandbox/state')).text();
  if (text === shown) return;
  shown = text;
  const state = JSON.parse(text);
  for (const [name, render] of Object.entries(sections)) {
    const place = document.getElementById(name);
    // What was opened stays open.
    const open = [...place.querySelectorAll('details')].map(details => details.open);
    place.replaceChildren(render(state));
    place.querySelectorAll('details').forEach((details, index) => (details.open = open[index] ?? false));
  }
  for (const field of document.getElementById('settings').elements) {
    if (field === document.activeElement) continue;
    if (field.type === 'checkbox') field.checked = state.settings[field.name];
    else field.value = state.settings[field.name];
  }
}

document.getElementById('reset').onclick = () => send('POST', '/sandbox/reset');

document.getElementById('settings').onchange = ({ target }) =>
  send('POST', '/sandbox/settings', {
    [target.name]: target.type === 'checkbox' ? target.checked : Number(target.value),
  });

document.getElementById('fault').onsubmit = event => {
  event.preventDefault();
  const values = [...new FormData(event.target)].filter(([, value]) => value !== '');
  const numbers = ['status', 'milliseconds', 'after', 'times'];
  const fault = values.map(([name, value]) => [name, numbers.includes(name) ? Number(value) : value]);
  send('POST', '/sandbox/faults', Object.fromEntries(fault));
};

await show();
setInterval(show, 2000);
