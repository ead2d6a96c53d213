/*
 * Loads the shop's stored details into a form, checks that logo, name, categories and phone are
 * filled in, saves them and leads on to the page that fits where the user came from. The logo
 * lives in `usePictures`, the other fields in one state object, and `submit` brings them together.
 * The category list is a second record, loaded apart from the shop, so the form can be used
 * without it.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { currentShopId } from '@/core/account/session';
import { useLockFn } from '@/core/lock';
import { closePage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { getShopDetail } from '@/features/market/api';
import { getShopCategory, requestShopSaveNew } from '@/features/shopSettings/api';
import type { ShopCategory } from '@/features/shopSettings/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SelectConserveSource } from '@/ui/sheet/SelectConserveSource';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { usePictures } from '@/ui/upload/usePictures';

/**
 * The default covers a shop that has not loaded yet and so has no categories.
 */
const idsOf = (categories: ShopCategory[] = []) => categories.map(({ id }) => id);

/** A shop's owner completes its logo, name, categories and phone, and so opens its workbench. */
export default function HomeGuidePage({ route }: ScreenProps<'HomeGuidePage'>) {
  const fromPage = route.params?.fromPage;
  const page = usePage();
  // Empty until the shop has loaded; `onLoaded` then fills in all three fields together.
  const [{ name, phone, category }, setFields] = useSetState({ name: '', phone: '', category: [] as ShopCategory[] });
  const [isChoosing, setChoosing] = useState(false);
  const logo = usePictures({ keep: 'replace' });
  // The first picture is the logo. It is undefined while there is none, which brings up the shop
  // icon and stops `submit`.
  const [avatar] = logo.urls;
  // Asks for a single page of up to 100 categories; no further page is requested.
  const categories = useRecord({ ask: () => getShopCategory({ page: 1, per_page: 100 }), read: ({ data }) => data });
  const shop = useRecord({
    // Without a current shop the request goes out with id 0.
    ask: async () => getShopDetail({ shop_id: (await currentShopId()) ?? 0 }),
    // Fields missing from the answer become empty, so the inputs always get a string and the
    // categories a list.
    read: ({ name = '', phone = '', category = [], avatar }) => ({ name, phone, category, avatar }),
    // The avatar is split off because the picture state holds it; the rest matches the form's
    // fields by name.
    onLoaded({ avatar, ...stored }) {
      setFields(stored);
      logo.reset(avatar ? [avatar] : []);
    },
  });
  // Ids are compared in order, so choosing the same categories in another order counts as a
  // change. Before loading both lists are empty, and nothing counts as changed.
  const goBack = useLeaveQuestion(!isEqual(idsOf(category), idsOf(shop.data?.category)));

  const chooseCategories = () => {
    // Asks again if the list is still missing, for example after a failed request, and opens the
    // sheet without waiting for it.
    if (!categories.hasLoaded) categories.reload();
    setChoosing(true);
  };

  const submit = useLockFn(async () => {
    // The checks follow the page from top to bottom and stop at the first gap, so one toast shows
    // at a time and nothing is sent. Name and phone are trimmed for the check alone and sent as
    // typed.
    if (!avatar) return ToastBox.show('请上传店铺logo');
    if (!name.trim()) return ToastBox.show('请输入店铺名称');
    if (category.length === 0) return ToastBox.show('请选择主营品类');
    if (!phone.trim()) return ToastBox.show('请输入联系电话');
    // The categories are sent as an object keyed by their place: ids 7 and 3 become { 0: 7, 1: 3
    // }.
    const reply = await succeed(
      requestShopSaveNew({
        new_avatar: avatar,
        shop_phone: phone,
        nickname: name,
        is_register_erp: 1,
        category: Object.fromEntries(category.map(({ id }, place) => [place, id])),
      }),
    );
    // Without a reply the page stays open and keeps what was entered.
    if (!reply) return;
    ToastBox.show('提交成功');
    // 'trade' closes this page to reveal the one below. Otherwise the workbench takes its place,
    // so going back doesn't lead to the form: 'Mine' opens the tab 我的, any other value or none
    // opens 工作台.
    if (fromPage === 'trade') closePage(page);
    else swapPage(page, 'ErpTab', { screen: fromPage === 'Mine' ? '我的' : '工作台' });
  });

  return (
    <PageFrame isForm title="完善店铺信息" goBack={goBack}>
      <RecordView record={shop}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <View style={styles.head}>
            <Touch label="上传店铺logo" style={styles.logo} onPress={logo.add}>
              {avatar ? (
                <ImagePre url={avatar} style={styles.logo} />
              ) : (
                <Icon name="store" size={64} color={colors.hint} />
              )}
              <View style={styles.camera}>
                <Icon name="camera" size={28} color={colors.inverse} />
              </View>
            </Touch>
            <Text style={textStyles.title}>开通店铺工作台</Text>
            <Text style={textStyles.caption}>填好店铺信息，即可入库、开单和管理员工</Text>
          </View>
          <FormCard>
            <TextRow
              label="店铺名称"
              accessibilityLabel="店铺名称"
              placeholder="请输入"
              maxLength={20}
              value={name}
              onChangeText={(text) => setFields({ name: text })}
            />
            <ChoiceRow
              label="主营品类"
              placeholder="请选择"
              value={category.map((one) => one.name).join('、')}
              onPress={chooseCategories}
            />
            <TextRow
              label="联系电话"
              accessibilityLabel="联系电话"
              placeholder="请输入"
              keyboardType="phone-pad"
              maxLength={20}
              value={phone}
              onChangeText={(text) => setFields({ phone: text })}
            />
          </FormCard>
        </ScrollView>
        <BottomBar>
          <MainButton title="提交" disabled={logo.busy} onPress={submit} />
        </BottomBar>
      </RecordView>
      {logo.overlay}
      <SelectConserveSource
        multiple
        visible={isChoosing}
        title="主营品类"
        list={categories.data}
        active={idsOf(category)}
        handleCancel={() => setChoosing(false)}
        handleSubmit={(ids, options) => {
          // Turns the chosen ids back into categories, looking in the sheet's options first and
          // then in the present choice. With ids 3 and 9, where the options hold just 3, 9 is kept
          // from `category`; an id found in neither is dropped.
          setFields({ category: ids.flatMap((id) => [...options, ...category].find((one) => one.id === id) ?? []) });
          setChoosing(false);
        }}
      />
      {logo.busy && <Load />}
    </PageFrame>
  );
}

/**
 * `logo` styles both the touch area and the picture in it, so the two circles coincide: 160 wide
 * with a radius of 80. The camera badge is placed against its lower right corner.
 */
const styles = StyleSheet.create({
  head: {
    ...card,
    alignItems: 'center',
    gap: scaleSizeW(14),
    marginBottom: scaleSizeW(24),
    paddingVertical: scaleSizeW(44),
  },
  logo: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scaleSizeW(160),
    height: scaleSizeW(160),
    borderRadius: scaleSizeW(80),
    backgroundColor: colors.field,
  },
  camera: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    padding: scaleSizeW(10),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.accent,
  },
});
