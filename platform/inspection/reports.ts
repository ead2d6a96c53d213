import { categoryIds } from '@/core/codes/categories';
import { inspectionResults } from '@/core/codes/inspection';
import { appraisalReportDetail } from '@/features/identifyOrders/api';
import { getDetectionAppraisalDetail } from '@/features/inspection/api';
import { answer, type Call } from '../answer';
import { remarks } from '../identifyOrders/expert';
import { centrePhotos, sampleItem } from '../identifyOrders/physical';
import { found } from '../records';
import { seenDetection } from './find';
import { categoryName } from './orders';

interface Traits {
  material: string;
  color: string;
  size: string;
  origin_area: string;
}

const usual: Traits = { material: '牛皮', color: '黑色', size: '均码', origin_area: '意大利' };

const traits: Record<number, Traits> = {
  [categoryIds.bags]: { material: '小牛皮', color: '黑色', size: '包底长 25cm', origin_area: '法国' },
  [categoryIds.watches]: { material: '精钢', color: '银色', size: '表径 40mm', origin_area: '瑞士' },
  [categoryIds.jewellery]: { material: '18K金', color: '金色', size: '总重 5.62g', origin_area: '意大利' },
};

const gold = [
  { name: '金', symbol: 'Au', concentration: 75.2 },
  { name: '银', symbol: 'Ag', concentration: 12.6 },
  { name: '铜', symbol: 'Cu', concentration: 12.2 },
];

/** What both kinds of report say of a tested item. */
function findings(call: Call, order_no: string) {
  const order = seenDetection(call, { order_no });
  const { brand, category_id } = order;
  const goods = order.goods ?? sampleItem(call.world, brand.id, category_id);
  const colour = goods?.erp_goods_attribute.color_classification.name;
  const { result, at } = found(order.verdict, '检测报告尚未出具');
  return {
    order,
    pictures: centrePhotos(goods),
    common: {
      ...(traits[category_id] ?? usual),
      ...(colour && { color: colour }),
      order_no,
      category_id,
      category_name: categoryName(call.world, category_id),
      brand_logo: brand.logo,
      appraisal_result: result,
      appraisal_time: at,
      trace_code: result === inspectionResults.passed ? (order.trace_code ?? `Q${880_000_000 + order.id}`) : '',
      no_result_reason_content: result === inspectionResults.undecided ? remarks[3] : '',
    },
  };
}

answer(getDetectionAppraisalDetail, ({ order_no }, call) => {
  const { order, pictures, common } = findings(call, order_no);
  const [english_brand_name, chinese_brand_name] = order.brand.name.split('/');
  const isPassed = common.appraisal_result === inspectionResults.passed;
  const maintenance = isPassed
    ? ['表面清洁', '除菌消毒', '加挂防伪扣'].map((name) => ({ name, result_name: '已完成' }))
    : [];
  return {
    ...common,
    is_new_version: Number(order.name !== 'old'),
    english_brand_name,
    chinese_brand_name,
    photos: pictures.map((result) => ({ result })),
    degree: isPassed ? 980 : 0,
    maintenance,
    maintenance_count: maintenance.length,
    metal_content: order.category_id === categoryIds.jewellery ? gold : [],
  };
});

answer(appraisalReportDetail, ({ order_no }, call) => {
  const { order, pictures, common } = findings(call, order_no);
  return { ...common, brand_name: order.brand.name, whole_img: pictures, detail_img: pictures.slice(2) };
});
