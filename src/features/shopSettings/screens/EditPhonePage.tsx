/*
 * Wraps the shared field editor for numeric input of at most 11 characters, forwarding the route's
 * params with their type set to undefined.
 */
import { checkInputNumber } from '@/core/format/input';
import type { ScreenProps } from '@/core/navigation/routes';
import { FieldEditor } from '../profile/FieldEditor';

/** Edits a phone number. */
export default function EditPhonePage({ route }: ScreenProps<'EditPhonePage'>) {
  return (
    <FieldEditor
      title="编辑"
      keyboardType="numeric"
      clean={checkInputNumber}
      maxLength={11}
      params={{ ...route.params, type: undefined }}
    />
  );
}
