import { createServer } from 'node:net';

/** Whether nothing listens on the port yet. "localhost" means one address here and the other there. */
export async function isFree(port) {
  const areFree = await Promise.all(['127.0.0.1', '::1'].map(address => canListen(port, address)));
  return areFree.every(Boolean);
}

function canListen(port, address) {
  return new Promise(resolve => {
    const probe = createServer();
    probe.once('error', ({ code }) => resolve(code !== 'EADDRINUSE'));
    probe.listen(port, address, () => probe.close(() => resolve(true)));
  });
}
