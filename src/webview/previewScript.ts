import { AppConfig } from '../config/AppConfig';

const bannerIds = encodeURIComponent('8wk_CRM-136196_web_1,8wk_CRM-136196_web_2');
const cookies = {
  SDP_BOTTOM_APP_DL_BANNER: 'N',
  bottom_sheet_nudge_banner: 'N',
  bottom_sheet_nudge_banner_ids: bannerIds,
};

/** Makes a page of an outside shop ignore taps, and hides the banners for the shop's own app. */
export const BOTTOM_SHEET_INJECTED_JS = `(() => {
  document.addEventListener('click', (event) => {
    event.preventDefault();
    event.stopPropagation();
  }, true);
  for (const name of ['open', 'alert', 'confirm', 'prompt']) window[name] = () => null;
  for (const [name, value] of Object.entries(${JSON.stringify(cookies)}))
    document.cookie = name + '=' + value + '; path=/; domain=${AppConfig.previewedShopDomain}';
})(); true;`;
