/* global window, location, BroadcastChannel */

// The provider's app comes back by a link, which the system hands to this app. Inside a frame the app is watching.
if (window === window.top) {
  new BroadcastChannel('links').postMessage(`app://wayl-mobile-login${location.search}`);
  window.close();
}
