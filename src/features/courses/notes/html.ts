import { escape as escapeHtml } from 'es-toolkit/string/escape';
import { Parser } from 'htmlparser2';

const setOf = (names: string) => new Set(names.split(' '));
const keptTags = setOf('b blockquote code del div em h1 h2 h3 h4 i li ol p pre s span strike strong sub sup u ul');
/** Left out with all that stands in them. */
const hiddenTags = setOf(
  'applet embed head iframe math noscript object script select style svg template textarea title',
);

export const untitled = '【无标题】';

export const isNoteAddress = (url = '') => /^https?:\/\/[^\s/]\S*$/i.test(url);

export const linkHtml = (url: string, title: string) => `<a href="${escapeHtml(url)}">${escapeHtml(title || url)}</a>`;

/** A video stands in a note as a link, which the app opens in its player. */
export const videoHtml = (url: string) => linkHtml(url, '▶ 播放视频');

export const isVideoAddress = (url: string) => /\.(mp4|mov|m4v|quicktime|webm)(\?|$)/i.test(url);

export const pictureHtml = (url: string, width = '50') => `<img src="${escapeHtml(url)}" style="width: ${width}%">`;

/**
 * Writes a note anew from its text, its known tags, and its links and pictures on the web; nothing else passes. A picture
 * that `isShown` refuses becomes a link.
 */
export function cleanNote(html = '', isShown: (url: string) => unknown = () => true) {
  let clean = '';
  const open: { end: string; isHidden: boolean }[] = [];
  const parser = new Parser({
    onopentag(name, { href = '', src = '', style = '' }) {
      const isHidden = open.at(-1)?.isHidden || hiddenTags.has(name);
      const isLink = name === 'a' && isNoteAddress(href);
      const isKept = !isHidden && (isLink || keptTags.has(name));
      open.push({ end: isKept ? `</${name}>` : '', isHidden });
      if (isHidden) return;
      if (isKept) clean += isLink ? `<a href="${escapeHtml(href)}">` : `<${name}>`;
      if (name === 'br') clean += '<br>';
      if (!isNoteAddress(src)) return;
      if (name === 'img' && !isShown(src)) clean += linkHtml(src, '[图片]');
      else if (name === 'img') clean += pictureHtml(src, /(?:^|[\s;])width:\s*([\d.]+)%/i.exec(style)?.[1] ?? '100');
      if (name === 'video') clean += videoHtml(src);
    },
    ontext(text) {
      if (!open.at(-1)?.isHidden) clean += escapeHtml(text);
    },
    onclosetag() {
      clean += open.pop()?.end ?? '';
    },
  });
  parser.end(html ?? '');
  return clean;
}

export const isEmptyBody = (content?: string) => ['<div><br></div>', '<div></div>', ''].includes(content ?? '');

export const picturesIn = (html?: string) => {
  const urls: string[] = [];
  new Parser({ onopentag: (name, { src }) => name === 'img' && src && urls.push(src) }).end(cleanNote(html));
  return urls;
};

/** The note in one line of plain text. */
export function summaryOf(html?: string) {
  let summary = '';
  new Parser({
    onopentag(name) {
      if (name === 'img') summary += '[图片]';
    },
    ontext(text) {
      summary += text;
    },
  }).end(cleanNote(html).replace(/<\/(div|p|li|h\d)>|<br>/g, '$& '));
  return summary.replace(/\s+/g, ' ').trim();
}

/** Sets each two neighbouring pictures side by side. */
const removeTags = (html: string) =>
  html.replace(/<img[^>]*>\s*<img[^>]*>/g, '<div style="display: flex;flex-direction: row">$&</div>');

export const shareHtml = (title?: string, content?: string) =>
  removeTags(`<h2>${escapeHtml(title || untitled)}</h2>${cleanNote(content)}`);
