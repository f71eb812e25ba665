import { deployment } from './deployment';

const here = `${globalThis.location?.origin ?? 'http://localhost'}/`;

/** The app against the sandbox, which the development server shows under the app's own address. */
export const environment = {
  ...deployment(here),
  production: false,
  name: 'DEVELOPMENT',
  appManifest: 'Wayl_Dev',
  showVersion: true,
  showRoadService: true,
  uaePassHost: `${here}identity/`,
};
