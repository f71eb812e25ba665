const maxLength = 10_000;
const blank = '***';

/** Field names whose values never leave the phone in a log. */
const secretName =
  /password|^otp|identity|emirates?_?id|unified|passport|card_?(number|no)|iban|swift|account_?number|mobile|phone|^cv[cv]|token|authorization|captcha|^file$|^image$|^pin$|uaepass/i;

/** Requests whose bodies are secret as a whole. */
const secretRequests = [
  /\/login$/,
  /\/update-password$/,
  /\/register$/,
  /\/forget-password$/,
  /\/additional-information\//,
  /\/wallet-card\/add$/,
  /\/add-road-service-request$/,
  /\/public-services\/(validate-user-identity|get-wallets)$/,
];

export function hasSecretBody(address: string): boolean {
  const path = address.split(/[?#]/)[0].toLowerCase();
  return secretRequests.some(request => request.test(path));
}

/** The text of a value for the log, with its secrets blanked at any depth. */
export function redact(value: unknown): string | null {
  if (value === undefined || value === null) {
    return null;
  }
  const text = typeof value === 'string' ? redactText(value) : JSON.stringify(blankSecrets(value));
  return cut(text);
}

/** Outside the back end, what follows the path of an address can open a payment or a sign-in. */
export function redactAddress(address: string, apiUrl: string): string {
  if (!address.toLowerCase().startsWith(apiUrl.toLowerCase())) {
    return /^[a-z][a-z\d+.-]*:\/\//i.test(address) ? address.split(/[?#]/)[0] : redactText(address);
  }
  const [path, query] = splitOnce(address, '?');
  return query === undefined ? path : `${path}?${redactPairs(query)}`;
}

/** A message that quotes addresses, as the HTTP client's do. */
export function redactMessage(message: string, apiUrl: string): string {
  return cut(message.replace(/\b[a-z][a-z\d+.-]*:\/\/[^\s"']+/gi, address => redactAddress(address, apiUrl)));
}

function redactText(text: string): string {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value ? JSON.stringify(blankSecrets(value)) : text;
  } catch {
    return redactPairs(redactFields(text));
  }
}

/** For what only resembles JSON: a comment behind it, two documents in a row, a reply cut off in the middle. */
function redactFields(text: string): string {
  let kept = '';
  // Inside a text of its own, JSON has backslashes before its quotes.
  for (const field of text.split(/(?="[\w.-]{1,60}\\*"\s*:)/)) {
    const [start, name] = /^"([\w.-]+)\\*"\s*:\s*/.exec(field) ?? [];
    if (!start || !secretName.test(name)) {
      kept += field;
      continue;
    }
    kept += start + blank;
    if (/^[[{]/.test(field.slice(start.length))) {
      // Nobody knows where a secret list or record ends.
      break;
    }
  }
  return kept;
}

function redactPairs(text: string): string {
  return text.replace(/([\w.-]{1,60})=([^&\s]*)/g, (pair, name: string) =>
    secretName.test(name) ? `${name}=${blank}` : pair,
  );
}

function blankSecrets(value: unknown): unknown {
  if (Array.isArray(value)) {
    return value.map(blankSecrets);
  }
  if (value && typeof value === 'object') {
    return Object.fromEntries(
      Object.entries(value).map(([name, inner]) => [
        name,
        inner && secretName.test(name) ? blank : blankSecrets(inner),
      ]),
    );
  }
  // Some replies carry JSON as text, perhaps behind something else.
  return typeof value === 'string' ? redactText(value) : value;
}

function cut(text: string): string {
  return text.length > maxLength ? `${text.slice(0, maxLength)}…` : text;
}

function splitOnce(text: string, mark: string): [string, string?] {
  const at = text.indexOf(mark);
  return at < 0 ? [text] : [text.slice(0, at), text.slice(at + 1)];
}
