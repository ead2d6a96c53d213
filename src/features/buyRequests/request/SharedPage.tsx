import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, type View } from 'react-native';
import { PageFrame } from '@/ui/page/PageFrame';
import { brandIcon } from '@/ui/share/cards';
import { ShareActionH } from '@/ui/share/ShareActionH';
import { ShotView } from '@/ui/share/ShotView';
import type { PageParams } from '@/ui/share/sharePage';
import { colors } from '@/ui/theme';

/** A page that can be shared as a poster, whose link leads back to it. */
export function SharedPage({ title, link, children }: { title: string; link: PageParams; children: ReactNode }) {
  const shot = useRef<ComponentRef<typeof View>>(null);
  const [sheet, setSheet] = useState({ visible: false });
  return (
    <PageFrame title={title} rightTitle="分享" rightAction={() => setSheet({ visible: true })}>
      <ShotView ref={shot} style={styles.page}>
        {children}
      </ShotView>
      <ShareActionH
        obj={sheet}
        update={setSheet}
        shotRef={shot}
        otherParams={link}
        shareItem={{ title, icon: brandIcon, introduction: '点击查看>>' }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.page } });
