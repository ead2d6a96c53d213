import { useState } from 'react';
import type { ScreenProps } from '@/core/navigation/routes';
import { ForwardForm } from '@/ui/share/ForwardForm';

/** Saves pictures of a goods item of the market and copies a text, to forward them by hand. */
export default function GoodsOneKeyShareView({ route }: ScreenProps<'GoodsOneKeyShareView'>) {
  const [text, setText] = useState(route.params?.title ?? '');
  return (
    <ForwardForm
      title="下载转发"
      images={route.params?.images ?? []}
      text={text}
      onChangeText={setText}
      picturesTitle={(count) => `选择转发图片(${count}/9)`}
    />
  );
}
