import { Parser } from 'htmlparser2';
import { isWebAddress } from '@/core/links/hosts';

/** A piece of text in one look: the tags around it, from outside to inside. */
export interface Run {
  text: string;
  tags: string[];
  href?: string;
}

export type Block =
  | { kind: 'text'; runs: Run[]; tags: string[]; marker?: string; depth: number }
  | { kind: 'picture'; src: string; width: `${number}%` }
  /** Side by side. */
  | { kind: 'row'; blocks: Block[] };

const setOf = (names: string) => new Set(names.split(' '));

export const blockTags = setOf(
  'address article aside blockquote body center dd div dl dt figcaption figure footer form h1 h2 h3 h4 h5 h6 header hr html li main nav ol p pre section table tbody tfoot thead tr ul',
);
const inlineTags = setOf('b code del em font i ins s small span strike strong u');
/** What runs, loads or asks for something, and what no page shows. */
const hiddenTags = setOf(
  'applet audio button canvas embed frame frameset head iframe input math noscript object script select style svg template textarea title video',
);

/** What an open tag gives to all inside it. */
interface Place {
  tags: string[];
  href?: string;
  isHidden?: boolean;
  list?: { isNumbered: boolean; count: number; depth: number };
  row?: Block[];
}

/**
 * Reads HTML of any origin into texts, pictures and rows; nothing else comes out of it. Works tag by tag without
 * nesting calls, so that no text, however deep, can break it.
 */
export function readHtml(html: string): Block[] {
  const blocks: Block[] = [];
  const places: Place[] = [{ tags: [] }];
  const place = () => places.at(-1) as Place;
  let runs: Run[] = [];
  let marker: string | undefined;

  const add = (text: string) => {
    const { tags, href, isHidden } = place();
    const last = runs.at(-1);
    const isAtStart = /(^|[ \n])$/.test(last?.text ?? '');
    const shown = isAtStart ? text.replace(/^ +/, '') : text;
    if (isHidden || !shown) return;
    if (last?.tags === tags && last.href === href) last.text += shown;
    else runs.push({ text: shown, tags, href });
  };

  const endBlock = () => {
    const last = runs.at(-1);
    if (!last) return;
    // A break at the end of a block opens no line of its own.
    last.text = last.text.replace(/ $|\n$/, '');
    const { tags, list, row = blocks } = place();
    const own = tags.filter((tag) => blockTags.has(tag));
    row.push({ kind: 'text', runs: runs.filter((run) => run.text), tags: own, marker, depth: list?.depth ?? 0 });
    runs = [];
    marker = undefined;
  };

  // A tag in which the text breaks off is never opened, but the parser closes it.
  let isInTag = false;

  const parser = new Parser({
    onopentagname() {
      isInTag = true;
    },
    onopentag(name, attributes) {
      isInTag = false;
      const outer = place();
      const isHidden = outer.isHidden || hiddenTags.has(name);
      const isBlock = blockTags.has(name);
      if (isBlock) endBlock();
      if (name === 'br') add('\n');

      const next: Place = { ...outer, isHidden };
      if (name === 'a') next.href = isWebAddress(attributes.href ?? '') ? attributes.href : undefined;
      const hasLook = isBlock || inlineTags.has(name) || (name === 'a' && next.href);
      if (hasLook && !outer.tags.includes(name)) next.tags = [...outer.tags, name];
      if (name === 'ul' || name === 'ol') {
        next.list = { isNumbered: name === 'ol', count: 0, depth: Math.min((outer.list?.depth ?? 0) + 1, 5) };
      }
      if (name === 'li' && next.list) {
        next.list.count += 1;
        marker = next.list.isNumbered ? `${next.list.count}.` : '•';
      }
      if (isBlock && !isHidden && !outer.row && /flex-direction:\s*row/i.test(attributes.style ?? '')) {
        next.row = [];
        blocks.push({ kind: 'row', blocks: next.row });
      }
      if (name === 'img' && !isHidden) {
        endBlock();
        const src = (attributes.src ?? '').replace(/^\/\//, 'https://');
        const [, width = 100] = /(?:^|[\s;])width:\s*([\d.]+)%/i.exec(attributes.style ?? '') ?? [];
        if (isWebAddress(src)) (outer.row ?? blocks).push({ kind: 'picture', src, width: `${Number(width)}%` });
      }
      places.push(next);
    },
    ontext: (text) => add(text.replace(/[ \t\r\n\f]+/g, ' ')),
    onclosetag(name) {
      if (isInTag) {
        isInTag = false;
        return;
      }
      if (name === 'td' || name === 'th') add(' ');
      if (blockTags.has(name)) endBlock();
      places.pop();
    },
  });
  parser.end(html);
  endBlock();
  return blocks;
}
