import type { ScreenProps } from '@/core/navigation/routes';
import { useSave } from '@/ui/form/useSave';
import { editShopDetail } from '../api';
import { FieldEditor } from '../profile/FieldEditor';

/** Edits one line of text; the shop's name is saved from here. */
export default function EditTextPage({ route: { params } }: ScreenProps<'EditTextPage'>) {
  const save = useSave({ lookIn: '店铺主页' });
  if (params?.type !== 1) return <FieldEditor title="编辑" params={params} />;
  return <FieldEditor title="编辑店铺名称" params={params} onFinish={(name) => save(editShopDetail, { name })} />;
}
