import { uniqBy } from 'es-toolkit/array/uniqBy';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import type { Page, Reply } from '@/core/request/endpoint';
import { isOk, refusalText } from '@/core/request/outcome';
import { holdTaps } from '@/host/holdTaps';
import { isComplete, newRows, pageAfter, type RowId } from './pages';

/** What the pager itself asks with; the request client takes `loading` out again. */
export interface PageParams {
  page: number;
  per_page: number;
  loading: boolean;
}

type Answer<T> = Pick<Page<T>, 'data'> & Partial<Page<T>>;

export interface PagerOptions<T, F extends object = object> {
  /** Asks for one page. Later pages use the function of their page 1, so that state set meanwhile changes nothing. */
  ask: (params: PageParams & Partial<F>) => Promise<Reply<Answer<T>>>;
  perPage?: number;
  /** When a list is complete; the first is the platform's rule, the others are those of single endpoints. */
  end?: keyof typeof isComplete;
  /** What happens after a failed page; "again" asks for it once more when the user next reaches the end. */
  failed?: 'again' | 'stop' | 'clear';
  /** After a failed first page the list goes on with the conditions of the rows that it still shows. */
  restores?: boolean;
  /** The fields that continue after a row, for lists whose `page` stays 1. */
  cursor?: (lastRow: T) => object;
  /** Which requests show the global spinner. */
  spinner?: { first?: boolean; reload?: boolean; pull?: boolean; next?: boolean };
  /**
   * Adds rows whose id is shown already. Otherwise they are left out: a new row on the server pushes the last one of a
   * page onto the next, where it comes again.
   */
  mayRepeat?: boolean;
  /** What names a row, where that isn't its `id`. */
  idOf?: (row: T) => RowId | undefined;
  /** Rows left out on the phone. */
  keep?: (row: T) => boolean;
  /** How near the end comes before the next page is asked, in heights of the list. */
  distance?: number;
}

export interface Reload<F extends object = object> {
  /** Conditions in the place of those of the last run; the later pages carry them too. */
  fields?: Partial<F>;
  perPage?: number;
  spinner?: boolean;
  /** Does the list go to its top? Without a spinner it stays. */
  toTop?: boolean;
}

/** Where the list stands, for the requests; a change draws nothing by itself. */
export interface PagerPlace {
  page: number;
  per_page: number;
  is_last_page: boolean;
  pagerLoading: boolean;
}

export interface Pager<T, F extends object = object> {
  rows: T[];
  /** All rows there are, as the last answer said; where it doesn't say, those that have come. */
  total: number;
  /** True from the first answer or failure on. */
  answered: boolean;
  /** A first page is on its way; the rows of before stay meanwhile. */
  loading: boolean;
  loadingMore: boolean;
  /** The first page was asked by pulling the list down. */
  pulling: boolean;
  atEnd: boolean;
  /** The last request brought nothing. */
  hasFailed: boolean;
  /** Why the server refused; nothing when it gave no reason, or no answer came. */
  reason?: string;
  /** Several pages in a row held nothing to show; the next ones are asked when the user wants them. */
  isResting: boolean;
  /** What the shown rows were asked with, which may no longer be the tab just tapped. */
  fields: Partial<F>;
  distance: number;
  /** Goes up each time the list has to go to its top. */
  tops: number;
  /** Goes up with each new list, which voids all marks, but not when the shown rows are brought up to date. */
  starts: number;
  place: PagerPlace;
  /** Starts again from page 1; settles when that page has come or failed. */
  reload(how?: Reload<F>): Promise<void>;
  /**
   * Brings the rows up to date: as many as there are, in one request with the same conditions, so that the list keeps
   * its place and the user's marks. A failure leaves the rows. A list that was never asked for isn't asked for now.
   */
  refresh(how?: Pick<Reload, 'spinner'>): Promise<void>;
  pull(): void;
  next(): void;
  /** The user wants the page that failed, also where scrolling doesn't ask for it again. */
  retry(): void;
  setRows(rows: T[] | ((rows: T[]) => T[]), total?: number): void;
  change(id: RowId, fields: Partial<T>): void;
  drop(id: RowId): void;
  /** The screen has closed: no further page is asked. */
  end(): void;
}

/** The requests from one first page to the next. What arrives for an older run is dropped. */
interface Run<T, F extends object> {
  ask?: PagerOptions<T, F>['ask'];
  fields: Partial<F>;
  /** Its first page brings the shown rows up to date, and isn't a new list. */
  isRefresh: boolean;
  /** What was done to rows while its first page is on its way, which may have been read before. */
  edits: ((rows: T[]) => T[])[];
  /** How many rows the list got with the last answer; its owner may have taken some out since that was asked for. */
  count: number;
  /** How many rows the server has, if it tells; never raised, so that a total of another kind does no harm. */
  total: number;
  /** How many rows have moved up to pages that had come before, as others have taken some out. */
  moved: number;
  /** The highest page that has come. */
  farthest: number;
  /** The answer to page 1. */
  first?: Answer<T>;
  /** The rows of the last page that had any. */
  came?: T[];
  isStopped?: boolean;
}

/**
 * So many pages without a row to show are asked one after the other, before the user has to want more. A picker that
 * leaves out the 100 goods of a full form gets past them.
 */
const mostDryPages = 10;

const atStart = { count: 0, total: Number.POSITIVE_INFINITY, moved: 0, farthest: 0 };
const settled = { answered: true, loading: false, loadingMore: false, pulling: false };

/**
 * The one engine under all paged lists. `read` gives the options as they are now, `changed` hears of every change, and
 * `whenDrawn` may hold back the first request of a run until the screen has drawn what the same tap has changed.
 */
export function createPager<T, F extends object = object>(
  read: () => PagerOptions<T, F>,
  changed: () => void,
  whenDrawn: (send: () => void) => void,
): Pager<T, F> {
  const place: PagerPlace = { page: 0, per_page: 10, is_last_page: false, pagerLoading: false };
  let run: Run<T, F> | undefined;
  let shownRun: { run: Run<T, F>; place: PagerPlace } | undefined;

  const idOf = (row: T) => read().idOf?.(row) ?? (row as { id?: RowId }).id;
  const isNamed = (row: T, id?: RowId) => id !== undefined && idOf(row) === id;

  function tell(changes: Partial<Pager<T, F>>) {
    Object.assign(pager, changes, { atEnd: place.is_last_page });
    changed();
  }

  async function answerTo(own: Run<T, F>, params: PageParams & Partial<F>) {
    try {
      const reply = await own.ask?.(params);
      if (!isOk(reply)) return { reason: refusalText(reply) };
      const data = reply.data ? (reply.data.data ?? []) : undefined;
      return Array.isArray(data) ? { page: { ...reply.data, data } } : {};
    } catch (error) {
      // The request client tells the user of refusals and lost answers. A `TypeError` is a fault in `ask` itself.
      if (__DEV__ && error instanceof TypeError) console.error(error);
      return { reason: refusalText(error) };
    }
  }

  function edit(change: (rows: T[]) => T[], total = pager.total) {
    if (place.page === 0) run?.edits.push(change);
    tell({ rows: change(pager.rows), total });
  }

  /** The first page with what was done meanwhile; a row that was put in by hand may be in it too. */
  function edited({ edits }: Run<T, F>, page: T[]) {
    if (edits.length === 0) return page;
    return uniqBy(
      edits.reduce((rows, change) => change(rows), page),
      (row) => idOf(row) ?? row,
    );
  }

  /** Notes how far the list has come with a page, before which its owner had taken out `gone` rows. */
  function advance(own: Run<T, F>, page: number, answer: Answer<T>, gone: number) {
    const { end = 'last', cursor } = read();
    own.first ??= answer;
    own.farthest = Math.max(own.farthest, page);
    if (answer.data.length > 0) own.came = answer.data;

    const expected = own.total - gone;
    own.total = Math.min(expected, answer.total ?? expected);
    const canMiss = page > 1 && !cursor && Number.isFinite(expected);
    own.moved = canMiss ? expected - own.total : 0;
    // The pages that have got other rows come again, and this one after them.
    place.page = own.moved > 0 ? page - 1 : page;
    const wasComplete = page === 1 && own.isRefresh && Boolean(shownRun?.place.is_last_page);
    const asked = { page, per_page: place.per_page };
    place.is_last_page = own.moved === 0 && isComplete[end](answer, asked, own.first, wasComplete);
  }

  /** Asks for the page that follows, and for further ones while they hold nothing to show. */
  async function load(own: Run<T, F>, loading: boolean, dryPages = 1): Promise<void> {
    const { keep, cursor, mayRepeat } = read();
    const isFirst = place.page === 0;
    const gone = isFirst || cursor ? 0 : own.count - pager.rows.length;
    const page = pageAfter(place, gone + own.moved);
    const { page: answer, reason } = await answerTo(own, {
      ...own.fields,
      ...(cursor && own.came && cursor(own.came.at(-1) as T)),
      page: cursor ? 1 : page,
      per_page: place.per_page,
      loading,
    });
    if (own !== run) return;
    if (!answer) return miss(own, reason);

    const isAgain = page <= own.farthest;
    // Endpoints without pages give the same rows for each, and some repeat their last page.
    const received = !isAgain && isEqual(own.came, answer.data) ? [] : answer.data;
    advance(own, page, { ...answer, data: received }, gone);

    const shown = isFirst ? [] : pager.rows;
    const added = mayRepeat && !isAgain ? received : newRows(received, shown, idOf, isAgain);
    const kept = keep ? added.filter(keep) : added;
    const rows = isFirst ? edited(own, kept) : kept;
    own.count += kept.length - gone;

    const isDry = rows.length === 0 && !place.is_last_page && (received.length > 0 || own.moved > 0);
    const goesOn = isDry && dryPages < mostDryPages;
    place.pagerLoading = goesOn;
    // An empty page leaves the very same list: a new one would make the screen ask for the next page again.
    const all = rows.length > 0 ? shown.concat(rows) : shown;
    tell({
      rows: all,
      total: answer.total ?? all.length,
      fields: own.fields,
      starts: pager.starts + Number(isFirst && !own.isRefresh),
      hasFailed: false,
      reason: undefined,
      isResting: isDry && !goesOn,
      ...(!goesOn && settled),
    });
    if (goesOn) return load(own, loading, dryPages + 1);
  }

  function miss(own: Run<T, F>, reason?: string) {
    const { failed, restores } = read();
    const isFirst = place.page === 0;
    own.isStopped = failed === 'stop';
    if (isFirst && shownRun && (restores || own.isRefresh)) {
      run = { ...shownRun.run };
      Object.assign(place, shownRun.place);
    } else if (failed === 'clear') {
      run = { ...atStart, ask: own.ask, fields: own.fields, isRefresh: false, edits: [] };
      place.page = 0;
      pager.rows = [];
    }
    place.pagerLoading = false;
    tell({ ...settled, hasFailed: true, reason: reason || undefined });
  }

  /** Asks for page 1 of a new run; the one before has ended with that. */
  function begin(how: Pick<Run<T, F>, 'ask' | 'fields' | 'isRefresh'>, spinner: boolean, perPage?: number) {
    if (run && place.page > 0) shownRun = { run, place: { ...place } };
    const own: Run<T, F> = { ...atStart, ...how, edits: [] };
    run = own;
    Object.assign(place, { page: 0, is_last_page: false, pagerLoading: true });
    return new Promise<void>((resolve) => {
      whenDrawn(() => {
        own.ask ??= read().ask;
        if (own === run) place.per_page = perPage ?? read().perPage ?? 10;
        resolve(own === run ? load(own, spinner) : undefined);
      });
    });
  }

  function start({ fields = run?.fields ?? {}, perPage, spinner = true, toTop }: Reload<F>, pulling = false) {
    const ended = begin({ fields, isRefresh: false }, spinner, perPage);
    tell({ loading: true, loadingMore: false, pulling, tops: pager.tops + Number(toTop ?? false) });
    return ended;
  }

  const pager: Pager<T, F> = {
    rows: [],
    total: 0,
    answered: false,
    loading: false,
    loadingMore: false,
    pulling: false,
    atEnd: false,
    hasFailed: false,
    isResting: false,
    fields: {},
    distance: read().distance ?? 0.3,
    tops: 0,
    starts: 0,
    place,

    reload(how = {}) {
      const { first, reload } = read().spinner ?? {};
      return start({ toTop: how.spinner !== false, ...how, spinner: how.spinner ?? (pager.answered ? reload : first) });
    },
    async refresh({ spinner = false } = {}) {
      if (!run) return;
      const { perPage = 10 } = read();
      const pages = Math.max(1, Math.ceil(pager.rows.length / perPage));
      // A refresh that overtakes an unanswered reload brings the new list itself.
      const isRefresh = run.isRefresh || place.page > 0;
      const { ask, fields } = run;
      const ended = begin({ ask, fields, isRefresh }, spinner, pages * perPage);
      changed();
      await ended;
    },
    pull() {
      start({ spinner: read().spinner?.pull ?? false }, true);
    },
    next() {
      if (!run || run.isStopped || place.pagerLoading || place.is_last_page) return;
      place.pagerLoading = true;
      tell(place.page === 0 ? { loading: true } : { loadingMore: true });
      load(run, read().spinner?.next ?? false);
    },
    retry() {
      if (run) run.isStopped = false;
      pager.next();
    },
    setRows(rows, total = pager.total) {
      if (typeof rows === 'function') edit(rows, total);
      else tell({ rows, total });
    },
    change(id, fields) {
      edit((rows) => rows.map((row) => (isNamed(row, id) ? { ...row, ...fields } : row)));
    },
    drop(id) {
      // The next row's buttons come up to the finger, and some of them ask nothing first.
      holdTaps();
      edit((rows) => rows.filter((row) => !isNamed(row, id)));
      if (!run || place.pagerLoading || pager.rows.length > 0) return;
      // At the end too, unless all are known to have come: others may have moved rows up by taking some out.
      if (place.is_last_page && run.total <= run.count) return;
      pager.refresh();
      tell({ loading: true });
    },
    end() {
      run = undefined;
    },
  };
  return pager;
}
