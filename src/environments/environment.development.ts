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
  operatorWebsite: `${here}TvrWeb/website`,
  tileLayerBaseURL: `${here}TvrWeb/maps/YRK_StreetMap_{{language}}/MapServer`,
  // The provider's web page, its app and the way back lie on this origin too, where a frame can be watched.
  uaePassHost: `${here}identity/`,
  uaePassScheme: `${here}identity/app`,
  redirectUaePassScheme: `${here}identity/app`,
  waylScheme: `${here}identity/wayl-mobile-login`,
  waylUriKeyScheme: `${here}identity/wayl-mobile-login`,
};
