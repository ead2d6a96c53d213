import { blankGoods } from '@platform/world/goods';
import { paramsOf } from '@test/samples';
import { categoryIds } from '@/core/codes/categories';
import { erpGoodsDetail } from '@/erp/common/api';
import { erpEditGoods } from '@/features/inbound/api';
import { resetData } from '@/features/inbound/form/rules';
import { dataFromDetail, getSubmitValue } from '@/features/inbound/form/sections';

test.each(['clothes', 'watches'] as const)(
  'an edit of %s empties what was emptied, and keeps the attributes that the category does not show, but not for another category',
  (category) =>
    paramsOf({
      async params({ world, ask }) {
        const goods = world.goods.find((one) => one.shop_id === 101 && one.category_id === categoryIds[category]);
        if (!goods) throw new Error('No such goods.');
        const { child_category, erp_goods_attribute } = structuredClone(goods);
        const data = dataFromDetail(await ask(erpGoodsDetail, { id: goods.id }), 'edit');
        await ask(erpEditGoods, { ...getSubmitValue({ ...data, size: '' }, 'edit'), id: goods.id });
        expect(goods).toMatchObject({ child_category, erp_goods_attribute: { ...erp_goods_attribute, size: '' } });

        const asBag = { ...data, ...resetData(categoryIds.bags), brand: data.brand };
        await ask(erpEditGoods, { ...getSubmitValue(asBag, 'edit'), id: goods.id });
        expect(goods.erp_goods_attribute).toEqual(blankGoods().erp_goods_attribute);
        return {};
      },
    }),
);
