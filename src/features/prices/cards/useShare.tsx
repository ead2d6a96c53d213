import { type ComponentRef, useRef, useState } from 'react';
import type { View } from 'react-native';
import { buildSettings } from '@/core/config';
import { ShareActionH } from '@/ui/share/ShareActionH';
import type { PageParams } from '@/ui/share/sharePage';

/** Shares a screen as a poster of the view that `shotRef` is on. */
export function useShare(otherParams: PageParams, title = '行情查价', icon?: string) {
  const shotRef = useRef<ComponentRef<typeof View>>(null);
  const [actionObjH, setActionObjH] = useState({ visible: false });
  return {
    shotRef,
    handleAction: () => setActionObjH({ visible: true }),
    overlay: (
      <ShareActionH
        obj={actionObjH}
        update={setActionObjH}
        shotRef={shotRef}
        otherParams={otherParams}
        shareItem={{ title, icon: icon || buildSettings.checkPriceCard, introduction: '点击查看>>' }}
      />
    ),
  };
}
