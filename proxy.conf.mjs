// The app, the back end and the payment and identity pages share one origin, as they do on the phone's allow list.
const target = `http://127.0.0.1:${process.env.SANDBOX_PORT ?? 4300}`;

/** A lost answer, or a sandbox that is down, looks like a lost network and not like an error of the back end. */
const passFailuresOn = proxy => proxy.on('error', (_error, _request, reply) => reply.destroy());

export default ['/TvrApp', '/TvrWeb', '/gateway', '/identity', '/sandbox'].map(context => ({
  context: [context],
  target,
  changeOrigin: false,
  configure: passFailuresOn,
}));
