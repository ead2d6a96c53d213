import { useState } from 'react';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import type { GoodsPosition } from '@/erp/common/api';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { useMarks } from '@/ui/list/useMarks';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { delGoodsPosition } from '../api';
import { AddLocationModal, PositionList, usePositions } from '../positions/PositionList';
import { usePlacing } from '../positions/usePlacing';

/** The places where the shop keeps its goods; a tap opens the goods of one. */
export default function GoodsLocationList({ route }: ScreenProps<'GoodsLocationList'>) {
  const page = usePage();
  const { guarded } = usePlacing();
  const positions = usePositions(true);
  const [mode, setMode] = useState(route.params?.page_status);
  const [isAdding, setIsAdding] = useState(false);
  const isDeleting = mode === 'delete';
  const deletable = (positions.data ?? []).filter(({ id }) => id !== 0);
  const selection = useMarks({ rows: deletable });

  const beginDeleting = guarded(() => {
    selection.clearSet();
    setMode('delete');
  });
  const send = useSendOnce();
  const remove = () =>
    send({
      call: () => delGoodsPosition({ ids: [...selection].join(), loading: true }),
      isHarmless: true,
      successToast: '删除成功',
      onDone() {
        positions.change((rows) => rows.filter(({ id }) => !selection.has(id)));
        setMode(undefined);
        positions.reload();
      },
    });
  const press = ({ id, name }: GoodsPosition) => {
    if (!isDeleting) skipPage(page, 'ErpLocationGoodsList', { page_title: name, position_id: id });
    else if (id !== 0) selection.toggleItem(id);
  };

  return (
    <PageFrame
      title="商品位置"
      {...(!mode &&
        deletable.length > 0 && {
          rightTitle: '删除',
          rightStyle: { color: colors.danger },
          rightAction: beginDeleting,
        })}
    >
      <PositionList
        positions={positions}
        hasArrows={!mode}
        isChosen={({ id }) => (isDeleting && id !== 0 ? selection.has(id) : undefined)}
        onPress={press}
      />
      {isDeleting ? (
        <SelectionBar
          rows={deletable}
          selection={selection}
          title="删除"
          unit="件"
          emptyText="请选择要删除的位置"
          onSubmit={guarded(() => askUser({ title: '批量删除', content: '是否确认批量删除？', handleConfirm: remove }))}
        >
          <MainButton
            kind="outlined"
            title="取消"
            style={{ marginLeft: 'auto', marginRight: scaleSizeW(16) }}
            onPress={() => setMode(undefined)}
          />
        </SelectionBar>
      ) : (
        <ButtonBar buttons={[{ title: '添加位置', onPress: guarded(() => setIsAdding(true)) }]} />
      )}
      {isAdding && <AddLocationModal positions={positions} onClose={() => setIsAdding(false)} />}
    </PageFrame>
  );
}
