import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import type { SizedPicture } from '@/ui/image/sizePictures';
import { RecordView } from '@/ui/page/RecordView';
import type { ErpGoodsRecord } from '../api';
import { TabView2 } from '../list/TabView';
import { GoodsInfo } from './GoodsInfo';
import { InboundInfo } from './InboundInfo';
import { OperationLog, useOperationLog } from './OperationLog';

export { goodsTypeArr, sourceArr } from './tables';

interface GoodsDetailTabProps {
  /** As the goods' detail has it. */
  detail?: Partial<ErpGoodsRecord>;
  /** The pictures of the description, as `sizePictures` gives them. */
  goodsImgs?: (SizedPicture | undefined)[];
  /** The tabs to keep, by their places. */
  showTab?: number[];
  /** At the top of the first tab. */
  services?: ReactNode;
  /** In the place of the second tab's facts. */
  inboundFacts?: ReactNode;
}

const titles = ['商品信息', '入库信息', '操作记录'];

/** Under the head of a goods item: what it is like, how it came in, and what has been done to it. */
export function Tab({ detail = {}, goodsImgs = [], showTab = [0, 1, 2], services, inboundFacts }: GoodsDetailTabProps) {
  const kept = titles.flatMap((title, tab) => (showTab.includes(tab) ? [{ title, tab }] : []));
  const [index, setIndex] = useState(0);
  const log = useOperationLog(detail.id);
  const current = kept[index]?.tab;
  const choose = (next: number) => {
    setIndex(next);
    // The log is loaded anew, as the screen around it may have added to it.
    if (kept[next]?.tab === 2) log.reload();
  };
  return (
    <View>
      <TabView2 tabs={kept.map(({ title }) => title)} tabIndex={index} onTap={choose} />
      <View style={{ gap: scaleSizeW(24), padding: scaleSizeW(24) }}>
        {current === 0 && services}
        {current === 0 && <GoodsInfo goods={detail} pictures={goodsImgs} />}
        {current === 1 && <InboundInfo goods={detail} facts={inboundFacts} />}
        {current === 2 && (
          <RecordView isSmall record={log}>
            {(entries) => <OperationLog entries={entries} />}
          </RecordView>
        )}
      </View>
    </View>
  );
}
