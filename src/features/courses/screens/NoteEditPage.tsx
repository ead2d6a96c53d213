import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState, StyleSheet } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { useLockFn } from '@/core/lock';
import { isReading } from '@/core/media/reading';
import { closePage, isInFront } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { isSpinning } from '@/core/request/spinner';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { CustomInput } from '@/ui/form/CustomInput';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { lastPageOf } from '@/ui/list/pages';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { barEdge } from '@/ui/styles';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { getNoteList, saveNote } from '../api';
import { ClassNotes } from '../notes/ClassNotes';
import type { Command } from '../notes/EditorPage';
import { cleanNote, isEmptyBody } from '../notes/html';
import { keysOf } from '../notes/keysOf';
import { NoteBody } from '../notes/NoteBody';
import { NoteTools } from '../notes/NoteTools';
import { findDraft, keepDraft } from '../notes/noteDraft';
import { ShareActionNote } from '../notes/ShareActionNote';
import type { CourseNote, NoteKeys, NoteText } from '../types';

type ListKeys = NoteKeys & { task_id?: number };

const tabs = [
  { id: 0, title: '我的笔记' },
  { id: 1, title: '同学作业' },
];

const heading = '学习笔记';

/** Writes the own note of a task or a lesson, and shows those of the class. */
export default function NoteEditPage({ route }: ScreenProps<'NoteEditPage'>) {
  const params = route.params ?? {};
  const keys = keysOf(params);
  if (keys) return <Note keys={keys} listKeys={{ task_id: params.task_id, ...keys }} />;
  return (
    <PageFrame title={heading}>
      <EmptyUi3 msg="笔记不存在" />
    </PageFrame>
  );
}

/** The class's list alone tells the id of a note. */
async function findOwn(listKeys: ListKeys) {
  const userId = await SessionStore.getUserID();
  for (let page = 1; page <= 5; page += 1) {
    const list = await dataOf(getNoteList({ ...listKeys, page, per_page: 100, loading: true }));
    const own = list?.data?.find(({ user_id }) => user_id === userId);
    if (own || !list || page >= lastPageOf(list, { page, per_page: 100 })) return own;
  }
}

function Note({ keys, listKeys }: { keys: NoteKeys; listKeys: ListKeys }) {
  // The note of a task is a homework: leaving the page doesn't send it in, while the note of a lesson is saved.
  const isHomework = !('goods_id' in keys);
  const page = usePage();
  const [tab, setTab] = useState(0);
  const [title, setTitle] = useState('');
  const [content, setContent] = useState('');
  const [commands, setCommands] = useState<Command[]>([]);
  const [shared, setShared] = useState<CourseNote>();
  const draft = useRef<Awaited<ReturnType<typeof findDraft>>>(undefined);
  const stored = useRecord<NoteText | null, NoteText>({
    async ask() {
      const reply = await saveNote(keys);
      draft.current = await findDraft(keys, reply?.data);
      return reply;
    },
    read: (note) => note ?? undefined,
    blank: {},
    onLoaded(note) {
      const shown = draft.current ?? note;
      setTitle(shown.title ?? '');
      setContent(shown.content ?? '');
    },
  });

  const isEmpty = !title.trim() && isEmptyBody(content);
  const isChanged = title !== (stored.data?.title ?? '') || content !== (stored.data?.content ?? '');
  const isUnsaved = stored.hasLoaded && isChanged && !isEmpty;

  const store = useLockFn(async () => {
    const reply = await succeed(saveNote({ ...keys, title, content: cleanNote(content), loading: true }));
    if (!reply) return false;
    stored.change({ title, content });
    await keepDraft(keys);
    return true;
  });

  async function save() {
    if (isEmpty) ToastBox.show('请输入标题或内容后保存');
    else if (await store()) ToastBox.show('保存成功');
  }

  async function share() {
    if (isEmpty) return ToastBox.show('请输入标题或内容后保存');
    if (isUnsaved && !(await store())) return;
    const own = await findOwn(listKeys);
    if (!own) return ToastBox.show('笔记已保存，暂时无法分享，请稍后重试');
    if (isInFront(page)) setShared(own);
  }

  const keep = async () => {
    if (stored.hasLoaded) await keepDraft(keys, stored.data, isUnsaved ? { title, content } : undefined);
  };
  const onBackground = useEffectEvent(keep);
  useEffect(() => {
    // The phone may end an app that isn't in front.
    const leaving = AppState.addEventListener('change', (state) => state !== 'active' && onBackground());
    return () => leaving.remove();
  }, []);

  async function leave() {
    // The spinner of a save or an upload covers the header's arrow, but not the back key.
    if (isSpinning() || isReading()) return;
    if (isHomework || !isUnsaved) {
      keep();
      if (isUnsaved) ToastBox.show('内容尚未提交，已为您保留');
      return closePage(page);
    }
    const isSaved = await store();
    if (isSaved) return closePage(page);
    // Another save is under way, which then decides.
    if (isSaved === undefined) return;
    keep();
    askUser({
      content: '笔记未能保存，离开后会保留在本机',
      cancelText: '继续编辑',
      confirmText: '离开',
      handleConfirm: () => closePage(page),
    });
  }
  useBackKey(leave);

  return (
    <PageFrame title={heading} isForm goBack={leave}>
      <TopTabs tabs={tabs} shouldBind tabId={tab} tabClick={({ id }) => setTab(id)} />
      {tab === 1 ? (
        <ClassNotes keys={listKeys} />
      ) : (
        <RecordView record={stored}>
          <CustomInput
            placeholder="请输入标题"
            maxLength={50}
            style={styles.title}
            value={title}
            onChangeText={setTitle}
          />
          <NoteBody html={content} commands={commands} onChange={setContent} />
          <NoteTools onCommand={(command) => setCommands((earlier) => [...earlier, command])} />
          <BottomBar style={styles.bar}>
            <MainButton style={styles.button} title="分享" kind="outlined" onPress={share} />
            <MainButton style={styles.button} title="保存" onPress={save} />
          </BottomBar>
        </RecordView>
      )}
      <ShareActionNote visible={shared !== undefined} shareItem={shared} onClose={() => setShared(undefined)} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  button: { flex: 1 },
  title: {
    ...textStyles.title,
    ...barEdge,
    height: scaleSizeW(100),
    paddingHorizontal: 16,
    backgroundColor: colors.card,
  },
});
