import { answer } from '@platform/answer';
import { type ReactNode, useEffect } from 'react';
import { Text } from 'react-native';
import { get } from '@/core/request/endpoint';
import { screens } from '@/shell/routes';
import { Load } from '@/ui/page/Load';
import { useRecord } from '@/ui/page/useRecord';
import { faultsOf, faultsWithNulls } from './faults';

const unanswered = get('api/v1/nowhere');

function Asking() {
  useEffect(() => void unanswered().catch(() => undefined), []);
  return null;
}

function Late() {
  useEffect(() => void setTimeout(() => console.error('too late'), 800), []);
  return null;
}

test.each<[string, () => ReactNode, RegExp]>([
  ['throws', () => JSON.parse('{'), /error boundary/],
  ['logs an error a while later', Late, /too late/],
  ['keeps spinning', () => <Load />, /still loading/],
  ['shows what is no number', () => <Text>{Number.NaN}元</Text>, /NaN元/],
  ['asks what the platform does not answer', Asking, /no answer at \/api\/v1\/nowhere/],
])('a screen that %s is found out', async (_, screen, fault) => {
  screens.Faulty = { screen };
  expect(await faultsOf('Faulty', {})).toContainEqual(expect.stringMatching(fault));
});

const nested = get<object, { shop?: { tags: string[] } }>('api/v1/test/nested');
answer(nested, () => ({ shop: { tags: ['箱包'] } }));

function Trusting() {
  return <Text>{useRecord({ ask: () => nested() }).data?.shop?.tags.join()}</Text>;
}

test('a screen that trusts a list deep inside an answer is found out', async () => {
  screens.Faulty = { screen: Trusting };
  expect(await faultsWithNulls('Faulty', {})).toContainEqual(expect.stringMatching(/depth 2: An error boundary/));
});
