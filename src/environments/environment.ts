import { deployment } from './deployment';

/** The shipped app. Whoever builds it for a deployment puts that deployment's hosts and keys here. */
export const environment = { ...deployment('https://toll.example/') };
