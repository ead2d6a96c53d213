/*
 * Lets the user choose goods in a list, then shares them or hands them to the label screen.
 * useBatchMode holds the mode, where an empty string means that nothing is being chosen, and
 * BatchBar gets it as a prop. The choice itself belongs to the GoodsList, so it has to be emptied
 * there when the mode ends.
 */
import { useState } from 'react';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import type { PageTopProps } from '@/ui/page/PageTop';
import { PopoverMenu } from '@/ui/picker/PopoverMenu';
import { ShareGoodsModal } from '../shared/ShareGoodsModal';
import type { GoodsList } from '../shared/useGoodsList';

type Entry = { title: string; onPress: () => void };

const mostLabels = 100;
/**
 * Used if the caller gives no title; a mode that isn't listed here gets the plain confirm word.
 */
const titles: Record<string, string> = { share_select: '分享', print_select: '批量打印' };

/** Whether goods are being chosen for sharing or printing, and the header's control that begins and ends it. */
export function useBatchMode({ selection }: GoodsList, start = '') {
  // `start` counts for the first render; a later change of it doesn't alter the mode.
  const [mode, setMode] = useState(start);
  // Empties the choice too, or the next mode would begin with rows already chosen.
  const leave = () => {
    setMode('');
    selection.clearSet();
  };
  const entries: Entry[] = [
    { title: '选择商品分享', onPress: () => setMode('share_select') },
    { title: '批量打印', onPress: () => setMode('print_select') },
  ];
  // Takes the menu as an argument, so that a screen can add its own entries to `entries`.
  const header = (menu: Entry[]): PageTopProps =>
    mode ? { rightTitle: '取消', rightAction: leave } : { rightView: <PopoverMenu title="操作" entries={menu} /> };
  return { mode, entries, header };
}

/** Shares the chosen goods, or prints their labels. */
export function BatchBar({ list, mode, title }: { list: GoodsList; mode: string; title?: string }) {
  const page = usePage();
  const [isSharing, setIsSharing] = useState(false);
  const chosen = list.chosen();
  const submit = () => {
    if (mode === 'share_select') setIsSharing(true);
    if (mode !== 'print_select') return;
    // 100 goods pass; 101 bring the message, and the choice stays so that the user can reduce it.
    if (chosen.length > mostLabels) ToastBox.show('批量最多只能打印100个商品');
    else skipPage(page, 'PrintLabel', { print_list: chosen });
  };
  return (
    <>
      <SelectionBar
        rows={list.pager.rows}
        selection={list.selection}
        title={title || titles[mode] || '确认'}
        onSubmit={submit}
      />
      {mode === 'share_select' && (
        <ShareGoodsModal
          visible={isSharing}
          handleCancel={() => setIsSharing(false)}
          shareGoods={() => chosen.map(({ id }) => id)}
          share_goods_image={ErpUtil.getFontImage(chosen[0])}
        />
      )}
    </>
  );
}
