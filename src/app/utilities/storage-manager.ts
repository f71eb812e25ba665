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
    localStorage.removeItem(key);
  }

  static setTemporary(key: string, value: unknown): void {
    write(sessionStorage, key, value);
  }

  static getTemporary<T>(key: string): T | undefined {
    return read(sessionStorage, key);
  }
}

function write(storage: Storage, key: string, value: unknown): void {
  if (value === undefined) {
    storage.removeItem(key);
  } else {
    storage.setItem(key, JSON.stringify(value));
  }
}

function read<T>(storage: Storage, key: string): T | undefined {
  const text = storage.getItem(key);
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
