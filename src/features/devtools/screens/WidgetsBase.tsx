/*
 * Renders one scrolling page of samples of the UI kit, with generated buttons that bring up its
 * overlays. The `widgets` table maps a name to an element and the `actions` table maps a name to a
 * function, and the button list is built from the keys of both. One state value, `open`, holds the
 * name of the overlay on show, so setting a new name replaces the previous one. The action sheets
 * stay outside that state and are opened through refs. The upper part of the page shows headers,
 * inputs, pictures and buttons directly, and three of those inputs share one text.
 */
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ask } from '@/host/question';
import { AlertView } from '@/ui/dialog/AlertView';
import { ConfirmDialog, ConfirmDialog2, ConfirmDialog3, FixedConfirmDialog } from '@/ui/dialog/ConfirmDialog';
import { ConfirmMask } from '@/ui/dialog/ConfirmMask';
import { ConsentMask } from '@/ui/dialog/ConsentMask';
import { Mask } from '@/ui/dialog/Mask';
import { NoticeDialog } from '@/ui/dialog/NoticeDialog';
import { NoticeMask } from '@/ui/dialog/NoticeMask';
import { PlainConfirmDialog } from '@/ui/dialog/PlainConfirmDialog';
import { CustomInput } from '@/ui/form/CustomInput';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { SearchBar } from '@/ui/form/SearchBar';
import { IdenPreview } from '@/ui/image/IdenPreview';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { ImagePre } from '@/ui/image/ImagePre';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { ListHolderPage } from '@/ui/list/ListHolderPage';
import { MainButton } from '@/ui/MainButton';
import { LargeLoad } from '@/ui/page/LargeLoad';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { PageTop } from '@/ui/page/PageTop';
import { SingleColumnPicker } from '@/ui/picker/SingleColumnPicker';
import { ActionModal } from '@/ui/sheet/ActionModal';
import type { ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { CustomActionSheet } from '@/ui/sheet/CustomActionSheet';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { SliderModal } from '@/ui/sheet/SliderModal';
import { colors } from '@/ui/theme';
import { Basics } from '../components/Basics';

/**
 * Fills the text of most dialogs below. The long-text sample repeats it 20 times, which is how the
 * dialog gets more content than usual.
 */
const question = '确认删除该商品吗？删除后可在回收站中找回，30天后将彻底清除';
/**
 * Draws the picture as an SVG data URI, so it needs no file and no network. The encoding matters
 * because the markup contains `%`, which begins an escape in a URI: `30%` must travel as `30%25`.
 */
const bag = (hue: number) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 400"><rect width="300" height="400" fill="hsl(${hue} 30% 90%)"/><path d="M100 180c0-90 100-90 100 0" fill="none" stroke="hsl(${hue} 40% 30%)" stroke-width="10"/><rect x="50" y="170" width="200" height="140" rx="16" fill="hsl(${hue} 50% 45%)"/></svg>`,
  )}`;
/**
 * The hues lie 120 degrees apart, so the three bags differ clearly when a viewer moves from one to
 * the next.
 */
const pictures = [20, 140, 260].map((hue) => ({ url: bag(hue) }));
/**
 * Rows for SingleColumnPicker, which is given `i_code="86"`, the `areacode` of the first row. The
 * codes are strings on both sides.
 */
const countries = [
  { name: '中国', ename: 'China', code: 'CN', areacode: '86' },
  { name: '中国香港', ename: 'Hong Kong', code: 'HK', areacode: '852' },
  { name: '日本', ename: 'Japan', code: 'JP', areacode: '81' },
  { name: '法国', ename: 'France', code: 'FR', areacode: '33' },
];

/** All dialogs, sheets, inputs, headers and pictures of the kit; `open` names one to show at once. */
export default function WidgetsBase({ route }: ScreenProps<'WidgetsBase'>) {
  // The route parameter is only the initial value: once the screen is mounted, a changed parameter
  // opens nothing. Undefined means that no overlay is shown, and a name that neither `widgets` nor
  // a `visible` test below knows has the same effect.
  const [open, setOpen] = useState(route.params?.open);
  // Shared by InputSearchUi, SearchBar and the multiline CustomInput, so typing in one changes all
  // three, and `clearInput` empties all three. The other CustomInputs are given no value.
  const [text, setText] = useState('珂薇尔');
  // Both refs are null until their sheets, at the end of the tree, have mounted, hence the `?.` in
  // `actions`.
  const sheet = useRef<ActionSheetRef>(null);
  const saveSheet = useRef<ActionSheetRef>(null);

  // Closes whatever is open, regardless of its name. It changes nothing when no overlay is shown,
  // which is why plain buttons on the page can use it too.
  const close = () => setOpen(undefined);
  // Returns a handler that closes only the named overlay. It reads the current state through the
  // updater, so a late close request can't shut a successor: with 'SliderModal' open,
  // `hide('CustomModal')` leaves 'SliderModal' in place.
  const hide = (name: string) => () => setOpen((current) => (current === name ? undefined : current));
  // Closes first and then shows the toast, so the message doesn't appear with the dialog still set
  // as open. Being async it hands its caller a promise, which settles at once because nothing is
  // awaited.
  const confirm = async () => {
    close();
    ToastBox.show('已确认');
  };
  // Base for the ConfirmDialog family. Variants copy it and override single fields, so a change
  // here reaches each of them.
  const record = { visible: true, title: '删除商品', content: question, confirmColor: colors.accent };
  // Variants write their own `obj` after spreading these props. The order counts: an `obj` placed
  // before the spread would be overwritten by this one.
  const recordProps = { obj: record, handleConfirm: confirm, handleCancel: close };
  // Props common to the two picture viewers. `visible` is fixed because each viewer is mounted
  // only while its name is in `open`.
  const viewer = { visible: true, previewImgs: pictures, showIndex: 1, handleClose: close };

  // The elements are created on every render, but only the one under `open` is mounted. That is
  // why their `visible` or `show` is constantly true: closing means unmounting. A key serves as
  // button title and as a value for the route's `open`, so renaming it changes both. Load and
  // LargeLoad get no close callback and stay until `open` changes.
  const widgets: Record<string, ReactNode> = {
    ConfirmDialog: <ConfirmDialog {...recordProps} />,
    'ConfirmDialog · 一个按钮': <ConfirmDialog {...recordProps} obj={{ ...record, hideCancel: true }} />,
    'ConfirmDialog · 长文': <ConfirmDialog {...recordProps} obj={{ ...record, content: question.repeat(20) }} />,
    'ConfirmDialog · isView': <ConfirmDialog {...recordProps} obj={{ ...record, isView: true }} />,
    ConfirmDialog2: <ConfirmDialog2 {...recordProps} />,
    ConfirmDialog3: <ConfirmDialog3 {...recordProps} obj={{ ...record, content: '确定退出登录吗？' }} />,
    FixedConfirmDialog: <FixedConfirmDialog {...recordProps} handleClose={close} />,
    PlainConfirmDialog: (
      <PlainConfirmDialog title="提示" content={question} handleClose={close} handleConfirm={confirm} />
    ),
    ConfirmMask: <ConfirmMask visible title="是否确认清空查价记录？" handleClose={close} handleConfirm={confirm} />,
    ConsentMask: <ConsentMask visible handleClose={close} handleConfirm={confirm} />,
    NoticeDialog: (
      <NoticeDialog visible title="提示" handleClose={close}>
        <Text style={styles.notice}>您的账号已在另一台设备登录，请重新登录</Text>
      </NoticeDialog>
    ),
    Mask: <Mask show title="温馨提示" message={question} handleCancel={close} handleConfirm={confirm} />,
    AlertView: (
      <AlertView
        visible
        title="指定接待确认"
        message="当前接待为李四，修改后，原用户将不会接待新客户咨询，是否确认修改？"
        cancel={{ text: '取消', onPress: close }}
        confirm={{ text: '确认', onPress: confirm, style: { color: colors.accent } }}
      />
    ),
    NoticeMask: <NoticeMask show title="提示" msg={question} handleConfirm={close} />,
    PreviewImg: <PreviewImg {...viewer} saveImg />,
    IdenPreview: <IdenPreview {...viewer} />,
    Load: <Load />,
    LargeLoad: <LargeLoad />,
  };

  // Things that are started by a call rather than by being rendered. Their names work only as
  // buttons: passing one as the route's `open` finds no entry in `widgets` and shows nothing.
  const actions: Record<string, () => void> = {
    // The sheet reports the choice to the callback passed with this call, and the toast prints the
    // index as received.
    CustomActionSheet: () => sheet.current?.onShowCustomActionSheet((index) => ToastBox.show(`选择了 ${index}`)),
    // Uses the same method name as the other sheet, since both refs have the type
    // `ActionSheetRef`.
    ActionModal: () => saveSheet.current?.onShowCustomActionSheet((index) => ToastBox.show(`选择了 ${index}`)),
    'ToastBox.show': () => ToastBox.show('登录成功！'),
    'ToastBox.showTop': () => ToastBox.showTop('请填写申诉原因'),
    'ToastBox.showBottom': () => ToastBox.showBottom('再按一次退出应用'),
    'HostQuestion · 权限': () =>
      ask({ title: '要允许“Velquor”拍摄照片和录制视频吗？', buttons: ['仅在使用中允许', '本次运行允许', '禁止'] }),
    'HostQuestion · 支付': () =>
      ask({
        title: '微信支付',
        message: '向“Velquor”付款',
        facts: [
          ['金额', '¥128.00'],
          ['付款方式', '零钱'],
        ],
        buttons: ['取消', '立即支付'],
        cancel: 0,
      }),
  };

  // The overlays follow the ScrollView as siblings, so they are drawn over the page and don't
  // scroll with it. CustomModal, SliderModal, SingleColumnPicker and ListHolderPage stay mounted
  // and are switched through `visible`, so they are missing from `widgets` and their names are
  // added to the button list by hand. A new one of this sort needs both its element and its name
  // there. In the picker `onSelect` only shows the name, and `open` is cleared by `onClose`.
  return (
    <PageFrame isForm title="组件 · 基础" rightTitle="保存" rightAction={() => ToastBox.show('已保存')}>
      <ScrollView contentContainerStyle={styles.page}>
        <ListHolderPage visible={open === 'ListHolderPage'} title="我的直播" />
        <Basics />
        <PageTop title="这是一个非常长的页面标题需要截断才能显示" isSafeView rightIcon="search" />
        <PageTop title="编辑昵称" isSafeView isEditShop isCanFinish />
        <View style={styles.dark}>
          <PageTop title="订单详情" isSafeView opaque titleStyle={{ color: colors.inverse }} />
        </View>
        <View style={styles.card}>
          <InputSearchUi
            icon="search"
            placeholder="搜索商品"
            value={text}
            onChangeText={setText}
            clearInput={() => setText('')}
          />
          <SearchBar style={styles.searchBar} value={text} onChangeText={setText} />
          <CustomInput
            count
            multiline
            maxLength={80}
            placeholder="请输入申诉原因"
            value={text}
            style={styles.area}
            onChangeText={setText}
          />
          <CustomInput icon="search" placeholder="输入编码" style={styles.withIcon} />
        </View>
        <View style={styles.card}>
          <View style={styles.row}>
            <ImageCustom url={pictures[0]?.url} label="手提包" style={styles.picture} />
            <ImageCustom url={pictures[1]?.url} rotation={180} style={styles.picture} />
            <ImageCustom url={pictures[1]?.url} isQuor style={styles.picture} />
            <ImagePre url="/missing.png" style={styles.picture} />
            <ImageCustom style={styles.picture} />
          </View>
        </View>
        <View style={[styles.card, styles.gap]}>
          <MainButton title="确认入库" onPress={confirm} />
          <MainButton title="确认入库" disabled onPress={confirm} />
          <View style={styles.row}>
            <MainButton title="取消" kind="white" style={styles.flex} onPress={close} />
            <MainButton title="保存草稿" kind="outlined" style={styles.flex} onPress={close} />
          </View>
          <View style={styles.row}>
            <MainButton isSmall title="查看物流" kind="outlined" onPress={close} />
            <MainButton isSmall title="去发货" onPress={close} />
          </View>
        </View>
        <View style={[styles.card, styles.gap]}>
          {[...Object.keys(widgets), 'CustomModal', 'SliderModal', 'SingleColumnPicker', 'ListHolderPage'].map(
            (name) => (
              <MainButton key={name} title={name} kind="outlined" onPress={() => setOpen(name)} />
            ),
          )}
          {Object.entries(actions).map(([name, action]) => (
            <MainButton key={name} title={name} kind="outlined" onPress={action} />
          ))}
        </View>
      </ScrollView>
      {open && widgets[open]}
      <CustomModal visible={open === 'CustomModal'} title="选择店铺" onRequestClose={hide('CustomModal')}>
        <View style={styles.sheet}>
          <CustomInput placeholder="搜索店铺" style={styles.withIcon} icon="search" />
          <MainButton title="确认选择" onPress={confirm} />
        </View>
      </CustomModal>
      <SliderModal visible={open === 'SliderModal'} onRequestClose={hide('SliderModal')}>
        <Text style={styles.notice}>筛选</Text>
      </SliderModal>
      <SingleColumnPicker
        data={countries}
        visible={open === 'SingleColumnPicker'}
        i_code="86"
        onClose={hide('SingleColumnPicker')}
        onSelect={({ name }) => ToastBox.show(name)}
      />
      <CustomActionSheet ref={sheet} />
      <ActionModal ref={saveSheet} />
    </PageFrame>
  );
}

/**
 * The sizes are computed once, when the module loads, so a later change of the screen width
 * doesn't alter them. Where `card` and `gap` are combined, `gap` comes second and its 20 replaces
 * the card's 24. `withIcon` has a left padding of 82 to keep the text clear of the icon.
 * `textAlignVertical` matters on Android, where a tall multiline input would otherwise centre its
 * text.
 */
const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), paddingVertical: scaleSizeW(24) },
  dark: { backgroundColor: colors.text },
  card: {
    gap: scaleSizeW(24),
    marginHorizontal: scaleSizeW(24),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  gap: { gap: scaleSizeW(20) },
  row: { flexDirection: 'row', gap: scaleSizeW(20) },
  flex: { flex: 1 },
  picture: { width: scaleSizeW(110), height: scaleSizeW(150), borderRadius: scaleSizeW(8), backgroundColor: '#F6F6F6' },
  searchBar: { height: scaleSizeW(72), paddingLeft: scaleSizeW(28), borderRadius: scaleSizeW(8) },
  area: {
    height: scaleSizeW(200),
    paddingTop: scaleSizeW(20),
    paddingLeft: scaleSizeW(20),
    borderRadius: scaleSizeW(8),
    backgroundColor: colors.page,
    textAlignVertical: 'top',
  },
  withIcon: {
    height: scaleSizeW(74),
    paddingLeft: scaleSizeW(82),
    borderRadius: scaleSizeW(8),
    backgroundColor: colors.page,
  },
  sheet: { gap: scaleSizeW(24), padding: scaleSizeW(24), paddingTop: scaleSizeW(40) },
  notice: { paddingVertical: scaleSizeW(40), textAlign: 'center', color: '#333333', fontSize: scaleSizeW(28) },
});
