/** Development builds put the file of this name in `browser/` in its place. */
export { phoneProviders as deviceProviders } from './phone/providers';
