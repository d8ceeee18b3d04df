/** Ads of the Android channel that gathers them from several networks: no rows of pictures, no large banners. */
export { AndroidBaseAdCtrler as default } from './wib_jqz_AndroidAdCtrler.ts';
