import { drawCode } from '../h5/poster';
import { box, line, path } from './paint';
import { words } from './signs';
import { svg } from './studio';

const label = (mark: string, height: number) =>
  svg(
    path(box(0, 0, 710, height), '#f3ece2') +
      path(box(90, 70, 530, height - 140, 16), '#fff') +
      words('ZEPHRINE', 355, 140, 34, '#41485d', 8) +
      line(box(255, height / 2 - 26, 200, 76, 10), '#028bfe', 4) +
      words(mark, 355, height / 2 + 28, 44, '#111a34', 2),
    710,
    height,
  );

const steps = [
  '先选择商品的品类',
  '按示意图拍摄商品',
  '选择商品的成色',
  '选择商品的品牌',
  '勾选随附的配件',
  '写下说明后提交估价',
];

const drawings: Record<string, () => string> = {
  'specialist-1': () => drawCode('https://work.weixin.example/velquor-recycle-1'),
  'specialist-2': () => drawCode('https://work.weixin.example/velquor-recycle-2'),
  reviewer: () => drawCode('https://work.weixin.example/velquor-bidding'),
  'size-1': () => label('MINI', 404),
  'size-2': () => label('MINI', 468),
  'color-1': () => label('0S', 404),
  'color-2': () => label('0S', 440),
  'shoe-frame': () => svg(line('M110 280Q220 360 330 300Q440 420 660 460Q710 480 700 540H100Z', '#fff', 6)),
  ...Object.fromEntries(
    steps.map((text, index) => [
      `guide-${index + 1}`,
      () =>
        svg(
          path(box(0, 0, 750, 1624), '#111a34') +
            words(`第 ${index + 1} 步`, 375, 380, 36, '#7cc0ff') +
            words(text, 375, 470, 52, '#fff'),
          750,
          1624,
        ),
    ]),
  ),
};

/** The contact codes, guides and examples of estimates and bids. */
export const drawEstimate = (name: string) => (Object.hasOwn(drawings, name) ? drawings[name]?.() : undefined);
