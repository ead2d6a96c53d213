/*
 * Checks which missing entry a registration form reports first, and which fields the request
 * carries for a buyer, a seller at home and a seller abroad. The cases spread one of two filled
 * forms and override the fields in question.
 */
import { missingText, type RegisterForm, registerParams } from './rules';

/**
 * Fields that a buyer doesn't send are filled too, so their absence from the request proves
 * something; the spaces round the name show the trimming.
 */
const buyer: RegisterForm = {
  isSeller: false,
  username: ' 林晚 ',
  phone: '13912345678',
  captcha: '123456',
  category: [1, 157],
  isAbroad: false,
  province: '浙江省',
  city: '杭州市',
  area: '上城区',
  country: '日本',
  address: '湖滨路 28 号',
  imgList: ['https://cdn/a.jpg', 'https://cdn/b.jpg'],
};
const seller = { ...buyer, isSeller: true };

// Each of the first four rows lacks two entries, so it passes only if the earlier check wins.
test.each<[string | undefined, RegisterForm]>([
  ['请输入用户名', { ...seller, username: ' ', phone: '' }],
  ['请输入手机号', { ...seller, phone: '', captcha: '' }],
  ['请输入验证码', { ...seller, captcha: '', category: [] }],
  ['请选择主营类目', { ...seller, category: [], province: '' }],
  ['请选择店铺所在地', { ...seller, province: '' }],
  ['请选择所在国家', { ...seller, isAbroad: true, country: '' }],
  [undefined, { ...seller, isAbroad: true, province: '' }],
  [undefined, { ...seller, country: '' }],
  [undefined, { ...buyer, category: [], province: '' }],
])('%s', (text, form) => {
  expect(missingText(form)).toBe(text);
});

test('a form sends what belongs to its role and place', () => {
  const person = { phone: '13912345678', username: '林晚', platform: 1 };
  const shop = { ...person, identity: 2, category: [1, 157], address: '湖滨路 28 号' };
  const pictures = 'https://cdn/a.jpg,https://cdn/b.jpg';
  expect(registerParams({ ...buyer, avatar: 'https://cdn/me.jpg' })).toEqual({
    ...person,
    avatar: 'https://cdn/me.jpg',
    identity: 1,
  });
  expect(registerParams(seller)).toEqual({
    ...shop,
    image: pictures,
    province: '浙江省',
    city: '杭州市',
    area: '上城区',
  });
  // The province is still filled here and must go out as an empty string.
  expect(registerParams({ ...seller, isAbroad: true, imgList: [] })).toEqual({
    ...shop,
    image: '',
    province: '',
    city: '',
    area: '',
    country: '日本',
  });
});
