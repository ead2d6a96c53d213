/*
 * Drives the confirmation screen against the test platform and checks that a disturbed answer
 * never leads to a second order or payment. Each road lists the requests that paying takes, and
 * each request meets each fault once, which gives 6 steps times 4 faults, or 24 cases.
 * `beforeEach` wraps `fetch` so that `sent` records the path of every request, and the platform's
 * world shows which orders and cards result. Two further tests cover the screen that follows a
 * payment.
 */
import { type Next, next } from '@platform/answer';
import { identOrders } from '@platform/identify/records';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { Endpoint } from '@/core/request/endpoint';
import { ToastBox } from '@/core/toast';
import { submitPriceEstimateOrder } from '@/features/estimates/api';
import { signInSample } from '@/features/login/signInSample';
import { submitAuthenticationData } from '../api';
import { createRealIdentityOrder, payForPriceEstimateOrder, payForRealIdentityOrder, submitAuthenOrder } from './api';
import type { IdentificationConfirmParams } from './types';

const brand = { id: 101, name: 'CORVELLE/珂薇尔', logo: '', category_id: 1 };

/** An order by photos, as the photo screen hands it over. */
async function imageOrder(): Promise<IdentificationConfirmParams> {
  await signInSample('owner');
  const reply = await submitAuthenticationData({
    appraisal_classify_id: 10010,
    service_id: 1,
    photos: '[]',
    form_token: 'form-1',
  });
  return { data: reply?.data, brand };
}

/**
 * One way through the checkout: how the params come about, the requests in the order they are
 * sent, and the screen it ends on. The last step is the one that pays.
 */
interface Road {
  open: () => Promise<IdentificationConfirmParams>;
  /** What is chosen before paying. */
  way?: string;
  steps: Pick<Endpoint, 'path'>[];
  end: string;
}

const roads: Record<string, Road> = {
  'photos, by card': { open: imageOrder, steps: [submitAuthenOrder], end: 'IdentificationResultView' },
  'photos, by WeChat Pay': {
    open: imageOrder,
    way: '在线支付',
    steps: [submitAuthenOrder],
    end: 'IdentificationResultView',
  },
  'the item itself, by Alipay': {
    open: async () => ({ type: 2, brand }),
    way: '支付宝支付',
    steps: [createRealIdentityOrder, payForRealIdentityOrder],
    end: 'IdentificationPayDoneView',
  },
  'a price estimate': {
    open: async () => ({ type: 4, brand, submitparam: { category_id: 1, form_token: 'form-2' } }),
    steps: [submitPriceEstimateOrder, payForPriceEstimateOrder],
    end: 'PriceEstimateResultView',
  },
};

const wait = 9000;
const faults: Record<string, () => Next> = {
  'comes late': () => ({ after: new Promise((resolve) => setTimeout(resolve, wait)) }),
  'is lost': () => 'lost',
  'never arrived': () => 'unreachable',
  'is a refusal': () => ({ code: 50000, message: '服务器繁忙' }),
};

/**
 * Crosses roads, steps and faults; the path stands for the step because it also goes into the
 * test's title.
 */
const cases = Object.entries(roads).flatMap(([road, { steps }]) =>
  steps.flatMap((step) => Object.keys(faults).map((fault) => [road, step.path, fault] as const)),
);

let sent: string[] = [];
const connection = globalThis.fetch;

beforeEach(() => {
  jest.useFakeTimers();
  sent = [];
  // The path is noted before the request goes out, so a request that gets no answer counts as
  // well.
  globalThis.fetch = (input, init) => {
    sent.push(new URL(String(input)).pathname.slice(1));
    return connection(input, init);
  };
});
afterEach(() => {
  globalThis.fetch = connection;
});

/** Several taps before anything is drawn again, each after the last one's handler has returned. */
const tapWildly = (button: ReturnType<typeof screen.getByText>) =>
  act(async () => {
    for (let tap = 0; tap < 3; tap += 1) {
      button.props.onClick({});
      // Awaiting `undefined` lets pending promise callbacks run without moving the fake clock, so
      // a tap can get past a lock that is released too early.
      for (let turn = 0; turn < 5; turn += 1) await undefined;
    }
  });
const press = async (name: string) => tapWildly(await screen.findByRole('button', { name }));

/**
 * Adds up all four kinds of card, so that a payment shows whichever kind it was taken from.
 */
const cardsOf = () => {
  const [purse] = currentWorld().purses;
  return purse ? purse.ident_card_num + purse.all_card_num + purse.listing_card_num + purse.valuation_card_num : 0;
};

test.each(cases)('%s: the answer of %s %s, and nothing is made or paid twice', async (name, path, fault) => {
  const { open, way, steps, end } = roads[name] as Road;
  const isLate = fault === 'comes late';
  const cards = cardsOf();
  await renderScreen('IdentificationConfirmView', await open());
  const choose = async () => {
    await screen.findByText('支付方式');
    if (way) await fireEvent.press(screen.getByText(way));
    await fireEvent.press(screen.getByRole('checkbox'));
  };
  await choose();

  // Set only now, when the screen has loaded and the choices are made, so the fault meets the
  // payment.
  next({ method: 'post', path }, (faults[fault] as () => Next)());
  await press('去支付');
  // Without an answer nobody knows whether the payment went through: the order tells.
  const isOpen = ['is lost', 'never arrived'].includes(fault) && path === steps.at(-1)?.path;
  // A lost answer means that the server did its part, so a card has already paid. With a wallet
  // the user has yet to confirm, so that order is still unpaid.
  const isPaid = isOpen && fault === 'is lost' && !way;
  await press(isLate ? '支付中...' : isOpen ? '查看订单' : '去支付');
  if (isLate) await act(() => jest.advanceTimersByTimeAsync(wait));
  // The order is open but unpaid: its own page leads back to a fresh confirmation, where the
  // choices have to be made again. Without a wallet, a further question has to be confirmed before
  // it is charged again.
  if (isOpen && !isPaid) {
    await fireEvent.press(await screen.findByRole('button', { name: '去付款' }));
    await choose();
    await press('去支付');
    if (!way) await press('已查看，继续');
  }
  if (way) await press('确认支付');
  if (isPaid) await screen.findByText(/^待(鉴定|估价)$/);
  else await waitFor(() => expect(shownScreen()?.name).toBe(end));

  expect(identOrders(currentWorld()).map(({ state }) => state)).toEqual(['paid']);
  // Only the roads without `way` spend a card, and exactly one, however often the button was
  // tapped.
  expect(cards - cardsOf()).toBe(way ? 0 : 1);
  for (const step of steps) {
    // The disturbed step is sent twice if it has to be repeated, and otherwise once. For the item,
    // a refusal while creating gives two creations and one payment; a late answer gives one of
    // each.
    expect(sent.filter((one) => one === step.path)).toHaveLength(step.path === path && !isLate && !isPaid ? 2 : 1);
  }
});

test('an owner without a receiving account is led from the result to the settings, which ask for the real name', async () => {
  await renderScreen('IdentificationPayDoneView', { type: 2, order_id: 1, payed: true });
  Object.assign(currentWorld().shops.find(({ id }) => id === 101) ?? {}, { is_open_account: 0 });
  // `press` taps three times here too, so the way to the settings also has to withstand repeated
  // taps.
  await press('将物品录入店铺库存');
  await press('去绑定');
  await waitFor(() => expect(shownScreen()?.name).toBe('Setting'));
});

test('who has no shop yet books the item in without being told so', async () => {
  await renderScreen('IdentificationPayDoneView', { type: 2, order_id: 1, payed: true }, { as: 'student' });
  await press('将物品录入店铺库存');
  await waitFor(() => expect(shownScreen()?.name).toBe('PutInGoods'));
  expect(ToastBox.toast).toBeUndefined();
});
