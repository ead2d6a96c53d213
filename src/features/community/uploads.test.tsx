/*
 * Plays a user who writes posts and comments with pictures or a video, then reads from the
 * simulated platform what was stored. Photos are staged with `inAlbum`, and the buttons that pick,
 * remove and publish them are pressed by their labels. Stored addresses are fetched back through
 * `contentOf`, so what is compared is the content that arrived, in its order. The album must be
 * staged before the album button is pressed.
 */
import { comments, posts } from '@platform/community/records';
import { currentWorld } from '@platform/server';
import { endAccess } from '@platform/storage';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { press } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { resetTapClock } from '@/core/tap';
import { answerHost } from '@/host/hostModule';

const inAlbum = (...names: string[]) => playPhotos(names.map((name) => ({ uri: `file:///${name}` })));

/**
 * A name is looked up only once the press before it is done, so a later name may be a button that
 * an earlier press brings up.
 */
async function tap(...names: string[]) {
  for (const name of names) {
    resetTapClock();
    await userEvent.press(await screen.findByRole('button', { name }));
  }
}

/** In tests a stored file holds its own address on the phone. */
const contentOf = (urls: string[] = []) => Promise.all(urls.map(async (url) => (await fetch(url)).text()));
/**
 * The newest post is the last record, so read this after the screen has confirmed the publishing.
 */
const lastPostMedia = () =>
  posts(currentWorld())
    .at(-1)
    ?.material.map(({ material_url }) => material_url);

test('a post carries the pictures that were uploaded and kept; a failed upload loses none', async () => {
  await renderScreen('PublishPost', { category_id: 1 });
  inAlbum('a', 'b', 'c');
  await tap('添加图片', '相册', '删除图片2');
  // From here the upload of the same three photos fails. Pictures a and c, left from the first
  // round, must stay as they were.
  endAccess();
  await tap('添加图片', '相册');
  await screen.findByText('上传失败，请重试');
  await tap('发布');
  await screen.findByText(/^已发布到社区/);
  expect(await contentOf(lastPostMedia())).toEqual(['file:///a', 'file:///c']);
});

test('a video post needs its video, and carries it', async () => {
  inAlbum('film');
  await renderScreen('PublishPost', { category_id: 14 });
  await screen.findByText('视频专区');
  // Publishing without a video stays on the form and asks for one, so the same form can go on.
  await tap('发布');
  await screen.findByText('请上传视频');
  await tap('添加视频', '相册');
  await screen.findByLabelText('删除视频1');
  await tap('发布');
  await screen.findByText(/^已发布到社区/);
  const post = posts(currentWorld()).at(-1);
  expect(post?.type).toBe(2);
  expect(await contentOf(lastPostMedia())).toEqual(['file:///film']);
});

test('the zone of videos takes nothing else', async () => {
  await renderScreen('PublishPost', { category_id: 14 });
  await screen.findByText('视频专区');
  // Changing the kind of post clears the zone that the form was opened with, so publishing has to
  // ask for one.
  await press('图文');
  expect(screen.queryByText('视频专区')).toBeNull();
  inAlbum('a');
  await tap('添加图片', '相册', '发布');
  await screen.findByText('请选择专区');
});

test('while a video goes up the text can be written, and the post is not left unasked', async () => {
  inAlbum('film');
  // Holds the upload open until the test resolves it, so the steps in between happen while the
  // video is still going up.
  const late = Promise.withResolvers<boolean>();
  answerHost('AliyunOSS', 'upload', () => late.promise);
  await renderScreen('Community', { id: 14 });
  await tap('发帖');
  await press('视频');
  await tap('添加视频', '相册');
  await waitFor(() => expect(screen.getByRole('button', { name: '发布' })).toBeDisabled());
  expect(screen.queryByLabelText('加载中')).toBeNull();
  // The back button on the screen and the phone's own must both ask. Choosing to go on keeps the
  // form, which the second round needs.
  for (const leave of [() => tap('返回'), () => act(() => DeviceEventEmitter.emit('hardwareBackPress'))]) {
    await leave();
    await screen.findByText('离开后不会保留已填写的内容，确定离开吗？');
    await tap('继续填写');
  }
  await act(async () => late.resolve(true));
  // With the video removed the form is empty again, so leaving needs no question.
  await tap('删除视频1', '返回');
  expect(shownScreen()?.name).toBe('Community');
});

test('a comment may be pictures alone', async () => {
  await renderScreen('CommunityDetail', { id: 3 });
  inAlbum('a', 'b');
  await press('说点什么...');
  await tap('添加图片');
  await screen.findByLabelText('删除图片2');
  await tap('发布');
  await screen.findByText('评论成功');
  expect(await contentOf(comments(currentWorld()).at(-1)?.images)).toEqual(['file:///a', 'file:///b']);
});
