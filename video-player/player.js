/* global window, location, parent, URLSearchParams */
// The page that plays a video inside a frame of the app. It lies on a server of its own, so that the video service's
// script never gets into the page that holds the user's tokens.

const settings = new URLSearchParams(location.search);
const flag = name => Number(settings.has(name));
const tell = event => parent.postMessage({ video: event }, '*');

window.onYouTubeIframeAPIReady = () => {
  const { Player, PlayerState } = window.YT;
  new Player('player', {
    width: '100%',
    height: '100%',
    videoId: settings.get('id'),
    playerVars: {
      rel: flag('related'),
      autoplay: flag('autoplay'),
      controls: flag('controls'),
      mute: flag('mute'),
      playsinline: 1,
    },
    events: {
      onReady({ target }) {
        if (settings.has('autoplay')) {
          target.playVideo();
          target.unMute();
        }
        tell('ready');
      },
      onStateChange({ target, data }) {
        if (data === PlayerState.ENDED) {
          target.stopVideo();
          tell('ended');
        }
      },
      onError: () => tell('failed'),
    },
  });
};
