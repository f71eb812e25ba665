// The app, the back end and the payment and identity pages share one origin, as they do on the phone's allow list.
const target = `http://127.0.0.1:${process.env.SANDBOX_PORT ?? 4300}`;

/** An answer that breaks off at the sandbox breaks off here, too. */
const configure = proxy =>
  proxy.on('proxyRes', (answer, _request, response) => answer.on('aborted', () => response.destroy()));

/**
 * An iPhone on trial loads the page from here and reads its own pictures from "capacitor:", which is the page's own origin
 * in the shipped app.
 */
function admitPictures({ url, headers }, response) {
  if (headers.accept?.includes('text/html')) {
    const { end } = response;
    response.end = (page, ...rest) =>
      end.call(response, page?.toString().replace("connect-src 'self'", '$& capacitor:'), ...rest);
  }
  return url;
}

export default [
  ...['/TvrApp', '/TvrWeb', '/gateway', '/identity', '/sandbox'].map(context => ({
    context: [context],
    target,
    changeOrigin: false,
    configure,
  })),
  { context: ['/'], target, bypass: admitPictures },
];
