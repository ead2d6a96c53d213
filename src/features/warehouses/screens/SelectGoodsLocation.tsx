import { useState } from 'react';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import type { GoodsPosition } from '@/erp/common/api';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { PageFrame } from '@/ui/page/PageFrame';
import { AddLocationModal, PositionList, usePositions } from '../positions/PositionList';
import { usePlacing } from '../positions/usePlacing';

type Choice = Partial<GoodsPosition> & { id: number };

/** Hands one position to the screen that moves goods there. */
export default function SelectGoodsLocation({ route }: ScreenProps<'SelectGoodsLocation'>) {
  const { default_id, default_value, page_status, callback } = route.params ?? {};
  const page = usePage();
  const { guarded } = usePlacing();
  const positions = usePositions();
  const [chosen, setChosen] = useState<Choice | undefined>(default_id ? { id: default_id } : default_value);
  const [isAdding, setIsAdding] = useState(false);
  const handBack = useHandBack((position: Choice) => callback?.(position.id, position));

  const confirm = () => (chosen?.id ? handBack(chosen) : ToastBox.show('请选择一个合适的位置'));

  return (
    <PageFrame title="选择位置" rightTitle="添加位置" rightAction={guarded(() => setIsAdding(true))}>
      <PositionList
        isRealOnly
        positions={positions}
        hasArrows={!page_status}
        isChosen={({ id }) => id === chosen?.id}
        onPress={setChosen}
      />
      <ButtonBar
        buttons={[
          { title: '取消', onPress: () => closePage(page) },
          { title: '确定', onPress: confirm },
        ]}
      />
      {isAdding && <AddLocationModal positions={positions} onClose={() => setIsAdding(false)} />}
    </PageFrame>
  );
}
