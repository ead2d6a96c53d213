import { passTime } from '@platform/clock';
import type { Samples, Stage } from '@test/samples';
import { getAuthenSerialListData, submitAuthenticationData } from './api';
import { getHomeIdenList } from './home/api';
import { createRealIdentityOrder, submitAuthenOrder } from './order/api';
import { getAuthenticationPointAction } from './photos/api';

const bags = { category_id: 1, category_name: '箱包' };

function first<T>([row]: T[]) {
  if (!row) throw new Error('The sample world has no such record.');
  return row;
}

async function series({ ask }: Stage) {
  const { id, name, image_url, brand } = first((await ask(getAuthenSerialListData, { brand_id: 101, ...bags })).data);
  return { ...bags, brand, brandid: brand.id, name: brand.name, sid: id, sname: name, image: image_url };
}

async function points(stage: Stage) {
  const { sid } = await series(stage);
  return (await stage.ask(getAuthenticationPointAction, { appraisal_classify_id: sid, is_show: 1 })).data;
}

async function imageOrder(stage: Stage, photos = '[]') {
  const { sid, sname, brand } = await series(stage);
  const form = { appraisal_classify_id: sid, service_id: 1, photos, form_token: 'form' } as const;
  const data = await stage.ask(submitAuthenticationData, form);
  return { ...bags, data, sname, brand, order_num: data.order_jd.order_num };
}

/** The expert asks for the last two photos, which were left out. */
async function askedOrder(stage: Stage) {
  const image = (await series(stage)).image;
  const photos = (await points(stage)).map((point, at, all) => ({ ...point, image: at < all.length - 2 ? image : '' }));
  const { order_num } = await imageOrder(stage, JSON.stringify(photos));
  await stage.ask(submitAuthenOrder, { order_num, pay_type: 3 });
  passTime();
  return { order_num };
}

async function realOrder(stage: Stage) {
  const { brand } = await series(stage);
  const { id } = await stage.ask(createRealIdentityOrder, { type: 2, b_id: brand.id, category_id: bags.category_id });
  return { ...bags, brand, type: 2, order_id: id } as const;
}

export const samples: Samples = {
  IdentifyADView: {
    start: {},
    category: { params: { show: true, showimagecategory: true }, hollow: true },
  },
  IdentifyCaseDetail: {
    genuine: { params: async ({ ask }) => ({ data: first((await ask(getHomeIdenList, {})).data) }) },
  },
  RealIdentityADView: {
    item: { params: { type: 2 } },
    listing: { params: { type: 1 } },
  },
  QORealIdentityADView: { start: {}, category: { params: { show: 1 } } },
  TakePhotoMustKnowView: { bags: { params: { category_id: 1 } }, other: { params: { category_id: 180 } } },
  IdentifyChooseBrandView: { bags: { params: { type: 0, ...bags } } },
  IdentifyChooseSerialView: { bags: { params: { id: 101, name: 'CORVELLE/珂薇尔', ...bags } } },
  IdentificationActionView: { bag: { params: series } },
  IdentificationView: { bag: { params: async (stage) => ({ data: await points(stage), beginIndex: 0 }) } },
  IdentificationAddPhotoView: { asked: { params: askedOrder } },
  IdentificationConfirmView: {
    photos: { params: imageOrder },
    item: { params: async (stage) => ({ ...(await series(stage)), type: 2 }), hollow: true },
    listing: { params: async (stage) => ({ ...(await series(stage)), type: 1, zj_c_id: 7001, zj_b_id: 8101 }) },
    estimate: {
      params: async (stage) => ({ ...bags, brand: (await series(stage)).brand, type: 4, submitparam: bags }),
      hollow: true,
    },
  },
  IdentificationProtocolView: { traced: { params: { type: 1 } } },
  IdentificationPayDoneView: {
    cancelled: { params: async (stage) => ({ ...(await imageOrder(stage)), payed: false }) },
    item: { params: async (stage) => ({ ...(await realOrder(stage)), payed: true }), hollow: true },
  },
};
