/*
 * Takes pictures of the widgets screen in a phone-sized Chromium, one page for each name given.
 * The first argument chooses the mode: `all` saves a PNG per name, `sheet` puts the shots into one
 * grid. Both go through openPage and share the browser launched at load, which a script that
 * imports openPage has to close itself.
 */
import { chromium } from 'playwright-core';
const bundle='/.uilook/entry.bundle?platform=web&dev=true&hot=false&lazy=true&transform.routerRoot=app&transform.reactCompiler=true&unstable_transformProfile=hermes-stable';
const browser = await chromium.launch({ executablePath: '/usr/bin/chromium', args: ['--no-sandbox'] });
export async function openPage(open, opts={}) {
  const ctx = await browser.newContext({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 1.5, hasTouch: true, ...opts });
  const page = await ctx.newPage();
  page.on('pageerror', e => console.log('PAGEERROR', open, e.message.slice(0,400)));
  page.on('console', m => { if (['error','warning'].includes(m.type())) console.log(m.type(), open, m.text().slice(0,300)); });
  await page.route('**/ui*', r => r.fulfill({ contentType: 'text/html', body: `<!doctype html><html lang="zh-CN"><head><meta name="viewport" content="width=device-width, initial-scale=1"><style>html,body,#root{height:100%;margin:0}body{overflow:hidden}#root{display:flex}</style></head><body><div id="root"></div><script src="${bundle}"></script></body></html>` }));
  // The name is encoded because the star in the route pattern `ui*` stops at a slash.
  await page.goto('http://localhost:19171/ui?open=' + encodeURIComponent(open ?? ''));
  await page.getByText('组件 · 基础').waitFor({ timeout: 60000 });
  return page;
}
export { browser };
if (process.argv[2] === 'all') {
  const names = process.argv.slice(3);
  // The name `a-b` is saved as a_b.png, and an empty name as base.png.
  for (const n of names) { const p = await openPage(n); await p.waitForTimeout(700); await p.screenshot({ path: `/tmp/shots/${n.replace(/[^\w]/g,'_') || 'base'}.png` }); await p.context().close(); }
  await browser.close();
}
if (process.argv[2] === 'sheet') {
  const [out, ...names] = process.argv.slice(3);
  const shots = [];
  for (const n of names) { const p = await openPage(n); await p.waitForTimeout(700); shots.push((await p.screenshot()).toString('base64')); await p.context().close(); }
  // Four columns of 390 px and three gaps of 10 px take 1590 of the 1600 px; fullPage stretches
  // the low window to the height of the grid.
  const p = await browser.newPage({ viewport: { width: 4 * 400, height: 100 } });
  await p.setContent(`<body style="margin:0;background:red;display:grid;grid-template-columns:repeat(4,390px);gap:10px">${shots.map(s => `<img style="width:390px" src="data:image/png;base64,${s}">`).join('')}</body>`);
  await p.screenshot({ path: `/tmp/shots/${out}.png`, fullPage: true });
  await browser.close();
}
