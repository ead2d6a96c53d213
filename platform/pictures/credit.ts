/*
 * Draws certificates, a badge and numbered instructions, and finds the right one for an address.
 * The address is first exchanged for a short name if the examples list it, then looked up among
 * the fixed pictures, and last read as an honour with a title and an owner. Certificates share one
 * sheet of paper and instructions share one list, so a change there shows in all of them. Other
 * addresses give undefined.
 */
import { polished } from './materials';
import { box, ellipse, group, line, linear, path } from './paint';
import { words } from './signs';
import { svg } from './studio';

/**
 * Makes the text of a step run to the right from its x, behind the numbered circle.
 */
const start = 'text-anchor="start"';

/**
 * Both frames keep an equal distance from all four edges, 24 and 40, so a new size of paper needs
 * new boxes. The seal is painted after the content and covers whatever reaches it.
 */
const paper = (frame: string, ...content: string[]) =>
  svg(
    [
      path(box(0, 0, 877, 620), linear('0 #fdfbf6, 1 #f1ead9')),
      line(box(24, 24, 829, 572, 6), frame, 6),
      line(box(40, 40, 797, 540, 4), frame, 1.5),
      ...content,
      group(
        'translate(720 486)',
        path(ellipse(0, 0, 52), polished('gold', 40)),
        line('M-22 2L-5 18L25 -17', '#fff', 9),
      ),
    ].join(''),
    877,
    620,
  );

const certificate = (heading: string, name: string, text: string) =>
  paper(
    '#b99655',
    words(heading, 438, 170, 64, '#8a2b26', 16),
    words(name, 438, 290, 46, '#2b2620', 6),
    words(text, 438, 370, 34, '#5b5245', 4),
    words('Quor商学院', 438, 500, 26, '#9c7a3d', 2),
  );

/**
 * The height isn't worked out from the lines, so it has to be passed to match: three rows end at
 * 492, four at 616.
 */
const steps = (title: string, lines: string[], height: number) =>
  svg(
    path(box(0, 0, 646, height), linear('0 #eaf5ff, 1 #f8fbff')) +
      words(title, 323, 92, 36, '#111a34', 2) +
      lines
        .map((text, index) => {
          const y = 144 + index * 124;
          return (
            path(box(36, y, 574, 100, 16), '#fff') +
            path(ellipse(88, y + 50, 24), '#028bfe') +
            words(String(index + 1), 88, y + 60, 28, '#fff') +
            words(text, 134, y + 60, 27, '#41485d', 0, start)
          );
        })
        .join(''),
    646,
    height,
  );

/**
 * Functions, so that a picture is only drawn when it is asked for.
 */
const pictures: Record<string, () => string> = {
  diploma: () => certificate('结业证书', '学号 PL2032018', '修完全部课程，成绩合格，准予结业'),
  'student-card': () => certificate('学员证', '学号 PL2032018', '箱包鉴定班 第32期'),
  'template-new': () => paper('#b99655', words('荣誉证书', 438, 340, 110, '#8a2b26', 16)),
  'template-old': () => paper('#2b3c5c', words('荣誉证书', 438, 340, 110, '#2b3c5c', 16)),
  // The ribbon runs down to 190 and the card starts at 170, painted later, so the card hides the
  // ribbon's end.
  badge: () =>
    svg(
      path(box(0, 0, 800, 800), '#e8eaee') +
        path(box(370, 0, 60, 190), '#0274f0') +
        path(box(190, 170, 420, 560, 28), '#fff') +
        words('Quor商学院', 400, 280, 42, '#0274f0', 2) +
        path(ellipse(400, 420, 86), '#d7dce5') +
        words('学员', 400, 590, 52, '#111a34', 8) +
        words('腕表鉴定班 第36期', 400, 660, 30, '#858b9c'),
    ),
  'wechat-example': () =>
    steps(
      '在哪里查看微信号',
      ['打开微信，点击右下角「我」', '在昵称下方找到「微信号」', '原样填写，不要填写手机号'],
      540,
    ),
  'invite-1': () =>
    steps('如何获得邀请码', ['联系一位已认证的同行', '请对方发来同行邀请码', '完成实名认证后在此提交'], 526),
  'invite-2': () =>
    steps(
      '认证后您可以',
      ['查看同行货源与同行价', '按文字或图片找货、找店', '发布商品到贸易市场', '向同行展示信用名片'],
      662,
    ),
};

/** The examples in the forms, by their places on the real image host. */
const examples: Record<string, string | undefined> = {
  'vqo-bus/credit/icon_example_wx': 'wechat-example',
  'vqo-bus/credit/icon_example_student2': 'badge',
  'vqo-bus/credit/icon_example_student': 'diploma',
  'vqo-bus/credit/icon_student_iden': 'student-card',
  'vqo-img/code-invite-pic1': 'invite-1',
  'vqo-img/code-invite-pic2': 'invite-2',
};

/** Examples and certificates of the verifications; "honour-<title>-<name>" is made out to somebody. */
export function drawCredit(address: string) {
  // An address without an entry is used as the name itself, so "badge" works too.
  const name = examples[address] ?? address;
  if (Object.hasOwn(pictures, name)) return pictures[name]?.();
  // Drops the characters that would start a tag or an entity in the SVG. "honour-A-B" gives title
  // A and owner B; a third hyphen would cut off the rest, and missing parts are empty.
  const [kind, title = '', owner = ''] = name.replace(/[<>&]/g, '').split('-');
  return kind === 'honour' ? certificate('荣誉证书', owner, `荣获「${title}」称号`) : undefined;
}
