// The app, the back end and the payment and identity pages share one origin, as they do on the phone's allow list.
const target = `http://127.0.0.1:${process.env.SANDBOX_PORT ?? 4300}`;

/** An answer that breaks off at the sandbox breaks off here, too. */
const configure = proxy =>
  proxy.on('proxyRes', (answer, _request, response) => answer.on('aborted', () => response.destroy()));

export default ['/TvrApp', '/TvrWeb', '/gateway', '/identity', '/sandbox'].map(context => ({
  context: [context],
  target,
  changeOrigin: false,
  configure,
}));
