import { useEffect, useState } from 'react';
import { on } from '../emitter';
import { ToastBox } from '../toast';
import { SessionStore } from './session';

type Tags = string | readonly string[];
/** Yes or no for one tag, a record of them for a list. */
type Answer<T extends Tags> = T extends readonly string[] ? Record<T[number], boolean> : boolean;

async function rights(): Promise<(tag: string) => boolean> {
  if (await SessionStore.isBossAdmin()) return () => true;
  const tags = new Set((await SessionStore.getStaffPermission())?.map((item) => item.front_end_tag));
  if ((await SessionStore.getStaffInfo())?.is_chat) tags.add('is_chat');
  return (tag) => tags.has(tag === 'is_show_cost' ? 'goods_cost_price' : tag);
}

/** May the signed-in account do this? The owner and administrators may do everything. */
export async function hasPermisson<const T extends Tags>(tags: T): Promise<Answer<T>> {
  const has = await rights();
  const answer = typeof tags === 'string' ? has(tags) : Object.fromEntries(tags.map((tag) => [tag, has(tag)]));
  return answer as Answer<T>;
}

export const noPermissionToast = (text = '暂无此功能权限，请联系管理员开通权限') => ToastBox.show(text);

/** The same for a component, asked when it mounts and when the rights change; until the answer is there, nothing is allowed. */
export function usePermission<const T extends Tags>(tags: T): [Partial<Answer<T>>] {
  const [asked] = useState(tags);
  const [answer, setAnswer] = useState((typeof tags === 'string' ? false : {}) as Partial<Answer<T>>);
  useEffect(() => {
    const ask = () => hasPermisson(asked).then(setAnswer);
    ask();
    return on('rightsChange', ask);
  }, [asked]);
  return [answer];
}
