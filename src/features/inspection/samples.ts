/*
 * Provides route params for opening the inspection screens, grouped by screen and then by case.
 * Cases tied to an order are functions of the stage: when called, they ask sampleDetection for a
 * named order in its world and take the id, number or brand from it. Fixed cases are plain
 * objects, and some cases add a text to tap.
 */
import { sampleDetection } from '@platform/inspection/records';
import type { Samples, Stage } from '@test/samples';

type Name = Parameters<typeof sampleDetection>[1];

const bags = { category_id: 1, category_name: '箱包' };
/**
 * The extra fields are spread after the id, so the unpaid case yields order_id plus isShowPay:
 * true, which makes the detail screen start with its pay panel wanted.
 */
const order = (name: Name, more = {}) => ({
  params: ({ world }: Stage) => ({ order_id: sampleDetection(world, name).id, ...more }),
});
const report = (name: Name) => ({
  params: ({ world }: Stage) => ({ order_no: sampleDetection(world, name).order_no }),
});
const ordering = ({ world }: Stage) => ({ ...bags, brand: sampleDetection(world, 'toSend').brand });

export const samples: Samples = {
  QOIdentifyChooseBrandView: { bags: { params: bags } },
  QOIdentificationConfirmView: { cards: { params: ordering }, wallet: { as: 'peer', params: ordering } },
  QOIdentificationPayDoneView: { paid: order('toSend') },
  QOSendCommercialView: {
    pickup: order('toSend'),
    time: { ...order('toSend'), tap: ['上门时间*'] },
    courier: { ...order('toSend'), tap: ['自行寄出'] },
  },
  QORealIdentificationDetailView: {
    sentBack: order('sentBack'),
    unpaid: order('unpaid', { isShowPay: true }),
    toSend: order('toSend'),
    booked: order('booked'),
    sent: order('sent'),
    failed: order('failed'),
    closed: order('closed'),
  },
  QoCombineListView: { testing: { params: { index: 1, orderstatus: 2 } }, physical: { params: { index: 0 } } },
  IdenReport: { bag: report('sentBack'), watch: report('failed'), older: report('old') },
};
