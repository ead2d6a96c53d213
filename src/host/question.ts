import { makeSubscribers } from '@/core/subscribers';

/**
 * Questions that the phone's system or another program would ask in a window of its own: permissions, alerts, the
 * one-click login, a wallet. `HostQuestion` draws them one after the other where no such system stands behind the app.
 */
export interface Question {
  title?: string;
  message?: string;
  /** Small facts under the message, such as the amount of a payment. */
  facts?: [label: string, value: string][];
  picture?: string;
  buttons: string[];
  /** By the buttons' order; left out: plain. */
  looks?: ('main' | 'warning' | 'plain')[];
  /** Pressed by the back key; without it the question waits for an answer. */
  cancel?: number;
}

const waiting: { question: Question; answer: (index: number) => void }[] = [];
const { redraw, subscribe } = makeSubscribers();

export const subscribeQuestions = subscribe;
export const currentQuestion = () => waiting[0]?.question;

/** Answers with the index of the pressed button. */
export function ask(question: Question): Promise<number> {
  return new Promise((answer) => {
    waiting.push({ question, answer });
    redraw();
  });
}

export function answerQuestion(index: number) {
  waiting.shift()?.answer(index);
  redraw();
}

/** For tests. */
export function dropQuestions() {
  waiting.length = 0;
}
