/*
 * Drives the pager with in-memory servers and checks which requests it sends, which rows it shows
 * and which flags it sets. Most tests build a server with `serve` or `serveBare`, start with
 * `reload`, go on with `reachEnd`, and change the server's rows between requests as other users
 * would. The server's rows and the pager's rows are separate, so a test that deletes a row has to
 * tell both. Requests leave in the same tick as the call that causes them, while answers need an
 * awaited promise or `settle`.
 */
import type { Page, Reply } from '@/core/request/endpoint';
import { createPager, type PageParams, type PagerOptions } from './pager';

/**
 * The servers here send rows without `name`, so a name in the list proves that a local change has
 * survived.
 */
interface Row {
  id: number;
  name?: string;
}

type Options = Omit<PagerOptions<Row, { status: number }>, 'ask'>;

/** A pager without a screen: one record whose values change in place, `onChange` after each change. */
const makePager = <T, F extends object = object>(options: PagerOptions<T, F>, onChange: () => void = () => {}) =>
  createPager(
    () => options,
    onChange,
    (send) => send(),
  );

/** A server with `count` rows; `fail` names the requests, from 1, that it refuses. */
function serve(count: number, options: Options = {}, fail: number[] = []) {
  // Filled before the refusal check, so refused requests are recorded too.
  const asked: Record<string, unknown>[] = [];
  // Held in an object because tests assign a new array to `server.rows`, and `ask` has to read the
  // current one at each request.
  const server = { rows: Array.from({ length: count }, (_, index): Row => ({ id: index + 1 })), fail };
  const ask = async ({ page, per_page, ...more }: PageParams): Promise<Reply<Page<Row>>> => {
    asked.push({ page, per_page, ...more });
    // The request is already in `asked`, so its length is the number of this request, counted from
    // 1.
    if (server.fail.includes(asked.length)) throw 'busy';
    // With `after: 3` the row is found at index 2, so the rest starts at index 3, which is id 4.
    // An id that is gone gives -1 + 1 = 0 and starts from the top.
    const after = 'after' in more ? server.rows.findIndex((row) => row.id === more.after) + 1 : 0;
    const rest = server.rows.slice(after);
    const data = rest.slice((page - 1) * per_page, page * per_page);
    const last_page = Math.ceil(server.rows.length / per_page);
    return { code: 0, data: { data, current_page: page, last_page, total: server.rows.length } };
  };
  // The options are spread last, so a test can replace the page size of 3.
  const pager = makePager<Row, { status: number }>({ ask, perPage: 3, ...options });
  return {
    pager,
    asked,
    server,
    pages: () => asked.map((one) => one.page),
    // Read anew at each call, because the pager puts a new array in `rows` when they change.
    ids: () => pager.rows.map((row) => row.id),
  };
}

/** Reaches the end of the list `times` times, each time after the last answer. */
async function reachEnd(pager: { next: () => void }, times = 1) {
  // The pager ignores `next` while a page is on its way, so calls without a wait between them
  // would count as one. Calls beyond the end are harmless and show that no request follows.
  for (let time = 0; time < times; time++) {
    pager.next();
    await settle();
  }
}

/**
 * Immediates run after the queued promise callbacks, and the answers here use no timers, so one
 * wait covers even a chain of several pages.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));

test('page 1 replaces the rows, later pages are added, and after the last one nothing is asked', async () => {
  const { pager, asked, ids } = serve(5);
  const loaded = pager.reload();
  expect(pager).toMatchObject({ loading: true, answered: false, rows: [] });
  await loaded;
  expect(pager).toMatchObject({ loading: false, answered: true, total: 5, atEnd: false });
  // Five rows fill two pages, so the second and third of these calls must send nothing.
  await reachEnd(pager, 3);
  expect(ids()).toEqual([1, 2, 3, 4, 5]);
  expect(pager.atEnd).toBe(true);
  // This page size holds for one run only: the pull that follows asks for 3 again, the size in the
  // options.
  await pager.reload({ perPage: 2 });
  pager.pull();
  expect(pager).toMatchObject({ pulling: true, atEnd: false });
  await settle();
  expect(ids()).toEqual([1, 2, 3]);
  expect(asked).toEqual([
    { page: 1, per_page: 3, loading: true },
    { page: 2, per_page: 3, loading: false },
    { page: 1, per_page: 2, loading: true },
    { page: 1, per_page: 3, loading: false },
  ]);
});

// Six rows fill two pages exactly, so "empty" and "short" need a third, empty page to find the
// end, while five rows leave a short page 2. With "never" the reload and the four calls each send
// a request.
test.each<[NonNullable<Options['end']>, rows: number, pages: number[], atEnd: boolean]>([
  ['last', 6, [1, 2], true],
  ['last', 0, [1], true],
  ['first', 6, [1, 2], true],
  ['empty', 6, [1, 2, 3], true],
  ['short', 6, [1, 2, 3], true],
  ['short', 5, [1, 2], true],
  ['never', 3, [1, 2, 3, 4, 5], false],
  ['once', 6, [1], true],
])('end "%s" with %i rows asks for the pages %j', async (end, count, expected, atEnd) => {
  const { pager, pages } = serve(count, { end });
  await pager.reload();
  await reachEnd(pager, 4);
  expect(pages()).toEqual(expected);
  expect(pager.atEnd).toBe(atEnd);
});

// A reload and three calls give four chances to ask. "again" repeats the page that failed, "stop"
// uses none of the chances left, and "clear" empties the list and restarts at page 1, so after a
// refusal of request 2 only pages 1 and 2 fit in.
test.each<[NonNullable<Options['failed']>, refused: number, pages: number[], ids: number[]]>([
  ['again', 2, [1, 2, 2, 3], [1, 2, 3, 4, 5, 6, 7]],
  ['again', 1, [1, 1, 2, 3], [1, 2, 3, 4, 5, 6, 7]],
  ['stop', 2, [1, 2], [1, 2, 3]],
  ['stop', 1, [1], []],
  ['clear', 2, [1, 2, 1, 2], [1, 2, 3, 4, 5, 6]],
])('failed "%s" at request %i asks for the pages %j', async (failed, refused, expected, shown) => {
  const { pager, pages, ids } = serve(7, { failed }, [refused]);
  await pager.reload();
  await reachEnd(pager, 3);
  expect(pages()).toEqual(expected);
  expect(ids()).toEqual(shown);
  expect(pager).toMatchObject({ loading: false, loadingMore: false, answered: true });
});

// The refusal carries a row, which must not get into the list. The others have no rows to read,
// and the list must tell that from an empty page, which would replace the rows.
test.each<[string, () => Promise<unknown>]>([
  ['a refusal', async () => ({ code: 13001, message: '', data: { data: [{ id: 9 }] } })],
  ['no value', async () => undefined],
  ['an answer without rows', async () => ({ code: 0, data: null })],
  ['a lost connection', () => Promise.reject(new Error('offline'))],
])('%s ends the request and keeps the rows', async (_, answer) => {
  const { pager } = serve(4);
  await pager.reload();
  const rows = pager.rows;
  const broken = makePager<Row>({ ask: answer as PagerOptions<Row>['ask'] });
  // Rows given as an array need no run, so this pager has something to keep before its first
  // request.
  broken.setRows(rows);
  await broken.reload();
  expect(broken).toMatchObject({ rows, loading: false, answered: true, hasFailed: true });
});

test('an answer to a request of an older run is dropped, whatever the order', async () => {
  // Holds the resolver of each request in the order sent, so that the test can answer them in any
  // order.
  const waiting: ((rows: number[]) => void)[] = [];
  const pager = makePager<Row>({
    ask: () =>
      new Promise((resolve) => {
        waiting.push((ids) => resolve({ code: 0, data: { data: ids.map((id) => ({ id })), last_page: 9 } }));
      }),
  });
  const answer = async (request: number, ...ids: number[]) => {
    waiting[request]?.(ids);
    await settle();
  };
  pager.reload();
  await answer(0, 1);
  pager.next();
  pager.next();
  pager.reload();
  pager.next();
  // Request 0 is the first page, 1 the next page and 2 the reload. The second `next` and the one
  // after the reload are ignored, as a request is already on its way.
  expect(waiting).toHaveLength(3);
  await answer(1, 2);
  expect(pager).toMatchObject({ rows: [{ id: 1 }], loading: true, loadingMore: false });
  pager.reload();
  await answer(3, 4);
  // Request 2 belongs to a run that the last reload replaced, so its row 3 must not overwrite row
  // 4, which came earlier.
  await answer(2, 3);
  expect(pager).toMatchObject({ rows: [{ id: 4 }], loading: false });
});

test('later pages and a pull repeat the conditions of page 1, until a reload brings others', async () => {
  const { pager, asked } = serve(9, { spinner: { first: false, next: true } });
  await pager.reload({ fields: { status: 2 }, perPage: 4 });
  const loaded = pager.reload({ fields: { status: 0 } });
  // The fields describe the rows on show, so they change with the answer and not with the call.
  expect(pager.fields).toEqual({ status: 2 });
  await loaded;
  expect(pager.fields).toEqual({ status: 0 });
  await reachEnd(pager);
  pager.pull();
  await settle();
  // Given fields replace the old ones as a whole: an empty object drops `status`, whereas leaving
  // `fields` out would keep it.
  await pager.reload({ fields: {}, spinner: false });
  expect(asked).toEqual([
    { page: 1, per_page: 4, status: 2, loading: false },
    { page: 1, per_page: 3, status: 0, loading: true },
    { page: 2, per_page: 3, status: 0, loading: true },
    { page: 1, per_page: 3, status: 0, loading: false },
    { page: 1, per_page: 3, loading: false },
  ]);
});

test('a cursor continues after the last row received while the page stays 1', async () => {
  // The filter drops row 3, the last of the first page. The cursor must still continue after 3,
  // the last row received; after row 2, the last one shown, the server would send row 3 again.
  const { pager, asked, ids } = serve(7, { cursor: (row) => ({ after: row.id }), keep: (row) => row.id !== 3 });
  await pager.reload();
  await reachEnd(pager, 4);
  expect(asked.map(({ page, after }) => [page, after])).toEqual([
    [1, undefined],
    [1, 3],
    [1, 6],
  ]);
  expect(ids()).toEqual([1, 2, 4, 5, 6, 7]);
});

test('a page that leaves no row is followed by the next at once, and the empty view waits', async () => {
  const seen: boolean[] = [];
  const { pager, pages, ids } = serve(9, {
    keep: (row) => {
      // Runs while a page is being filtered. True here would mean that the list already counts as
      // answered and idle between two dry pages, so that an empty view could flash up.
      seen.push(pager.answered && !pager.loading);
      return row.id > 6;
    },
  });
  await pager.reload();
  expect(pages()).toEqual([1, 2, 3]);
  expect(ids()).toEqual([7, 8, 9]);
  expect(seen).not.toContain(true);
});

test('after ten pages without a row to show the list rests until the user wants more; once closed it asks nothing', async () => {
  const { pager, pages, ids } = serve(60, { keep: (row) => row.id > 39 });
  await pager.reload();
  expect(pages()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(pager).toMatchObject({ rows: [], answered: true, loading: false, isResting: true, atEnd: false });
  // Ten pages covered ids 1 to 30. Pages 11 to 13 are dry too, and page 14 brings 40 to 42, so a
  // single call runs through four requests.
  await reachEnd(pager);
  expect(ids()).toEqual([40, 41, 42]);
  expect(pager).toMatchObject({ loadingMore: false, isResting: false });

  const closed = serve(60, { keep: () => false });
  closed.pager.reload();
  // Request 1 is already out; its answer is dropped because the run is gone. Otherwise the filter,
  // which keeps nothing, would make the pager go on to page 2.
  closed.pager.end();
  await settle();
  expect(closed.pages()).toEqual([1]);
});

test('rows are changed and dropped by id, and those that move up on the server are not skipped', async () => {
  const { pager, server, ids } = serve(10);
  await pager.reload();
  await reachEnd(pager);
  pager.change(2, { name: '新' });
  expect(pager.rows[1]).toEqual({ id: 2, name: '新' });
  // Six rows had come and two are left, so four are gone. The server now holds 2, 6, 7, 8, 9, 10,
  // and page 3 would be empty: the pager has to go back to page 1 for row 7, then take page 2.
  for (const id of [1, 3, 4, 5]) {
    server.rows = server.rows.filter((row) => row.id !== id);
    pager.drop(id);
  }
  expect(ids()).toEqual([2, 6]);
  await reachEnd(pager, 2);
  expect(ids()).toEqual([2, 6, 7, 8, 9, 10]);
  // Row 2 came again with page 1, without a name; the row already shown wins.
  expect(pager.rows[0]?.name).toBe('新');
});

test.each([
  [{}, [1, 2, 3, 4, 5]],
  [{ mayRepeat: true }, [1, 2, 3, 3, 4, 5]],
])(
  'with %j, what is posted meanwhile pushes a row onto the next page, and the list shows %j',
  async (options, shown) => {
    const { pager, server, ids } = serve(5, options);
    await pager.reload();
    // The server's order is now 9, 1, 2, 3, 4, 5, so page 2 holds 3, 4, 5 and row 3 comes a second
    // time. Row 9 would need a new first page to appear.
    server.rows.unshift({ id: 9 });
    await reachEnd(pager, 2);
    expect(ids()).toEqual(shown);
  },
);

test('what was done to a row stays when a page comes that was read before it', async () => {
  const { pager, server } = serve(3, { perPage: 9 });
  await pager.reload();
  server.rows.push({ id: 4 });
  pager.pull();
  pager.change(1, { name: 'new' });
  pager.drop(2);
  // Only a function can be replayed on the page on its way; an array would be lost when that page
  // comes. The replay gives 4, 1, 4, as the server sends row 4 too, and the first of the two
  // stays.
  pager.setRows((rows) => [{ id: 4 }, ...rows.filter((row) => row.id !== 3)]);
  await settle();
  expect(pager.rows).toEqual([{ id: 4 }, { id: 1, name: 'new' }]);
  server.rows.pop();
  // Edits belong to one run, so a reload shows the rows as the server has them.
  await pager.reload();
  expect(pager.rows).toEqual([{ id: 1 }, { id: 2 }, { id: 3 }]);
});

test.each([
  ['the first page', 'pull'],
  ['a next page', 'next'],
] as const)('a row taken out while %s is on its way hides none of those that move up', async (_, ask) => {
  const { pager, server, ids } = serve(8);
  await pager.reload();
  pager[ask]();
  // The answer was read before this and still holds row 2, or counts as if it were there. The
  // pager must count the row as received and then gone, or row 4 or 7, which moves up a page,
  // would be skipped.
  pager.drop(2);
  server.rows = server.rows.filter((row) => row.id !== 2);
  await settle();
  await reachEnd(pager, 3);
  expect(ids()).toEqual([1, 3, 4, 5, 6, 7, 8]);
});

test.each<[string, pagesBefore: number, taken: number[], Options?]>([
  ['the first page', 1, [1, 2]],
  ['the last page', 2, [4, 5, 6, 7]],
  ['any page', 2, [2, 5, 8]],
  ['a list that may repeat', 3, [2], { mayRepeat: true }],
])('rows that move up when others take some out of %s come once', async (_, pagesBefore, taken, options = {}) => {
  const { pager, server, ids, pages } = serve(11, options);
  await pager.reload();
  await reachEnd(pager, pagesBefore - 1);
  // The pager isn't told; it can notice only that the total falls. With 1 and 2 taken, page 2
  // brings 6, 7, 8 and the total drops from 11 to 9, so page 1 is asked again for 4 and 5.
  server.rows = server.rows.filter(({ id }) => !taken.includes(id));
  await reachEnd(pager, 8);
  // Rows that moved up arrive late, and rows taken by others may still be shown, so neither the
  // order nor an exact match is checked.
  expect(ids()).toEqual(expect.arrayContaining(server.rows.map(({ id }) => id)));
  expect(new Set(ids()).size).toBe(ids().length);
  expect(pager.atEnd).toBe(true);
  // The reload and at least eight calls could send nine requests or more; fewer shows that going
  // back over pages comes to an end.
  expect(pages().length).toBeLessThan(9);
});

test('a last page that is sent for ever ends the list', async () => {
  const ask = jest.fn(async () => ({ code: 0, data: { data: [{ id: 1 }], last_page: 1 } }));
  const pager = makePager<Row>({ ask, end: 'never' });
  await pager.reload();
  await reachEnd(pager, 3);
  expect(pager.rows).toEqual([{ id: 1 }]);
  // A page equal to the one before counts as empty, and an empty page isn't followed by another at
  // once. So there is one request for the reload and one for each of the three calls.
  expect(ask).toHaveBeenCalledTimes(4);
});

describe('a refresh', () => {
  test('asks for the shown rows at once, and only a reload starts a new list', async () => {
    const { pager, asked, server, ids } = serve(9);
    await pager.refresh();
    expect(asked).toEqual([]);
    await pager.reload({ fields: { status: 2 } });
    await reachEnd(pager);
    const { starts, tops } = pager;
    // Two rows go and one comes, leaving 10, 3, 4 and so on up to 9. Six rows are shown, so the
    // refresh asks for one page of 6.
    server.rows.splice(0, 2, { id: 10 });
    const renewed = pager.refresh();
    expect(pager).toMatchObject({ loading: false, atEnd: false });
    expect(ids()).toHaveLength(6);
    await renewed;
    expect(ids()).toEqual([10, 3, 4, 5, 6, 7]);
    expect(asked.at(-1)).toEqual({ page: 1, per_page: 6, status: 2, loading: false });
    expect(pager).toMatchObject({ starts, tops });

    // Rows taken out are topped up from page 1, which starts nothing either.
    for (const id of ids().slice(1)) pager.drop(id);
    server.rows = server.rows.filter(({ id }) => id > 7);
    // Five of the six rows are gone, so page 1 is asked again, but as a later page of the same
    // run, which leaves `starts` alone.
    await reachEnd(pager);
    expect(asked.at(-1)).toMatchObject({ page: 1 });
    expect(pager).toMatchObject({ starts, rows: [{ id: 10 }, { id: 8 }, { id: 9 }] });
    await pager.reload();
    expect(pager.starts).toBe(starts + 1);
  });

  test.each(['again', 'clear', 'stop'] as const)(
    'that fails leaves the list as it was, with "%s" too',
    async (failed) => {
      // Request 3 is the refresh. Its failure brings back the run and place from before, so the
      // next request is for page 3. That comes before "clear" could empty the list, and "stop"
      // marks only the run that failed.
      const { pager, pages, ids } = serve(7, { failed }, [3]);
      await pager.reload();
      await reachEnd(pager);
      await pager.refresh();
      expect(ids()).toEqual([1, 2, 3, 4, 5, 6]);
      await reachEnd(pager);
      expect(ids()).toEqual([1, 2, 3, 4, 5, 6, 7]);
      expect(pages()).toEqual([1, 2, 1, 3]);
    },
  );

  test('of a complete list leaves it so, unless there is more', async () => {
    const { pager, server } = serve(4, { end: 'empty' });
    await pager.reload();
    await reachEnd(pager, 2);
    // One page of 6 brings all four rows. By the rule "empty" a page with rows isn't the end, so
    // the pager has to pass on that the list was complete before.
    await pager.refresh();
    expect(pager).toMatchObject({ rows: { length: 4 }, atEnd: true });
    // Seven rows now exist and the refresh still asks for 6, so one is left to come.
    server.rows.unshift({ id: 5 }, { id: 6 }, { id: 7 });
    await pager.refresh();
    expect(pager).toMatchObject({ rows: { length: 6 }, atEnd: false });
  });

  test('in the place of an unanswered reload brings the new list', async () => {
    const { pager, asked } = serve(3);
    await pager.reload();
    const { starts } = pager;
    pager.reload({ fields: { status: 1 } });
    // The reload hasn't brought a page yet, so the refresh takes over its conditions and counts as
    // the new list. `starts` goes up once, as the reload's own answer is dropped.
    await pager.refresh();
    expect(pager).toMatchObject({ starts: starts + 1, loading: false });
    expect(asked.at(-1)).toMatchObject({ status: 1 });
  });
});

test.each([null, undefined])('a page whose rows are %s is an empty page', async (data) => {
  const pages = [[{ id: 1 }], data];
  const pager = makePager<Row>({
    ask: async () => ({ code: 0, data: { data: pages.shift() as Row[], last_page: 1 } }),
  });
  for (const rows of [[{ id: 1 }], []]) {
    pager.reload();
    await settle();
    expect(pager.rows).toEqual(rows);
  }
});

describe('an endpoint that tells less', () => {
  type User = { userid: string };
  const usersOf = (count: number) => Array.from({ length: count }, (_, index) => ({ userid: `u${index}` }));
  /** Rows without an `id`, and of the paging fields only `told`. */
  function serveBare(users: User[], told: object = {}, options: Omit<PagerOptions<User>, 'ask'> = {}) {
    // `told` is spread last, so it can replace even `data`; every page then holds the same rows.
    // `users` is read at each request, so tests change the server by splicing that array.
    const ask = jest.fn(async ({ page, per_page }: PageParams) => ({
      code: 0,
      data: { data: users.slice((page - 1) * per_page, page * per_page), ...told },
    }));
    return { ask, pager: makePager<User>({ ask, perPage: 3, ...options }) };
  }

  // Without a total, 7 rows end with a short third page, but 6 rows need an empty third one. A
  // total of 6 saves that request.
  test.each([
    [2, {}, 'last', 1],
    [7, {}, 'last', 3],
    [3, {}, 'named', 1],
    [3, {}, 'first', 1],
    [6, {}, 'last', 3],
    [6, { total: 6 }, 'last', 2],
  ] as const)('%i rows with %j and the end "%s" all come, in %i requests', async (count, told, end, requests) => {
    const { ask, pager } = serveBare(usersOf(count), told, { end });
    await pager.reload();
    await reachEnd(pager, 4);
    expect(pager).toMatchObject({ rows: usersOf(count), total: count, atEnd: true });
    expect(ask).toHaveBeenCalledTimes(requests);
  });

  test('a list that was emptied at its end brings what others have moved up meanwhile', async () => {
    const users = usersOf(8);
    const { pager } = serveBare(users, {}, { idOf: ({ userid }) => userid });
    await pager.reload();
    // Rows u2 to u7 remain, so page 2 brings u5, u6, u7 and skips u3 and u4. No total is told, so
    // the pager can't notice.
    users.splice(0, 2);
    await reachEnd(pager, 2);
    expect(pager).toMatchObject({ atEnd: true, rows: { length: 6 } });
    // Empties the server and puts back only u3 and u4, the two rows that were skipped.
    const moved = users.splice(0, 6).slice(1, 3);
    users.push(...moved);
    // Each drop makes a new array, so the loop still runs over the old one. The last drop empties
    // the list and asks at once, even at the end, because without a total more rows may exist.
    for (const { userid } of pager.rows) pager.drop(userid);
    expect(pager).toMatchObject({ rows: [], loading: true });
    await settle();
    expect(pager).toMatchObject({ rows: moved, loading: false, atEnd: true });
  });

  test('one that knows no pages shows its rows once', async () => {
    const { pager } = serveBare([], { data: usersOf(4) });
    await pager.reload();
    await reachEnd(pager, 2);
    expect(pager).toMatchObject({ rows: usersOf(4), atEnd: true });
  });

  test('a row is taken out by what names it, and takes no others with it', async () => {
    const users = usersOf(5);
    const { pager } = serveBare(users, {}, { idOf: ({ userid }) => userid });
    await pager.reload();
    users.splice(1, 1);
    pager.drop('u1');
    // An undefined id must match no row, or it would take out those that have no name either.
    pager.drop(undefined as never);
    expect(pager.rows).toEqual(users.slice(0, 2));
    // With u1 gone, u3 has moved up to page 1, so the first call asks for that page again and the
    // second brings u4.
    await reachEnd(pager, 2);
    expect(pager.rows).toEqual(users);
  });
});
