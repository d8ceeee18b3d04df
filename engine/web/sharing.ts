/** Shares, copies and opens pages by whatever the browser has. */
import { guard } from '../index.ts';
import { showNote } from './notes.ts';

export function share({ title, query }: { title: string; query?: string }, answer: (shared: boolean) => void): void {
  const url = new URL(location.pathname, location.href);
  url.search = query ?? '';
  const done = (shared: boolean) => void guard(() => answer(shared), 'share');
  if (navigator.share) {
    navigator.share({ title, url: url.href }).then(
      () => done(true),
      // Closing the list of friends is a no; a browser that may not share at all still has the link.
      error => (error?.name === 'AbortError' ? done(false) : copyLink(title, url.href, done)),
    );
  } else copyLink(title, url.href, done);
}

function copyLink(title: string, link: string, done: (shared: boolean) => void): void {
  copy(`${title} ${link}`, copied => {
    showNote(copied ? '链接已复制，快去发给朋友吧！' : '这里没法分享，换个浏览器试试吧', 2.5);
    done(copied);
  });
}

export function copy(text: string, answer: (copied: boolean) => void): void {
  const done = (copied: boolean) => void guard(() => answer(copied), 'copy');
  const byHand = () => done(copyByHand(text));
  if (navigator.clipboard) navigator.clipboard.writeText(text).then(() => done(true), byHand);
  // Asked for by the game, an answer never comes before the game has gone on.
  else queueMicrotask(byHand);
}

/** Pages without a secure address have only the old way. */
function copyByHand(text: string): boolean {
  const area = document.createElement('textarea');
  area.value = text;
  area.className = 'aside';
  document.body.append(area);
  area.select();
  try {
    return document.execCommand('copy');
  } catch {
    return false;
  } finally {
    area.remove();
  }
}

/** Opens only pages of the web: an address from outside must not run anything. */
export function openPage(address: string): void {
  let url: URL;
  try {
    url = new URL(address);
  } catch {
    return;
  }
  if (url.protocol === 'http:' || url.protocol === 'https:') window.open(url, '_blank', 'noopener');
}
