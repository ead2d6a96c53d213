/*
 * Shows one sample of each small shared component on a single card: section title, tags, chips,
 * filter button, fact rows, stepper and prices. Two pieces of state make it respond to taps. The
 * chosen kind drives the chips and the filter button, and the count drives the stepper and the
 * total.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Chip, chipRow } from '@/ui/form/Chip';
import { FilterButton } from '@/ui/form/FilterButton';
import { Stepper } from '@/ui/form/Stepper';
import { copyText } from '@/ui/share/link';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';

/**
 * `as const` keeps the literal types, so each entry can be passed as a `tone` and not just as a
 * string.
 */
const tones = ['accent', 'success', 'warning', 'danger', 'grey', 'member'] as const;
const kinds = ['全部', '箱包', '腕表', '珠宝首饰'];

/** The small things of which the app has one each. */
export function Basics() {
  // '全部' stands for no filter and reaches the filter button as ''. Pressing that button sets the
  // kind back to '全部'.
  const [kind, setKind] = useState('全部');
  // Multiplies the goods price but not the freight: a count of 2 gives 2 × 12800000 + 1990 =
  // 25601990 fen.
  const [count, setCount] = useState(1);
  return (
    <View style={[card, { marginTop: 0, gap: scaleSizeW(20) }]}>
      <SectionTitle title="订单信息" note="共2件" onMore={() => ToastBox.show('更多')} />
      <View style={chipRow}>
        {tones.map((tone) => (
          <Tag key={tone} text={tone} tone={tone} />
        ))}
      </View>
      <View style={[chipRow, { alignItems: 'center' }]}>
        {kinds.map((text) => (
          <Chip key={text} role="radio" text={text} isChosen={text === kind} onPress={() => setKind(text)} />
        ))}
        <FilterButton filter={{ kind: kind === '全部' ? '' : kind }} onPress={() => setKind('全部')} />
      </View>
      <View>
        <FactRow label="单号" value="XS202612260001" icon="copy" onPress={() => copyText('XS202612260001')} />
        <FactRow label="收货地址" value="上海市静安区南京西路1266号恒隆广场二期写字楼38层3801室" />
        <FactRow label="状态" value={<Tag text="待发货" tone="warning" />} />
        <FactRow label="数量" value={<Stepper value={count} max={3} onChange={setCount} />} />
        <FactRow label="原价" value={<Price fen={13800000} size={24} kind="struck" />} />
        <FactRow label="运费" value={<Price fen={1990} size={28} kind="plain" />} />
        <FactRow label="合计" value={<Price fen={12800000 * count + 1990} />} />
      </View>
    </View>
  );
}
