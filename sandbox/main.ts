import { buildServer } from './server';

const port = Number(process.env['SANDBOX_PORT'] ?? 4300);
const { server } = await buildServer({ staticFolder: process.env['STATIC_DIR'] });

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => void server.close().then(() => process.exit(0)));
}

try {
  const address = await server.listen({ port, host: '127.0.0.1' });
  console.log(`Sandbox: ${address}/sandbox/`);
} catch (error) {
  const isTaken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
  console.error(isTaken ? `Port ${port} is taken. Choose another one with SANDBOX_PORT.` : error);
  process.exit(1);
}
