/** Place for a service that tells which campaign brought a user. None is plugged in. */
export abstract class Attribution {
  abstract start(): Promise<void>;
}

export class NoAttribution extends Attribution {
  async start(): Promise<void> {}
}
