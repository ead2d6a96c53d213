/*
 * Hands the shared sending checks one case, the order of an authentication by photos: how to open
 * the form, what to tap, which endpoint is called and what the server must hold afterwards. The
 * four photos in `data` make the form ready to submit without the camera.
 */
import { identOrders } from '@platform/identify/records';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { screen } from '@testing-library/react-native';
import { submitAuthenticationData } from '../api';

const brand = { id: 108, name: 'HALVERN/赫尔文', logo: '' };
const watch = {
  brandid: 108,
  sid: 108157,
  name: brand.name,
  sname: '通用款式',
  image: '',
  category_name: '腕表',
  brand,
};
const data = Array.from({ length: 4 }, (_, at) => ({ id: 10815701 + at, name: '', image: `https://old/${at}` }));

testSending([
  {
    name: 'ordering an authentication by photos',
    async open() {
      await renderScreen('IdentificationActionView', { ...watch, category_id: 157, data });
      await screen.findByRole('button', { name: '表背' });
    },
    taps: ['提交鉴定'],
    isCheckout: true,
    endpoint: submitAuthenticationData,
    // Splitting at the address gives one piece more than there are matches, hence the - 1: no
    // order gives 0, one order 4, a second one would give 8.
    count: () => ({
      orders: identOrders(currentWorld()).length,
      photos:
        JSON.stringify(identOrders(currentWorld()).map(({ photos }) => photos?.given)).split('https://old/').length - 1,
    }),
    change: { orders: 1, photos: 4 },
    done: () => shownScreen()?.name === 'IdentificationConfirmView',
  },
]);
