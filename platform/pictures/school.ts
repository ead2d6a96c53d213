/*
 * Draws the pictures of the business school from its own contents, so texts and images stay in
 * step. drawSchool splits a name into kind, id and place and passes the numbers to the drawer of
 * that kind, which finds the record and lays out background, picture and text. An id without a
 * record gives undefined, which the caller has to handle; gift is the exception, as it looks
 * nothing up.
 */
import { chunk } from 'es-toolkit';
import { articles } from '../school/articles';
import { contents, dictionary, shownOf, teachers } from '../school/contents';
import { drawGoods, frontOf, type Goods, viewsOf } from './goods';
import { box, darker, ellipse, group, lighter, linear, path, radial } from './paint';
import { drawPerson } from './people';
import { words } from './signs';
import { svg } from './studio';

const tones = ['#24405f', '#7c3140', '#2f4d45', '#54406b', '#8a6a45', '#37606b', '#2b2622'];
const gold = '#f2dfb6';

function ground(id: number, width: number, height: number) {
  // The id picks the tone, so a record keeps its colour: 701 % 7 = 1 gives #7c3140. It must be
  // whole and not negative.
  const tone = tones[id % tones.length] as string;
  return (
    path(box(0, 0, width, height), linear(`0 ${lighter(tone, 0.2)}, 1 ${darker(tone, 0.3)}`, -60)) +
    path(ellipse(width * 0.72, height / 2, height * 0.8), radial('0 #fff 0.3, 1 #fff 0'))
  );
}

/**
 * Moves the middle of the goods drawing, 400 400, to `x` `y`. At scale 0.48 an 800 square becomes
 * 384 wide, so at 550 it spans 358 to 742.
 */
const placed = (goods: Goods, x: number, y: number, scale: number) =>
  group(`translate(${x} ${y}) scale(${scale}) translate(-400 -400)`, frontOf(goods));

/** A whole picture inside another. */
const inset = (picture: string, x: number, y: number, width: number, height: number) =>
  picture.replace(
    /width="\d+" height="\d+"/,
    `x="${x}" y="${y}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice"`,
  );

/** Punctuation hangs at the end of its line. */
const paragraph = (text: string, length: number, x: number, y: number, size: number, colour: string) =>
  (text.match(new RegExp(`.{1,${length}}[，。；：、]?`, 'g')) ?? [])
    .map((line, place) => words(line, x, y + place * size * 1.75, size, colour, 0, ''))
    .join('');

const bold = 'font-weight="bold"';

/** Lists cut covers narrower: what matters keeps clear of the sides. */
export function drawCover(tone: number, topic: string, shown: Goods) {
  // Up to four signs stay on one line; longer topics are split in two with the longer half first,
  // so seven become 4 and 3. Spreading the text keeps signs made of two code units whole.
  const lines = chunk([...topic], topic.length > 4 ? Math.ceil(topic.length / 2) : 4);
  // The block stays centred around the same height: one line sits at 224, two at 186 and 262.
  const texts = lines.map((line, place) =>
    words(line.join(''), 140, 262 - lines.length * 38 + place * 76, 60, '#fff', 2, bold),
  );
  return svg(
    ground(tone, 800, 450) +
      placed(shown, 550, 220, 0.48) +
      texts.join('') +
      words('Quor商学院', 142, 340, 26, gold, 2, ''),
    800,
    450,
  );
}

const drawers: Record<string, (id: number, place: number) => string | undefined> = {
  cover(id) {
    // The topic is what stands before the full-width colon, or the whole name if there is none.
    const content = contents.find((one) => one.id === id);
    return content && drawCover(id, content.name.split('：')[0] ?? '', content.shown);
  },
  teacher(id) {
    const teacher = teachers.find((one) => one.id === id);
    if (!teacher) return;
    // Fifteen signs of size 24 from 50 end at 410, and a hanging mark at 434, clear of the
    // portrait at 480.
    const texts =
      words(teacher.name, 48, 100, 52, '#fff', 2, bold) +
      words(`${teacher.field}导师`, 50, 150, 26, gold, 1, '') +
      paragraph(teacher.about, 15, 50, 220, 24, '#fff');
    return svg(ground(id, 750, 340) + inset(drawPerson(teacher.face, 40 + id), 480, 56, 228, 228) + texts, 750, 340);
  },
  article(id) {
    const article = articles.find((one) => one.id === id);
    return article && drawGoods({ ...shownOf(article.look), scene: id % 5 }, 'front');
  },
  page(id, place) {
    const article = articles.find((one) => one.id === id);
    // Places count from 0, and the printed number is one higher. A missing place or a page without
    // heading or text ends in undefined.
    const [heading, text] = article?.pages[place] ?? [];
    if (!article || !heading || !text) return;
    const goods = { ...shownOf(article.look), scene: id % 5 };
    // The back looks too much like the front to follow it.
    const views = viewsOf(goods.shape).filter((view) => view !== 'back');
    // Pages go through the remaining views in turn and start again when there are more pages than
    // views.
    const picture = inset(drawGoods(goods, views[place % views.length] ?? 'front'), 40, 40, 670, 500);
    const texts =
      words(`0${place + 1}`, 40, 622, 40, '#b99655', 1, bold) +
      words(heading, 108, 620, 38, '#111a34', 1, bold) +
      paragraph(text, 22, 40, 694, 29, '#41485d');
    return svg(path(box(0, 0, 750, 900), '#fff') + picture + texts, 750, 900);
  },
  entry(id) {
    const entry = dictionary.find((one) => one.id === id);
    return entry && drawGoods(shownOf(entry.look), 'front');
  },
  // Id 1 has its own text; every other id gets the second one.
  gift: (id) =>
    svg(
      path(box(0, 0, 702, 80), linear('0 #ffe9c9, 1 #ffd29a', -90)) +
        words(
          id === 1 ? '学习有礼 · 学满三节，领取专家鉴定卡' : '学习有礼 · 提交作业，领线下课优惠券',
          28,
          50,
          26,
          '#7a4510',
          1,
          bold,
        ) +
        words('去领取 ›', 580, 49, 24, '#7a4510', 1, ''),
      702,
      80,
    ),
};

/** Covers, teachers and articles of the business school: `cover-701`, `page-1-0`. */
export function drawSchool(name: string) {
  // A name without a place gives NaN there, which matters just to page, the one drawer that reads
  // it. A missing id is NaN too and matches no record.
  const [kind = '', id, place] = name.split('-');
  return Object.hasOwn(drawers, kind) ? drawers[kind]?.(Number(id), Number(place)) : undefined;
}
