/*
 * Keeps what a user leaves behind: followed styles, price checks, search words and survey answers.
 * The lists are shared by all users of a world, so reads and removals go by the session's user id.
 * Marks hold only a style's id, and the style is looked up when a list is served.
 */
import { remove } from 'es-toolkit';
import {
  careItem,
  clearCheckPriceRecord,
  creatFeedBack,
  getCareItem,
  getCheckPriceRecord,
  getSearchRecord,
} from '@/features/prices/api';
import { answer, page } from '../answer';
import { nowText } from '../clock';
import { nextId } from '../records';
import { follows, keywords, priceChecks, styleOf, surveys } from './records';

for (const [endpoint, marks] of [
  [getCareItem, follows],
  [getCheckPriceRecord, priceChecks],
] as const) {
  answer(endpoint, (paging, { world, session }) => {
    const own = marks(world).filter(({ user_id }) => user_id === session.userId);
    return page(
      own.map(({ id, item_id, created_at }) => ({ id, created_at, platform_item: styleOf(world, item_id) })),
      paging,
    );
  });
}

answer(careItem, ({ item_id }, { world, session: { userId } }) => {
  const all = follows(world);
  // Built before anything is removed, so an unknown style is refused with the list untouched.
  const follow = { id: nextId(all), user_id: userId, item_id: styleOf(world, item_id).id, created_at: nowText() };
  const ended = remove(all, (one) => one.user_id === userId && one.item_id === follow.item_id);
  // The call is a toggle: if a follow was just removed, this was an unfollow and nothing is added.
  if (ended.length === 0) all.unshift(follow);
  return {};
});

answer(clearCheckPriceRecord, (_, { world, session }) => {
  remove(priceChecks(world), ({ user_id }) => user_id === session.userId);
  return {};
});

answer(getSearchRecord, (_, { world, session }) => keywords(world).get(session.userId) ?? []);

answer(creatFeedBack, (survey, { world, session }) => {
  surveys(world).push({ ...survey, user_id: session.userId });
  return {};
});
