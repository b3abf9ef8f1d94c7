/*
 * Shows a full-page maintenance notice in place of the app's content. The backend's fragment is
 * set into a complete HTML document with the logo in front of it, and the result goes to
 * `ModalStore`.
 */
import { hideLaunchImage } from '../platform/launchImage';
import { ModalStore } from './ModalStore';

// Inline, because image hosts may be down as well.
const logo = `<svg width="100" height="100" viewBox="0 0 100 100" role="img" aria-label="주미보">
  <rect width="100" height="100" rx="24" fill="#e63946"/>
  <text x="50" y="59" text-anchor="middle" font-size="27" font-weight="bold" fill="#fff">주미보</text>
</svg>`;

/**
 * The page needs no other file, since styles and logo are inside. The classes `title`,
 * `description`, `maintenance-time` and `footer` aren't used in this markup; they only take effect
 * on elements of the fragment.
 */
const maintenancePage = (fragment: string) => `<!DOCTYPE html>
<html lang="ko">
<head>
<meta charset="UTF-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Maintenance Mode</title>
<style>
  body { margin: 0; min-height: 100vh; display: flex; align-items: center; justify-content: center;
    background: #f5f5f5; color: #333; font-family: sans-serif; text-align: center; }
  .card { box-sizing: border-box; max-width: 400px; padding: 20px; background: #fff; border-radius: 8px;
    box-shadow: 0 2px 8px rgba(0, 0, 0, 0.1); }
  .title { font-size: 1.8em; font-weight: bold; }
  .description { font-size: 1em; color: #555; }
  .maintenance-time { font-size: 1em; font-weight: bold; color: #e63946; }
  .footer { font-size: 0.9em; color: #999; }
  @media (max-width: 480px) {
    .card { padding: 15px; }
    .title { font-size: 1.5em; }
    .description, .maintenance-time { font-size: 0.9em; }
  }
</style>
</head>
<body><div class="card">${logo}${fragment}</div></body>
</html>`;

/** `fragment` is the backend's message in HTML. */
export function displayMaintenanceMode(fragment: string) {
  hideLaunchImage();
  // Visibility and page are set in one call, so observers don't see one without the other.
  ModalStore.setMaintenanceMode({ visible: true, html: maintenancePage(fragment) });
}
