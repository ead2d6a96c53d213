/*
 * Checks the address rules as plain functions, with tables of input and expected answer and no
 * screen. Own addresses are built from the configured H5 root, because sharing, invitations and
 * the person's data depend on whether the page is an own one.
 */
import { AppConfig } from '@/core/config';
import { canShareLink, getRequestObjBuyUrl, invitationIn, withPerson } from './rules';

const h5 = (path: string) => `${AppConfig.htmlUrl}/pages/${path}`;

// The first known id with a value wins; `id` without an equals sign is passed over, so
// `resource_id=7` answers.
test.each([
  ['x?id=5&resource_id=7', { id: '5' }],
  ['x?cid=12', { resource_id: '12' }],
  ['x?a=1&md5_id=9', { md5_id: '9' }],
  ['x?id&resource_id=7', { resource_id: '7' }],
  ['x?x=1&constructor=2', {}],
  ['x', {}],
])('%s names the course item %j', (path, id) => {
  expect(getRequestObjBuyUrl(h5(path))).toEqual(id);
});

// The last pair that contains `invite_code` decides, so `my_invite_code=CD` hides the `AB` before
// it.
test.each([
  ['a=1&invite_code=AB', 'AB'],
  ['invite_code=AB&my_invite_code=CD', ''],
  ['my_invite_code=AB', ''],
  ['a=1', ''],
])('the query %s brings the invitation "%s"', (query, code) => {
  expect(invitationIn(h5(`x?${query}`))).toBe(code);
});

// A start on the content page allows sharing even at a foreign address, but not while the address
// is empty.
test.each([
  [h5('shop/index?shop_id=1'), '', true],
  [h5('exam/exam-result'), '', false],
  [h5('coupon/index'), '', false],
  ['https://a.example/pages/shop/index', '', false],
  [`https://a.example/?${h5('shop/index')}`, '', false],
  ['https://a.example/', h5('content/index?id=1'), true],
  ['', h5('content/index?id=1'), false],
])('%s after %s can be shared: %s', (url, start, expected) => {
  expect(canShareLink(url, start)).toBe(expected);
});

test('a name stays one value of the link', () => {
  const person = { avatar: 'https://a.example/1.png?a=1&b=2', username: 'A&B #1 店', invite_code: 'VQ1' };
  const [, query = ''] = withPerson(h5('activity/index?activity_id=1'), person).split('?activity_id=1&');
  expect(Object.fromEntries(new URLSearchParams(query))).toEqual(person);
  expect(withPerson(h5('coupon/index'), person)).toBe(h5('coupon/index'));
  const foreign = 'https://a.example/pages/activity/index?activity_id=1';
  expect(withPerson(foreign, person)).toBe(foreign);
});
