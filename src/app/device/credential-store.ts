/** The system's key store. Values are kept as JSON. */
export abstract class CredentialStore {
  abstract get<T>(name: string): Promise<T | undefined>;
  abstract set(name: string, value: unknown): Promise<void>;
  abstract remove(name: string): Promise<void>;
}
