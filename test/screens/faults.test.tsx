/*
 * Checks the fault finder itself: small components, each broken in one way, are registered as the
 * screen `Faulty`, and the faults reported for them must include the matching one. The table goes
 * through `faultsOf`, the last test through `faultsWithNulls`, which repeats the opening for each
 * depth of nulls.
 */
import { answer, page } from '@platform/answer';
import { type ReactNode, useEffect } from 'react';
import { Text } from 'react-native';
import { get, type Page, type Paging } from '@/core/request/endpoint';
import { StorageUtil } from '@/core/storage';
import { screens } from '@/shell/routes';
import { usePager } from '@/ui/list/usePager';
import { Load } from '@/ui/page/Load';
import { useRecord } from '@/ui/page/useRecord';
import { faultsOf, faultsWithNulls } from './faults';

const unanswered = get('api/v1/nowhere');

/**
 * It swallows its own rejection, so the fault can only come from the watched request.
 */
function Asking() {
  useEffect(() => void unanswered().catch(() => undefined), []);
  return null;
}

/**
 * 800 ms lies within the 1000 ms that `settle` lets pass at least.
 */
function Late() {
  useEffect(() => void setTimeout(() => console.error('too late'), 800), []);
  return null;
}

const numbers = get<Paging, Page<{ id: number }>>('api/v1/test/numbers');
answer(numbers, (paging) =>
  page(
    [1, 2, 3, 4, 5].map((id) => ({ id })),
    paging,
  ),
);

/**
 * `page: 1` stands after the spread and overrides the page asked for, so rows 4 and 5 never come.
 */
function Forgetful() {
  usePager({ ask: (paging) => numbers({ ...paging, page: 1 }) });
  return null;
}

/**
 * Saves in the cleanup, thus only when the screen closes.
 */
function Parting() {
  useEffect(() => () => void StorageUtil.save('note', '未写完'), []);
  return null;
}

test.each<[string, () => ReactNode, RegExp]>([
  ['throws', () => JSON.parse('{'), /error boundary/],
  ['logs an error a while later', Late, /too late/],
  ['keeps spinning', () => <Load />, /still loading/],
  ['shows what is no number', () => <Text>{Number.NaN}元</Text>, /NaN元/],
  ['asks what the platform does not answer', Asking, /no answer at \/api\/v1\/nowhere/],
  ['gets no further than the first page', Forgetful, /In pages of 3, a list of 5 rows has 3/],
  ['keeps a note when its user logs out', Parting, /A logout leaves "note"/],
])('a screen that %s is found out', async (_, screen, fault) => {
  screens.Faulty = { screen };
  expect(await faultsOf('Faulty', {}, undefined, true)).toContainEqual(expect.stringMatching(fault));
});

const nested = get<object, { shop?: { tags: string[] } }>('api/v1/test/nested');
answer(nested, () => ({ shop: { tags: ['箱包'] } }));

/**
 * The `?.` survives a missing `shop` at depth 1, but `tags.join()` throws once `tags` is gone at
 * depth 2.
 */
function Trusting() {
  return <Text>{useRecord({ ask: () => nested() }).data?.shop?.tags.join()}</Text>;
}

test('a screen that trusts a list deep inside an answer is found out', async () => {
  screens.Faulty = { screen: Trusting };
  expect(await faultsWithNulls('Faulty', {})).toContainEqual(expect.stringMatching(/depth 2: An error boundary/));
});
