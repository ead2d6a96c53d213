import { useState } from 'react';
import { yuanToFen } from '@/core/format/price';
import type { Reply } from '@/core/request/endpoint';
import { ToastBox } from '@/core/toast';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { useSave } from '@/ui/form/useSave';
import { PageFrame } from '@/ui/page/PageFrame';
import { NoticeBand } from './bars';

const prices = {
  whole: { maxLength: 8, keyboardType: 'number-pad', pattern: /^\d*$/, tidy: Math.trunc },
  cents: { maxLength: 7, keyboardType: 'decimal-pad', pattern: /^(\d+(\.\d{0,2})?)?$/, tidy: Number },
} as const;

interface GoodsEditFormProps {
  /** The kind of consignment in which alone the changes show. */
  place: string;
  id?: number;
  price: keyof typeof prices;
  start?: { goods_name?: string; settle_price?: number | string };
  send: (goods_title: string, fen: number) => Promise<Reply<unknown>>;
}

/** The title and the settlement price that a goods item has in one consignment. */
export function GoodsEditForm({ place, id, price, start, send }: GoodsEditFormProps) {
  const { pattern, tidy, ...field } = prices[price];
  const [title, setTitle] = useState(start?.goods_name ?? '');
  const [yuan, setYuan] = useState(String(start?.settle_price ?? 0));
  const save = useSave({ lookIn: `${place}商品详情`, id, successToast: '编辑成功' });

  const submit = () => {
    if (!title) return ToastBox.show('请输入商品名称');
    if (!yuan) return ToastBox.show('请输入结算价');
    return save(([name, fen]) => send(name, fen), [title, yuanToFen(Number(yuan)) ?? 0] as const);
  };

  return (
    <PageFrame isForm title={`${place}商品编辑`}>
      <NoticeBand text={`编辑后的信息仅在${place}展示，其他地方商品展示不变`} />
      <FormBody>
        <FormCard>
          <TextRow
            multiline
            label="商品名称"
            placeholder="请输入商品名称"
            returnKeyType="done"
            maxLength={150}
            value={title}
            onChangeText={setTitle}
          />
          <TextRow
            {...field}
            label="结算价"
            placeholder="请输入结算价"
            value={yuan}
            onChangeText={(text) => pattern.test(text) && setYuan(text)}
            onBlur={() => setYuan(yuan && String(tidy(Number(yuan))))}
          />
        </FormCard>
      </FormBody>
      <ButtonBar buttons={[{ title: '保存', disabled: !start, onPress: submit }]} />
    </PageFrame>
  );
}
