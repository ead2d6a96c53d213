/*
 * Turns one entry of the home's configuration into a titled row of cards. The entry's `type`
 * selects a `Kind`, which says how to ask, how to reshape the rows, what to draw and where "more"
 * leads; `Cards` does the rest alike for all kinds. It draws `startList` until the first answer,
 * then the rows, a failure with a retry, or nothing.
 */
import dayjs from 'dayjs';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { loadDataBase } from '@/core/constants';
import { skipPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import type { Page, Paging, Reply } from '@/core/request/endpoint';
import { usePager } from '@/ui/list/usePager';
import { LoadFailure } from '@/ui/page/LoadFailure';
import { getFreeGoldSearch, getNewContentList, getOrvaneList, getZhikuSearch } from '../api';
import { quietly } from '../components/lists';
import { useOpen } from '../components/useOpen';
import type { BusinessConfig, OrvaneArticle, Placeholder } from '../types';
import { type CardItem, DaysFree, ExampleCard, FreeCard, LessonCard } from './cards';
import { Section } from './Section';

export const startList = loadDataBase.slice(0, 6);

interface Kind {
  ask: (paging: Paging) => Promise<Reply<Page<CardItem>>>;
  /** Makes the cards of the server's rows. */
  read?: (rows: CardItem[]) => CardItem[];
  draw: (dataList: (CardItem | Placeholder)[], open: ReturnType<typeof useOpen>) => ReactNode;
  more: [route: RouteName, params?: object];
}

const kinds: Record<string, Kind> = {
  days: {
    // Leaves the paging aside: the same first 20 rows are asked for each time.
    ask: () => getFreeGoldSearch({ page: 1, per_page: 20 }),
    read: (rows) => {
      const free = rows.filter(({ is_part_watch_free }) => is_part_watch_free);
      // Moves the start along with the day of the month: with 5 free rows, the 12th gives 12 % 5 =
      // 2 and shows the third to the fifth, the 10th shows all. With none, the remainder is NaN,
      // which `slice` takes as 0, so the list stays empty.
      return free.slice(dayjs().date() % free.length);
    },
    draw: (dataList, { jump }) => <DaysFree dataList={dataList} jump={jump} />,
    more: ['TwoLuxurySearch'],
  },
  truth: {
    ask: (paging) => getNewContentList({ ...paging, type: 4, search_type: 0 }),
    draw: (dataList, { jump }) => <LessonCard dataList={dataList} jump={jump} />,
    more: ['SxyCourse', { id: 1 }],
  },
  example: {
    ask: (paging) => getNewContentList({ ...paging, subject_type: 2, search_type: 0 }),
    draw: (dataList, { jump }) => <ExampleCard dataList={dataList} jump={jump} />,
    more: ['SxyCourse', { id: 2 }],
  },
  gold: {
    ask: getZhikuSearch,
    draw: (dataList, { openArticle }) => <ExampleCard type="gold" dataList={dataList} jump={openArticle} />,
    more: ['OrvaneMoreView'],
  },
  free: {
    ask: (paging) => getOrvaneList({ ...paging, is_enjoy_vip: 0 }),
    // Adds the photo and the subtitle under the names that the cards' rows use, keeping the
    // article's own fields.
    read: (rows: OrvaneArticle[]) => rows.map((row) => ({ ...row, main_photo: row.image, sub_title: row.detail })),
    draw: (dataList, { openArticle }) => <FreeCard dataList={dataList} jump={openArticle} />,
    more: ['FreeDirection'],
  },
};

/** A row of cards that the server has put on the home; it asks for its list whenever the configuration has come. */
export function CardSection({ config, newLoading }: { config: BusinessConfig; newLoading: boolean }) {
  // Asks for an own key, since a type such as 'constructor' would otherwise find an inherited
  // member. A type that isn't listed, or none, draws nothing.
  const kind = Object.hasOwn(kinds, config.type ?? '') ? kinds[config.type ?? ''] : undefined;
  return kind ? <Cards kind={kind} title={config.name ?? ''} newLoading={newLoading} /> : null;
}

function Cards({ kind, title, newLoading }: { kind: Kind; title: string; newLoading: boolean }) {
  const open = useOpen();
  const list = usePager<CardItem>({ ...quietly, ask: kind.ask, perPage: 6, end: 'once', manual: true });
  // An effect event calls the pager of the latest render without being a dependency, so the effect
  // runs on `newLoading` alone.
  const getList = useEffectEvent(() => list.reload());
  useEffect(() => {
    if (!newLoading) getList();
  }, [newLoading]);

  const rows = kind.read?.(list.rows) ?? list.rows;
  // Judged after `read`, so a section also goes away when its filter leaves no row. A failure
  // keeps it, to offer the retry.
  if (list.answered && !list.hasFailed && rows.length === 0) return null;
  return (
    <Section title={title} moreAction={() => skipPage(open.page, ...kind.more)}>
      {list.hasFailed && rows.length === 0 ? (
        <LoadFailure isSmall text={list.reason} onRetry={() => list.reload()} />
      ) : (
        kind.draw(list.answered ? rows : startList, open)
      )}
    </Section>
  );
}
