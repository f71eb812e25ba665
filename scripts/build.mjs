import { spawnSync } from 'node:child_process';

/** The shipped app, in dist/. Answers whether it could be built. */
export function buildApp(stdio = 'inherit') {
  const { status } = spawnSync('npx', ['ng', 'build'], {
    stdio: ['ignore', stdio, 'inherit'],
    env: {
      ...process.env,
      NG_CLI_ANALYTICS: 'false',
      // Many small files become few: on a phone each one costs time.
      NG_BUILD_OPTIMIZE_CHUNKS: '1',
    },
    shell: process.platform === 'win32',
  });
  return status === 0;
}

if (process.argv[1] === import.meta.filename) {
  process.exitCode = buildApp() ? 0 : 1;
}
