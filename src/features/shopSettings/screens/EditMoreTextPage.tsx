import type { ScreenProps } from '@/core/navigation/routes';
import { FieldEditor } from '../profile/FieldEditor';

/** Edits a remark of several lines. */
export default function EditMoreTextPage({ route }: ScreenProps<'EditMoreTextPage'>) {
  return <FieldEditor multiline title="输入备注信息" params={route.params} />;
}
