/** JSON values in local storage, kept across launches, and in per-launch storage. */
export class StorageManager {
  /** Without a value the key is removed. */
  static set(key: string, value: unknown): void {
    write(localStorage, key, value);
  }

  static get<T>(key: string): T | undefined {
    return read(localStorage, key);
  }

  static remove(key: string): void {
    write(localStorage, key, undefined);
  }

  static setTemporary(key: string, value: unknown): void {
    write(sessionStorage, key, value);
  }

  static getTemporary<T>(key: string): T | undefined {
    return read(sessionStorage, key);
  }
}

/** What a full phone refuses to store lasts as long as the app runs. */
const unstored = new Map<string, string>();

function write(storage: Storage, key: string, value: unknown): void {
  unstored.delete(key);
  // Also before a new value: if that is refused, an older one, such as another user's token, must not come back.
  storage.removeItem(key);
  if (value !== undefined) {
    const text = JSON.stringify(value);
    try {
      storage.setItem(key, text);
    } catch {
      unstored.set(key, text);
    }
  }
}

function read<T>(storage: Storage, key: string): T | undefined {
  const text = unstored.get(key) ?? storage.getItem(key);
  if (!text) {
    return undefined;
  }
  try {
    return (JSON.parse(text) as T | null) ?? undefined;
  } catch {
    // Written by other code as plain text.
    return text as T;
  }
}
