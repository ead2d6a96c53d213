import { type Next, next } from '@platform/answer';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { Endpoint, Method } from '@/core/request/endpoint';
import { isSpinning } from '@/core/request/spinner';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { keptMarks } from '@/host/marks';
import { expectNews } from './anew';
import { leaveApp } from './render';
import { pause } from './user';

type Name = string | RegExp;
type Counts = Record<string, number>;

interface SendingAction {
  name: string;
  /** Opens the screen and fills it in. */
  open: () => Promise<unknown>;
  /** The buttons of one try; the last one sends. A function does something else on the way, such as typing. */
  taps: [...(Name | (() => Promise<unknown>))[], Name];
  /** The request that must take effect once. */
  endpoint: { method: Method; path: string };
  /** Records, pieces and balances on the platform. */
  count: () => Counts;
  /** What one success adds to them; counts that aren't named stay. */
  change: Counts;
  /** How the user learns of the success: a text, or anything else that can be seen. */
  done: Name | (() => boolean);
  /** What the user reads after a refusal, where that isn't the server's reason. */
  refused?: Name;
  /** A repeat does no harm (cancelling, deleting, setting a state) or is refused, so nothing is asked before one. */
  isHarmless?: boolean;
  /** Makes or pays an order through a checkout, which has its own way with an unknown outcome. */
  isCheckout?: boolean;
  /** How many orders are paid, for a checkout whose late first try may leave an unpaid one behind. */
  paid?: () => number;
  /** Changes what is filled in; for every form that stays on screen after its tap. */
  edit?: () => Promise<unknown>;
  /** Ends where a new opening shows something else: on a question, or on the tab or the search that the user has chosen. */
  isOwnView?: boolean;
  /** How a colleague's request differs from this one, in as little as the app can tell. Without it: in nothing. */
  like?: object | ((sent: never) => object);
  /** Why a new try after a lost answer can't be told from a new wish; that try is then left out. */
  repeatsAfterLoss?: string;
}

const find = (name: Name) => [...screen.queryAllByLabelText(name), ...screen.queryAllByText(name)].at(-1);
const notice = /本次提交可能已经生效/;
const advice = /请先到(.+)查看，以免(.+)/;
const question = /\d 的(提交可能已生效|支付可能已成功)|不包含之后的修改/;

/**
 * What is sent, by the place to look at after a lost answer. The doubt is kept under that place, so in one place a
 * sending would be called a repeat of another. Only edits may share theirs, as one may be booked over the other.
 */
const sentAt = new Map<string, string>();

type Detour = (deliver: () => Promise<Response>, body: string) => Promise<Response>;

const cut = () => Promise.reject(new TypeError('Network request failed'));

/** Counts the requests to an endpoint. It can keep their answers back, lead the next one astray, and cut all others. */
function watch({ method, path }: SendingAction['endpoint']) {
  const { fetch } = globalThis;
  let held: Promise<void> | undefined;
  const line = {
    sent: 0,
    detour: undefined as Detour | undefined,
    isCut: false,
    release() {},
    hold() {
      held = new Promise((resolve) => {
        line.release = resolve;
      });
    },
    end() {
      line.release();
      globalThis.fetch = fetch;
    },
  };
  globalThis.fetch = (async (input: string, init?: RequestInit) => {
    const isWatched = init?.method === method.toUpperCase() && new URL(input).pathname.endsWith(path);
    if (!isWatched) return line.isCut ? cut() : fetch(input, init);
    line.sent += 1;
    const { detour } = line;
    line.detour = undefined;
    if (detour) return detour(() => fetch(input, init), String(init.body));
    const response = await fetch(input, init);
    await held;
    return response;
  }) as typeof fetch;
  return line;
}

function begin({ taps, endpoint, count, change, done }: SendingAction) {
  const before = count();
  const once = { ...before };
  for (const [name, amount] of Object.entries(change)) once[name] = (before[name] ?? Number.NaN) + amount;
  if (Object.values(change).every((amount) => amount === 0)) throw new Error('A success has to change some count.');
  const line = watch(endpoint);
  const isDone = () => (typeof done === 'function' ? done() : Boolean(find(done)));

  async function tap(name: Name, times = 1) {
    const button = await waitFor(() => find(name) ?? screen.getByText(name));
    resetTapClock();
    // Nothing is drawn between the taps.
    await act(async () => {
      for (let made = 0; made < times; made += 1) await fireEvent.press(button);
    });
    await pause();
  }

  async function send(times = 1) {
    for (const step of taps.slice(0, -1)) await (typeof step === 'function' ? step() : tap(step));
    await tap(taps.at(-1) as Name, times);
    await waitFor(() => expect({ requests: line.sent }).not.toEqual({ requests: 0 }));
  }

  function checkPlace() {
    const [, place, risk] = advice.exec(screen.queryAllByText(notice)[0]?.children.join('') ?? '') ?? [];
    if (!place) return;
    const sent = risk === '互相覆盖' ? 'edits' : endpoint.path;
    expect({ place, sent: sentAt.get(place) ?? sent }).toEqual({ place, sent });
    sentAt.set(place, sent);
  }

  return {
    line,
    isDone,
    tap,
    checkPlace,
    async readNotice() {
      await waitFor(() => screen.getByText('提交结果未知'));
      screen.getByText(notice);
      checkPlace();
      await tap('我知道了');
    },
    /** Answers the question before a repeat, if it is asked. */
    async answer(button: '取消' | '未查看，继续提交' | RegExp) {
      await waitFor(() => expect({ spinner: isSpinning() }).toEqual({ spinner: false }));
      if (find(question)) await tap(button);
    },
    send,
    /** Sends, and the gateway gives up while the server is still at work. The function that comes back ends that work. */
    async timeOut() {
      let book: () => Promise<unknown> = cut;
      line.detour = async (deliver) => {
        book = deliver;
        return new Response('', { status: 504 });
      };
      await send();
      return () => act(book);
    },
    /** Another try, from the last button that is still there and as far as the screen lets the user. */
    async insist() {
      if (find('提交结果未知')) await tap('我知道了');
      const shown = taps.findLast((step) => typeof step !== 'function' && find(step));
      // A question's button may have the name of the one that opens it.
      const from = shown ? taps.indexOf(shown) : -1;
      for (const step of from < 0 ? [] : taps.slice(from)) {
        if (typeof step === 'function') await step();
        else if (find(step)) await tap(step);
        else return;
      }
    },
    expectNothing: () => expect({ ...count(), toldSuccess: isDone() }).toEqual({ ...before, toldSuccess: false }),
    expectOnce: () => expect(count()).toEqual(once),
    expectAtMostOnce: () => expect([before, once]).toContainEqual(count()),
    expectSuccess: () =>
      waitFor(() => expect({ ...count(), toldSuccess: isDone() }).toEqual({ ...once, toldSuccess: true })),
    expectNoSpinner: () => waitFor(() => expect({ spinner: isSpinning() }).toEqual({ spinner: false })),
  };
}

type Trial = (run: ReturnType<typeof begin>, action: SendingAction) => Promise<void>;

const isTold = () => Boolean(ToastBox.toast ?? find(notice));

const reason = '平台暂时无法办理';

const failing =
  (how: Next): Trial =>
  async (run, { endpoint, refused = reason }) => {
    next(endpoint, how);
    await run.send();
    await waitFor(() =>
      how === 'unreachable' ? expect({ told: isTold() }).toEqual({ told: true }) : screen.getAllByText(refused),
    );
    await run.expectNoSpinner();
    run.expectNothing();
    await run.insist();
    if (how === 'unreachable') await run.answer(/^已查看，继续/);
    await run.expectSuccess();
  };

const trials: Record<string, Trial> = {
  async 'a double tap sends once, and what is open shows it'(run, { isOwnView }) {
    await run.send(2);
    await run.expectSuccess();
    expect({ requests: run.line.sent }).toEqual({ requests: 1 });
    if (!isOwnView) await expectNews();
  },
  async 'a late answer is waited for, whatever is tapped meanwhile'(run) {
    run.line.hold();
    await run.send();
    await run.insist();
    expect({ requests: run.line.sent, toldSuccess: run.isDone() }).toEqual({ requests: 1, toldSuccess: false });
    await act(async () => run.line.release());
    await run.expectSuccess();
    expect({ requests: run.line.sent }).toEqual({ requests: 1 });
  },
  async 'a lost answer leaves it done once'(run, { endpoint, repeatsAfterLoss }) {
    next(endpoint, 'lost');
    await run.send();
    await waitFor(() => expect({ told: isTold() || run.isDone() }).toEqual({ told: true }));
    await run.expectNoSpinner();
    if (!repeatsAfterLoss && !run.isDone()) await run.insist();
    await run.expectNoSpinner();
    run.expectOnce();
  },
  'a request that never arrives can be sent again': failing('unreachable'),
  'a refusal is told, and another try works': failing({ code: 50000, message: reason }),
  // The request client hands this code to the caller as it does a success, and tells nobody.
  'a refusal left to the screen is no success': failing({ code: 140099, message: reason }),
};

const mustAsk = (action: SendingAction) => !action.isHarmless && !action.isCheckout && !action.repeatsAfterLoss;

/** Trials of an unknown outcome, each with the actions that it applies to. */
const doubts: [string, (action: SendingAction) => unknown, Trial][] = [
  [
    'what the server books late is called unknown, and not repeated unasked',
    mustAsk,
    async (run) => {
      const book = await run.timeOut();
      await run.readNotice();
      run.expectNothing();
      await run.insist();
      await waitFor(() => screen.getByText(question));
      await run.tap('取消');
      await book();
      await run.insist();
      await waitFor(() => expect({ told: run.isDone() || Boolean(find(question)) }).toEqual({ told: true }));
      expect({ requests: run.line.sent }).toEqual({ requests: 1 });
      run.expectOnce();
    },
  ],
  ...(['restart', 'new login'] as const).map((before): (typeof doubts)[number] => [
    `what is in doubt isn't repeated unasked after a ${before}`,
    mustAsk,
    async (run, { open }) => {
      await run.timeOut();
      await run.readNotice();
      await leaveApp(before);
      await open();
      await run.send();
      await waitFor(() => screen.getByText(question));
      expect({ requests: run.line.sent }).toEqual({ requests: 1 });
    },
  ]),
  [
    "another sending's success doesn't end the doubt",
    mustAsk,
    async (run) => {
      await run.timeOut();
      await run.readNotice();
      await run.insist();
      await run.answer('未查看，继续提交');
      await run.expectSuccess();
      expect(await keptMarks()).toHaveLength(1);
    },
  ],
  [
    'a checkout that the server books late tells no success, and charges nothing twice',
    ({ isCheckout }) => isCheckout,
    async (run, { paid }) => {
      const before = paid?.() ?? 0;
      const book = await run.timeOut();
      await waitFor(() => expect({ told: isTold() }).toEqual({ told: true }));
      await run.expectNoSpinner();
      run.expectNothing();
      await run.insist();
      await run.expectNoSpinner();
      await book();
      if (paid) expect(paid() - before).toBeLessThanOrEqual(1);
      else run.expectAtMostOnce();
    },
  ],
  [
    'a repeat goes out unasked, and does no harm when the server gets to the first try late',
    ({ isHarmless }) => isHarmless,
    async (run) => {
      const book = await run.timeOut();
      await waitFor(() => expect({ told: isTold() }).toEqual({ told: true }));
      await run.expectNoSpinner();
      run.checkPlace();
      run.expectNothing();
      await run.insist();
      await run.expectSuccess();
      await book();
      run.expectOnce();
    },
  ],
  [
    'a form that was changed while in doubt is not passed off as booked',
    ({ edit }) => edit,
    async (run, { edit }) => {
      run.line.detour = async (deliver) => {
        await deliver();
        run.line.isCut = true;
        return cut();
      };
      await run.send();
      await run.readNotice();
      run.line.isCut = false;
      await edit?.();
      await run.insist();
      await waitFor(() => screen.getByText(question));
      await run.tap('取消');
      expect({ requests: run.line.sent, toldSuccess: run.isDone() }).toEqual({ requests: 1, toldSuccess: false });
      run.expectOnce();
    },
  ],
  [
    "a colleague's like record is not taken for mine",
    mustAsk,
    async (run, { endpoint, taps, like, count }) => {
      const before = count();
      run.line.detour = async (_, body) => {
        const sent = JSON.parse(body);
        const theirs = { ...sent, ...(typeof like === 'function' ? like(sent as never) : like) };
        await (endpoint as Endpoint)(theirs).catch(() => undefined);
        return cut();
      };
      await run.send();
      await run.readNotice();
      expect(count()).not.toEqual(before);
      await run.insist();
      // The screen shows by now what the colleague has done, and may leave nothing to send.
      const isOffered = () =>
        taps.some((name) => typeof name !== 'function' && screen.queryAllByRole('button', { name }).length > 0);
      await waitFor(() => expect({ asked: Boolean(find(question)) || !isOffered() }).toEqual({ asked: true }));
      expect({ toldSuccess: run.isDone() }).toEqual({ toldSuccess: false });
    },
  ],
];

/** Tests that each action happens once and is told rightly, whatever is tapped and whatever becomes of its answer. */
export function testSending(actions: SendingAction[]) {
  describe.each(actions)('$name', (action) => {
    const applying = doubts.flatMap(([name, applies, trial]): [string, Trial][] =>
      applies(action) ? [[name, trial]] : [],
    );
    test.each([...Object.entries(trials), ...applying])('%s', async (_, trial) => {
      await action.open();
      await pause();
      await act(async () => ToastBox.hide());
      const run = begin(action);
      // On a busy machine, drawing a screen can take longer than a toast stays.
      const { show } = ToastBox;
      const lasting = jest.spyOn(ToastBox, 'show').mockImplementation((message) => show(message, 60_000));
      try {
        await trial(run, action);
      } finally {
        lasting.mockRestore();
        run.line.end();
      }
    });
  });
}
