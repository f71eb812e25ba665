// npm start [network]
// Starts the sandbox and the app, with "network" for phones nearby, too. Ctrl-C ends both, and so does the failure of one.
import { spawn } from 'node:child_process';
import { installPackages } from './install.mjs';
import { isFree } from './ports.mjs';

const appPort = Number(process.env.APP_PORT ?? 4200);
const sandboxPort = Number(process.env.SANDBOX_PORT ?? 4300);

for (const [port, setting] of [
  [appPort, 'APP_PORT'],
  [sandboxPort, 'SANDBOX_PORT'],
]) {
  if (!(await isFree(port))) {
    console.error(`Port ${port} is taken. End the program that uses it, or set ${setting} to another port.`);
    process.exit(1);
  }
}
installPackages();

const env = { ...process.env, SANDBOX_PORT: String(sandboxPort) };
const programs = [
  run('sandbox', ['--import', 'tsx', 'sandbox/main.ts']),
  run('app', [
    'node_modules/@angular/cli/bin/ng.js',
    'serve',
    '--port',
    String(appPort),
    '--host',
    process.argv.includes('network') ? '0.0.0.0' : 'localhost',
  ]),
];
let isEnding = false;
for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, () => end(0));
}

function run(name, args) {
  const program = spawn(process.execPath, args, { env, stdio: ['ignore', 'inherit', 'inherit'] });
  program.on('exit', code => {
    if (!isEnding) {
      console.error(`The ${name} has stopped.`);
      end(code || 1);
    }
  });
  return program;
}

function end(code) {
  isEnding = true;
  process.exitCode = code;
  programs.forEach(program => program.kill('SIGTERM'));
}

await waitFor(`http://127.0.0.1:${sandboxPort}/sandbox/`);
await waitFor(`http://localhost:${appPort}/`);
if (!isEnding) {
  const accounts = await fetch(`http://127.0.0.1:${sandboxPort}/sandbox/accounts`).then(reply =>
    reply.json(),
  );
  console.log(`\nThe app:      http://localhost:${appPort}/ (best in a window of phone size)`);
  console.log(`The sandbox:  http://localhost:${appPort}/sandbox/ (codes sent, error log, faults)\n`);
  for (const { userName, password, shows } of accounts) {
    console.log(`  ${userName.padEnd(28)} ${password}   ${shows}`);
  }
}

async function waitFor(address) {
  while (!isEnding && !(await fetch(address).catch(() => undefined))) {
    await new Promise(resolve => setTimeout(resolve, 300));
  }
}
