/*
 * Runs the sandbox's specs in Node and resolves the app's import aliases to `../src`, with the
 * development environment.
 */
import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const source = (path: string) => fileURLToPath(new URL(`../src/${path}`, import.meta.url));

export default defineConfig({
  resolve: {
    alias: {
      '@app': source('app'),
      '@environments/environment': source('environments/environment.development.ts'),
    },
  },
  test: { include: ['**/*.spec.ts'], environment: 'node' },
});
