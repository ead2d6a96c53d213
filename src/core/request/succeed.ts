import { isInFront } from '../navigation/inFront';
import type { PageRef } from '../navigation/routes';
import { ToastBox } from '../toast';
import type { Envelope, Reply } from './endpoint';
import { isOk, untoldText } from './outcome';

/**
 * The answer when the server did what was asked; otherwise nothing, and the user knows why. Where the answer opens a
 * question, a sheet or a poster, give the `page`: once the user has left it, there is nothing either.
 */
export async function succeed<T>(call: Promise<Reply<T>>, page?: PageRef): Promise<Envelope<T> | undefined> {
  const outcome = await call.catch((refusal: unknown) => refusal);
  if (isOk(outcome)) return !page || isInFront(page) ? (outcome as Envelope<T>) : undefined;
  const text = untoldText(outcome);
  if (text) ToastBox.show(text);
  return undefined;
}
