/**
 * What a build may choose, read from environment variables whose names begin with VITE_.
 * Without any of them the game runs by itself in a browser: no backend, the development tools in place of a host.
 */
const env: Record<string, string | undefined> = import.meta.env ?? process.env;

export const settings = {
  /** One of the names of `Platform`; "dev" recognises the host. */
  platform: env.VITE_PLATFORM ?? 'dev',
  /** The platform as which a browser presents itself to the backend, to try another edition's answers. */
  bmsPlatformForDebug: env.VITE_BMS_PLATFORM ?? 'dev',
  testMode: env.VITE_TEST_MODE === '1',
  /** Uses the release addresses of the backend. */
  releaseMode: env.VITE_RELEASE === '1',
  /** Addresses of the backend, up to and with the last slash; nothing is sent without one. */
  api: env.VITE_API ?? '',
  releaseApi: env.VITE_RELEASE_API ?? '',
  /** Folder of pictures that are not shipped with the game, up to and with the last slash; none are shown without one. */
  pictures: env.VITE_PICTURES ?? '',
  /** Takes the analytics events. */
  statistics: env.VITE_STATISTICS ?? '',
  /** Ad units as the host calls them. The launch configuration may replace the first four. */
  adUnits: {
    banner: env.VITE_BANNER_UNIT ?? '',
    video: env.VITE_VIDEO_UNIT ?? '',
    interstitial: env.VITE_INTERSTITIAL_UNIT ?? '',
    feed: env.VITE_FEED_UNIT ?? '',
    splash: env.VITE_SPLASH_UNIT ?? '',
    /** Pictures side by side, and a box of other games: QQ. */
    block: env.VITE_BLOCK_UNIT ?? '',
    gameBox: env.VITE_GAME_BOX_UNIT ?? '',
    /** Ads that the game draws by itself, and rows of other games: OPPO. */
    nativeItem: env.VITE_NATIVE_ITEM_UNIT ?? '',
    nativeBanner: env.VITE_NATIVE_BANNER_UNIT ?? '',
    portal: env.VITE_PORTAL_UNIT ?? '',
    drawer: env.VITE_DRAWER_UNIT ?? '',
    carousel: env.VITE_CAROUSEL_UNIT ?? '',
  },
  /** What Baidu asks for beside each ad unit. */
  baiduAppSid: env.VITE_BAIDU_APP_SID ?? '',
  qttAppId: env.VITE_QTT_APP_ID ?? '',
  /** With an id, a statistics service in WeChat hands out the card of the host's menu. */
  aldSdkId: env.VITE_ALD_SDK_ID ?? '',
  /** Other games of ours that the Toutiao family offers, by their app ids with commas between. */
  moreGames: env.VITE_MORE_GAMES?.split(',').filter(Boolean) ?? [],
  /** Learns which promoter brought a player of the Toutiao family; scheme and host, without a slash at the end. */
  promoterApi: env.VITE_PROMOTER_API ?? '',
  /** Addresses of the maker's statistics service, for tests and for the release; without a slash at the end. */
  makerStatistics: {
    test: env.VITE_MAKER_STATISTICS_TEST ?? '',
    release: env.VITE_MAKER_STATISTICS ?? '',
  },
  /** Address of a film with which the video overlay can be tried. */
  testVideo: env.VITE_TEST_VIDEO ?? '',
  /** Shown by a tap pattern at the top of the screen: 2 is a tap, 1 a touch that leaves the strip. */
  hiddenText: env.VITE_HIDDEN_TEXT ?? '',
  hiddenPattern: env.VITE_HIDDEN_PATTERN ?? '21222',
};
