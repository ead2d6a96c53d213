import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { categoryIds } from '@/core/codes/categories';
import { versionAsText } from '@/core/format/version';
import { frontPage, openPage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';
import { Chip, chipRow } from '@/ui/form/Chip';
import { CustomModal } from '@/ui/sheet/CustomModal';

const categorylist = [
  { id: categoryIds.bags, category_name: '箱包', enabled: true },
  { id: 2, category_name: '腕表\n敬请期待', enabled: false },
  { id: categoryIds.jewellery, category_name: '首饰\n敬请期待', enabled: false },
  { id: 4, category_name: '鞋服\n敬请期待', enabled: false },
];

/** Whether the phone's side of the app is new enough for the recognising camera. */
const hasAiCamera = () =>
  new Promise<boolean>((resolve) => {
    const [module, last, others] = isIOS()
      ? ['RNVersionHelper', '2.1.5', ['1.0.5', '1.1.7']]
      : ['RNToolsManager', '1.3.4', ['1.2.1', '1.0.5']];
    const { fetchAppVersion } = hostModule(module);
    if (!fetchAppVersion) return resolve(true);
    fetchAppVersion((version: string) => resolve(versionAsText(version, last) > 0 || others.includes(version)));
  });

/** The older way from a camera button to a recognition. With `replacesAlways` no Android photo page stays open. */
export function usePhotoPath({ replacesAlways = false } = {}) {
  const page = usePage();
  const [categoryshow, setCategoryshow] = useState(false);

  async function showResult(url: string, category_id: number, mustReplace = false) {
    const camera = frontPage();
    if (isIOS() || (!mustReplace && (await hasAiCamera()))) return openPage(camera, 'AiResult', { url, category_id });
    swapPage(camera, 'AiResult', { url, category_id, callBack: () => takePhoto(category_id) });
  }

  async function takePhoto(category_id: number) {
    const fetchData = ([first]: { image?: string }[]) => {
      if (first?.image) showResult(`${first.image}?x-oss-process=style/img-search`, category_id, replacesAlways);
    };
    if (!isIOS()) {
      const token = (await SessionStore.getToken()) ?? '';
      // The result that is to be replaced closes meanwhile.
      return openPage(frontPage(), 'AndroidIdentifyPage', { token, fetchData });
    }
    const data = [{ name: '', appraisal_sample: '', schematic_icon: '' }];
    openPage(frontPage(), 'IdentificationView', { data, beginIndex: 0, usemore: false, useSingle: true, fetchData });
  }

  return {
    async aiIdentificationAction() {
      if (!(await hasAiCamera())) return setCategoryshow(true);
      openPage(page, 'PriceQueryAICameraView', {
        fetchData: (url: string, category_id: number) => showResult(url, category_id),
      });
    },
    categoryView: (
      <CustomModal visible={categoryshow} title="请选择想识款的商品" onRequestClose={() => setCategoryshow(false)}>
        <View style={styles.tiles}>
          {categorylist.map(({ id, category_name, enabled }) => (
            <Chip
              key={id}
              text={category_name}
              lines={2}
              disabled={!enabled}
              style={styles.tile}
              onPress={() => {
                setCategoryshow(false);
                takePhoto(id);
              }}
            />
          ))}
        </View>
      </CustomModal>
    ),
  };
}

const styles = StyleSheet.create({
  tiles: { ...chipRow, padding: scaleSizeW(32) },
  tile: { width: scaleSizeW(334), height: scaleSizeW(146) },
});
