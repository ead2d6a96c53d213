import { ask } from './question';

/** The first script, whose name no other release has. */
const entry = /src="([^"]+\/index-[^"]+)"/;

let isAsking = false;

/** After a new release the server may have lost the parts that this window hasn't loaded yet. */
export async function leaveOldRelease() {
  const html = await fetch(location.href, { cache: 'no-store' })
    .then((answer) => (answer.ok ? answer.text() : ''))
    .catch(() => '');
  const [, newest] = entry.exec(html) ?? [];
  if (isAsking || !newest || document.querySelector(`script[src="${newest}"]`)) return;
  isAsking = true;
  const pressed = await ask({
    title: '应用已更新',
    message: '本页需重新加载，未提交的内容不会保存。',
    buttons: ['取消', '重新加载'],
    looks: ['plain', 'main'],
    cancel: 0,
  });
  isAsking = false;
  if (pressed === 1) location.reload();
}
