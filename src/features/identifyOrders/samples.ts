/*
 * Supplies the route params with which the order screens can be opened on sample data, keyed by
 * screen and then by case. Three small builders cover the ways in which a screen finds its record:
 * by order number, by order id or by report number. Their params are functions of the stage,
 * because those keys can be read only from a world that already exists.
 */
import { sampleOrder } from '@platform/identifyOrders/samples';
import { sampleDetection } from '@platform/inspection/records';
import type { Samples, Stage } from '@test/samples';

/**
 * Taken from the platform's own function, so a sample name it does not know fails to compile.
 */
type Name = Parameters<typeof sampleOrder>[1];

const byPhotos = (name: Name) => ({
  params: ({ world }: Stage) => ({ order_num: sampleOrder(world, name).order_num }),
});
/**
 * `more` is merged in last, for screens that need further params beside the id, such as the parcel
 * entered before.
 */
const inHand = (name: Name, more = {}) => ({
  params: ({ world }: Stage) => ({ order_id: sampleOrder(world, name).id, ...more }),
});
const report = (name: Parameters<typeof sampleDetection>[1]) => ({
  params: ({ world }: Stage) => ({ order_no: sampleDetection(world, name).order_no }),
});

/**
 * A letter of `type` 1 is looked up by id, so the `listing` case passes an id as `order_num`,
 * unlike `photos`, which passes a real order number.
 */
export const samples: Samples = {
  CombineListView: {
    photos: { params: { index: 0, orderstatus: 1 } },
    items: { params: { index: 1, orderstatus: 1 }, hollow: true },
  },
  IdentificationResultView: {
    passed: byPhotos('passed'),
    record: { ...byPhotos('passed'), tap: ['鉴定记录'] },
    unpaid: byPhotos('unpaid'),
    late: byPhotos('late'),
    asked: byPhotos('asked'),
    failed: byPhotos('failed'),
    undecided: byPhotos('undecided'),
    closed: byPhotos('closed'),
  },
  RealIdentificationDetailView: {
    back: inHand('itemBack'),
    unpaid: inHand('itemUnpaid'),
    sent: inHand('itemSent'),
    failed: inHand('itemFailed'),
  },
  SendCommercialView: {
    first: inHand('itemToSend', { type: 2 }),
    update: inHand('itemSent', { senderid: 1, logisticcode: 'jd', logisticOrderNo: 'JD0012345678' }),
  },
  IdentificationFinalResultView: {
    photos: byPhotos('passed'),
    listing: { params: ({ world }) => ({ order_num: sampleOrder(world, 'itemBack').id, type: 1 }), hollow: true },
  },
  IdentificationFinalResultViewNew: { failed: byPhotos('failed') },
  NewIdentificationFinalResultView: { passed: report('sentBack'), undecided: report('old') },
};
