import { useState } from 'react';
import { usePage } from '@/core/navigation/usePage';
import { ConfirmMask } from '@/ui/dialog/ConfirmMask';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { useSendOnce } from '@/ui/useSendOnce';
import { clearCheckPriceRecord, getCheckPriceRecord } from '../api';
import { OwnStyleCard, StyleGrid } from '../cards/StyleCards';
import { entries, openStyle } from '../rules';
import type { FollowRecord } from '../types';

/** The styles whose prices the user has looked up. */
export default function CheckPriceRecord() {
  const page = usePage();
  const [show, setShow] = useState(false);
  const pager = usePager<FollowRecord>({
    ask: getCheckPriceRecord,
    perPage: 20,
    end: 'first',
    spinner: { first: true },
  });

  const send = useSendOnce();
  const handleClear = () =>
    send({
      call: () => clearCheckPriceRecord({ loading: true }),
      isHarmless: true,
      successToast: '清空成功',
      onDone() {
        setShow(false);
        pager.setRows([]);
        // Drops a later page that is still on its way, too.
        pager.reload();
      },
    });

  return (
    <PageFrame title="查价记录" checkRecord={pager.rows.length} handleClear={() => setShow(true)}>
      <StyleGrid
        pager={pager}
        empty={<EmptyUi3 url="clock" msg="暂无查价记录" />}
        renderItem={({ item }) => (
          <OwnStyleCard hasTime record={item} onPress={() => openStyle(page, item.platform_item, entries.records)} />
        )}
      />
      <ConfirmMask
        visible={show}
        title="是否确认清空查价记录？"
        handleClose={() => setShow(false)}
        handleConfirm={handleClear}
      />
    </PageFrame>
  );
}
