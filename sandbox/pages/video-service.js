/* global document, window, clearInterval, setInterval */
// Stands in for the video service's player script: every video is a count of five seconds.

const states = { ENDED: 0, PLAYING: 1, PAUSED: 2 };

/**
 * Takes the place of the given element, or of the element with that id, and counts 5 down to 0
 * once a second.
 */
class Player {
  constructor(place, { videoId, playerVars = {}, events = {} }) {
    this.events = events;
    this.video = document.createElement('div');
    this.video.style.cssText =
      'display:grid;place-items:center;width:100%;height:100%;min-height:12rem;font:2rem sans-serif;color:#fff;background:#123';
    this.name = videoId;
    this.isMuted = Boolean(playerVars.mute);
    this.left = 5;
    this.draw();
    (typeof place === 'string' ? document.getElementById(place) : place).replaceWith(this.video);
    // Runs after the constructor has returned, so the caller already holds the player when onReady
    // comes. Autoplay starts after onReady.
    setTimeout(() => {
      events.onReady?.({ target: this });
      if (playerVars.autoplay) this.playVideo();
    }, 200);
  }

  playVideo() {
    // Without this a second call would leave two intervals counting, and just the newer one could
    // be stopped.
    clearInterval(this.timer);
    this.report(states.PLAYING);
    this.timer = setInterval(() => {
      this.left--;
      this.draw();
      if (this.left > 0) return;
      // Sets the count back to 5 before ENDED is told, so a replay starts afresh. The text shows 0
      // until something draws again.
      this.stopVideo();
      this.report(states.ENDED);
    }, 1000);
  }
  pauseVideo() {
    // The count stays, so playVideo goes on from there.
    clearInterval(this.timer);
    this.report(states.PAUSED);
  }
  stopVideo() {
    clearInterval(this.timer);
    this.left = 5;
  }
  mute() {
    this.isMuted = true;
    this.draw();
  }
  unMute() {
    this.isMuted = false;
    this.draw();
  }
  destroy() {
    clearInterval(this.timer);
    this.video.remove();
  }

  draw() {
    this.video.textContent = `${this.name} ${this.isMuted ? '🔇' : '🔊'} ${this.left}`;
  }
  report(data) {
    this.events.onStateChange?.({ target: this, data });
  }
}

window.YT = { Player, PlayerState: states };
window.onYouTubeIframeAPIReady?.();
