import { type Block, readHtml } from './readHtml';

/** Blocks in short: texts with their links, pictures with their width. */
const brief = (block: Block): unknown => {
  if (block.kind === 'row') return block.blocks.map(brief);
  if (block.kind === 'picture') return `[${block.src} ${block.width}]`;
  const text = block.runs.map((run) => (run.href ? `${run.text}→${run.href}` : run.text)).join('|');
  return block.marker ? `${block.marker} ${text}` : text;
};

test.each([
  ['<h2>标题</h2><p>第一段<br>第二行</p>\n  <p>a &amp; b&nbsp;c</p>', ['标题', '第一段\n第二行', 'a & b\u00a0c']],
  ['<p>很 <b>重要</b> 的\n   话</p>', ['很 |重要| 的 话']],
  ['<div>一</div><div><br></div><div>二<br></div>', ['一', '', '二']],
  ['<ul><li>包<ol><li>扣<li>链</ol></li><li>表</li></ul>', ['• 包', '1. 扣', '2. 链', '• 表']],
  ['<table><tr><td>成色</td><td>99新</td></tr><tr><td>附件</td></tr></table>', ['成色 99新', '附件']],
  [
    '<div style="display: flex;flex-direction: row"><img src="https://a.cn/1.jpg" style="width:48%"><img src="//a.cn/2.jpg"></div>尾',
    [['[https://a.cn/1.jpg 48%]', '[https://a.cn/2.jpg 100%]'], '尾'],
  ],
  ['<a href="https://a.cn/x">看这里</a>', ['看这里→https://a.cn/x']],
  // Broken
  ['<p>没有<b>结尾', ['没有|结尾']],
  ['价格 < 100 且 > 50 </div></p>好', ['价格 < 100 且 > 50', '好']],
  ['', []],
  // Hostile
  ['<script>alert(1)</script><style>p{}</style>字', ['字']],
  ['<iframe src="https://a.cn"><p>框</p></iframe><object><p>物</p></object><svg><p>图</p></svg>字', ['字']],
  ['<form><input value="密码"><button>提交</button>说明</form>', ['说明']],
  ['<a href="javascript:alert(1)">一</a><a href=" intent://x">二</a><a href="Mine">三</a>', ['一二三']],
  ['<img src="javascript:alert(1)"><img src="file:///etc/passwd"><img src=x onerror=alert(1)>字', ['字']],
  ['&lt;script&gt;alert(1)&lt;/script&gt;', ['<script>alert(1)</script>']],
])('%s', (html, blocks) => expect(readHtml(html).map(brief)).toEqual(blocks));

test('a text may break off anywhere', () => {
  const html =
    '<h2>标题<b class="a">粗</b></h2><ul><li>包<img src="https://a.cn/1.jpg"><br/></li></ul><!-- x --><p id=a>&amp;';
  for (let end = 0; end < html.length; end++) expect(() => readHtml(html.slice(0, end))).not.toThrow();
  expect(readHtml('<h2>标题<b class="')).toEqual(readHtml('<h2>标题</h2>'));
});

test('no depth breaks it', () => {
  expect(readHtml(`${'<div><b><ul><li>'.repeat(20000)}底`).map(brief)).toEqual(['• 底']);
});
