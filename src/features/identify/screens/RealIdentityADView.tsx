import { type ComponentRef, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { identKinds } from '@/core/codes/identification';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { ShareActionH } from '@/ui/share/ShareActionH';
import { ShotView } from '@/ui/share/ShotView';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { CommonStyles } from '@/ui/styles';
import { CategoryTiles } from '../home/components/CategoryTiles';
import { getRealIdentityCategory, type RealIdentityCategory } from '../order/api';
import { identPicture } from '../shared/pictures';

const listing = { title: '中检挂牌鉴定', event: 'Identification.CI', picture: 'listing', heights: [1114, 1114, 1094] };
const physical = {
  title: '实物鉴定',
  event: 'Identification.RealIdentification',
  picture: 'physical',
  heights: [860, 768, 896],
};

/** Introduces a service for which the item is sent in; its order begins with the category. */
export default function RealIdentityADView({ route }: ScreenProps<'RealIdentityADView'>) {
  // A shared link brings the type as a text.
  const type = Number(route.params?.type ?? 0) as 0 | 1 | 2;
  const { title, event, picture, heights } = type === identKinds.listing ? listing : physical;
  const page = usePage();
  const shotRef = useRef<ComponentRef<typeof View>>(null);
  const [categoryshow, setCategoryshow] = useState(false);
  const [actionObjH, setActionObjH] = useState({ visible: false });
  const categories = useRecord({ ask: () => getRealIdentityCategory({ type }), of: [type] });

  useFocus(() => {
    eventWithUserId(`${event}.AD`);
  });

  function toChooseBrandView({ category_id, category_name, zj_category }: RealIdentityCategory) {
    setCategoryshow(false);
    eventWithUserId(`${event}.ChooseCategory`);
    skipPage(page, 'IdentifyChooseBrandView', {
      category_id,
      category_name,
      type,
      ...(type !== identKinds.photos && { zj_c_id: zj_category?.zj_c_id ?? 0 }),
    });
  }

  return (
    <ShotView ref={shotRef} style={CommonStyles.flex}>
      <PageFrame title={title} rightIcon="share-2" rightAction={() => setActionObjH({ visible: true })}>
        <ScrollView showsVerticalScrollIndicator={false}>
          {heights.map((height, at) => (
            <ImageCustom
              key={at}
              url={identPicture(`${picture}-${at + 1}`)}
              style={{ width: scaleSizeW(750), height: scaleSizeW(height) }}
            />
          ))}
        </ScrollView>
        <BottomBar>
          <MainButton title="我要鉴定" onPress={() => setCategoryshow(true)} />
        </BottomBar>
      </PageFrame>
      <CustomModal
        visible={categoryshow}
        title="选择品类"
        style={styles.sheet}
        onRequestClose={() => setCategoryshow(false)}
      >
        <ScrollView contentContainerStyle={styles.content}>
          <RecordView isSmall record={categories}>
            {(list) => <CategoryTiles categories={list} onPress={toChooseBrandView} />}
          </RecordView>
        </ScrollView>
      </CustomModal>
      <ShareActionH
        obj={actionObjH}
        update={setActionObjH}
        shotRef={shotRef}
        otherParams={{ address_url: 'RealIdentityADView', type }}
        shareItem={{ title, icon: identPicture('share'), introduction: '点击查看>>' }}
      />
    </ShotView>
  );
}

const styles = StyleSheet.create({ sheet: { height: 455 }, content: { paddingVertical: scaleSizeW(32) } });
