/*
 * Turns a name into an SVG: a page of text 750 wide if the sheets hold that name, otherwise
 * whatever drawBanner returns for it. A page is a dark header with title and motto, then one
 * numbered white card for each section. Its height follows from the number of sections.
 */
import { drawBanner } from './banners';
import { box, path } from './paint';
import { words } from './signs';
import { svg } from './studio';

type Sheet = [title: string, motto: string, ...sections: [heading: string, text: string][]];

const sheets: Record<string, Sheet> = {
  industry: [
    '行业介绍',
    '让闲置的好物继续流转',
    ['不断增长的存量', '每年售出的箱包、腕表与首饰，多数在衣橱里闲置。它们是二手市场最稳定的货源。'],
    ['信任是第一门槛', '真假、成色与价格都要说得清楚。统一的鉴定与分级，让买卖双方放心成交。'],
    ['门店依然重要', '看实物、当面验、即时回款，是线上无法替代的体验，也是回收的主要入口。'],
    ['同行之间的流通', '一件货在本店滞销，在另一座城市可能正被寻找。共享货源让周转更快。'],
  ],
  company: [
    '公司介绍',
    '您身边的二奢好店',
    ['我们做什么', 'Plessa 经营二手奢侈品的回收、寄卖、销售与养护，门店分布在多座城市。'],
    ['一件一鉴', '每件商品入库前都经过鉴定与成色分级，售出后可以凭货号追溯。'],
    ['一盘货', '所有门店共用一套库存，顾客在任何一家店都能调到全国的货。'],
  ],
  join: [
    '有关加盟',
    '从选址到开业，全程陪跑',
    ['咨询与评估', '添加专属顾问，沟通城市、预算与经营计划，获得一份定制方案。'],
    ['签约与培训', '店主与店员在商学院完成鉴定、估价和门店运营课程。'],
    ['铺货与开业', '总部提供首批货品与陈列方案，并开通加盟货链通和小程序店铺。'],
    ['持续支持', '远程鉴定、行情数据与滞销品调换，长期对加盟店开放。'],
  ],
  lease: [
    '货源租赁说明',
    '先铺货，售出再结算',
    ['选货', '在租赁货源中挑选商品，把货号发给租赁顾问，确认库存与租期。'],
    ['押金与发货', '按约定缴纳押金后由连锁仓库保价发出，签收时请当面核对成色与附件。'],
    ['售出结算', '租期内售出的商品按同行价结算，高出的部分归门店所有。'],
    ['到期归还', '未售出的商品按原状寄回，验收无误后退还押金。'],
  ],
  activity: [
    '活动规则',
    '参与前请仔细阅读',
    ['参与资格', '完成实名认证的用户均可参加，同一账号、同一设备视为同一用户。'],
    ['奖励发放', '奖励在活动结束后七个工作日内发放到卡包，不可转让或兑换现金。'],
    ['其他说明', '取消或退款的订单不计入活动。如有疑问，请联系在线客服。'],
  ],
};

const gold = '#d9bc8c';

/** The chain's long pages of text, and its banners. */
export function drawChain(name: string) {
  // Only own keys count, so a name like "constructor" doesn't find something inherited.
  const sheet = Object.hasOwn(sheets, name) ? sheets[name] : undefined;
  if (!sheet) return drawBanner(name);
  const [title, motto, ...sections] = sheet;
  // Cards are 220 high and start 244 apart, with 44 left free below the last: four sections give
  // 1236, and the last card ends at 1192.
  const height = 260 + sections.length * 244;
  // A line of text takes up to 22 characters, and a comma or full stop that comes next stays with
  // it instead of opening the following line. Baselines lie 124, 168 and 212 below the card's top,
  // so a height of 220 holds three lines.
  const cards = sections.map(([heading, text], index) => {
    // The first card starts at 240, above the header's end at 300, and covers part of it because
    // cards are painted later.
    const top = 240 + index * 244;
    return [
      path(box(24, top, 702, 220, 20), '#fff'),
      words(`0${index + 1}`, 56, top + 66, 34, '#b08d57', 0, 'font-weight="bold"'),
      words(heading, 116, top + 65, 32, '#111a34', 0, 'font-weight="bold"'),
      ...(text.match(/.{1,22}[，。]?/gu) ?? []).map((line, row) =>
        words(line, 56, top + 124 + row * 44, 27, '#41485d', 0, ''),
      ),
    ].join('');
  });
  return svg(
    [
      path(box(0, 0, 750, height), '#f7f8fa'),
      path(box(0, 0, 750, 300), '#2b2622'),
      words(title, 375, 116, 54, gold, 6, 'text-anchor="middle" font-weight="bold"'),
      words(motto, 375, 180, 28, '#fff', 2),
      ...cards,
    ].join(''),
    750,
    height,
  );
}
