/**
 * What a build may choose, read from environment variables whose names begin with VITE_.
 * Without any of them the game runs by itself in a browser: no backend, the development tools in place of a host.
 */
const env: Record<string, string | undefined> = import.meta.env ?? process.env;

export const settings = {
  /** One of the names of `CustomPlatform`; "dev" recognises the host. */
  platform: env.VITE_PLATFORM ?? 'dev',
  testMode: env.VITE_TEST_MODE === '1',
  /** Uses the release addresses of the backend. */
  releaseMode: env.VITE_RELEASE === '1',
  /** Addresses of the backend, up to and with the last slash; nothing is sent without one. */
  api: env.VITE_API ?? '',
  releaseApi: env.VITE_RELEASE_API ?? '',
  /** Takes the analytics events. */
  statistics: env.VITE_STATISTICS ?? '',
  /** Ad units that the launch configuration may replace. */
  adUnits: {
    banner: env.VITE_BANNER_UNIT ?? '',
    video: env.VITE_VIDEO_UNIT ?? '',
    interstitial: env.VITE_INTERSTITIAL_UNIT ?? '',
    feed: env.VITE_FEED_UNIT ?? '',
  },
  qttAppId: env.VITE_QTT_APP_ID ?? '',
  /** Shown by a tap pattern at the top of the screen: 2 is a tap, 1 a touch that leaves the strip. */
  hiddenText: env.VITE_HIDDEN_TEXT ?? '',
  hiddenPattern: env.VITE_HIDDEN_PATTERN ?? '21222',
};
