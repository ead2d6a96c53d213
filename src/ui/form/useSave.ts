import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { useSendOnce } from '../useSendOnce';

interface Saving {
  /** Where the user can see what is stored. */
  lookIn: string;
  /** The id of the edited record, where there are several. */
  id?: number | string;
  isNew?: boolean;
  successToast?: string;
}

/** Sends a form, as `save(shopSetting, fields)`; when the server has taken it, tells so and closes the screen. */
export function useSave({ lookIn, id, isNew = false, successToast }: Saving) {
  const page = usePage();
  const send = useSendOnce(id);
  return <F>(call: (form: F) => Promise<Reply<unknown>>, form: F) =>
    send({ call: () => call(form), form, isEdit: !isNew, lookIn, successToast, onDone: () => closePage(page) });
}
