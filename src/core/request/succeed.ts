import { ToastBox } from '../toast';
import type { Envelope, Reply } from './endpoint';
import { isOk, untoldText } from './outcome';

/** The answer when the server did what was asked; otherwise nothing, and the user knows why. */
export async function succeed<T>(call: Promise<Reply<T>>): Promise<Envelope<T> | undefined> {
  const outcome = await call.catch((refusal: unknown) => refusal);
  if (isOk(outcome)) return outcome as Envelope<T>;
  const text = untoldText(outcome);
  if (text) ToastBox.show(text);
  return undefined;
}
