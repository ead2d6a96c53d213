/*
 * Serves the agreement texts as small web pages, one route for each entry. The markup is put
 * together from the table once, when the module loads, and a request only wraps the finished parts
 * in a page. Adding an entry to the table is enough to add a page.
 */
import { Hono } from 'hono';

interface Text {
  title: string;
  /** It is shown in a card that has its title already. */
  isEmbedded?: boolean;
  /**
   * Maps a heading to its paragraph. Pages follow the order in which the keys are written, except
   * that keys which are whole numbers would come first.
   */
  sections: Record<string, string>;
}

/** The texts that a login agrees to, as plain pages. */
const texts: Record<string, Text> = {
  'user-rule': {
    title: 'Velquor 服务协议',
    sections: {
      账号: '您使用本人的手机号注册和登录。请妥善保管验证码，不要告诉他人；通过您的账号进行的操作由您负责。',
      交易: '您发布的商品信息应当真实、完整，并保证对商品拥有处分权。平台为交易双方提供信息展示、鉴定、资金托管等服务，买卖合同由交易双方订立。',
      禁止行为:
        '不得发布假冒、来源不明或法律禁止流通的商品，不得虚假交易，不得骚扰其他用户。违反约定的，平台可以下架商品、限制功能或停用账号。',
      费用: '鉴定、会员、保养等服务按页面展示的价格收费，付款前您可以看到全部费用。',
      协议变更: '协议内容变更时，平台会在应用内提前通知。您不同意变更的，可以停止使用并注销账号。',
    },
  },
  'accountServe.html': {
    title: '商家服务承诺协议',
    sections: {
      商品: '商家承诺所售商品均为正品，如实描述成色、瑕疵与附件，并对商品拥有处分权。',
      发货与售后: '商家应在约定时限内发货，及时处理买家的售后申请；鉴定不通过的商品，商家承担退回费用。',
      结算: '买家确认收货 7 天后，订单资金结算为余额，可提现至商家本人的银行卡。',
      保证金: '违反本协议给买家造成损失的，平台可以从店铺保证金中先行赔付。商家可随时申请退回保证金。',
    },
  },
  'accountBail.html': {
    title: '买家保证金协议',
    isEmbedded: true,
    sections: {
      用途: '缴纳买家保证金后，您可以在直播间参与抢购。保证金由平台保管，不计利息。',
      扣除: '抢购成功后无故不付款的，平台可以按直播规则扣除部分或全部保证金。',
      退回: '您可以申请将保证金退回本人名下的银行卡，审核通过后通常 3 个工作日内到账。',
    },
  },
  'secret-rule': {
    title: 'Velquor 隐私条款',
    sections: {
      我们收集的信息:
        '登录需要您的手机号；开通店铺需要店铺名称、所在地和主营类目；下单需要收货地址。相机、相册和位置只在您使用相应功能并授权后读取。',
      信息的用途: '这些信息用于登录验证、完成交易、发送订单通知和保障账号安全，不会用于您未同意的其他用途。',
      信息的共享: '只有完成服务所必需时，我们才会把相应信息提供给物流、支付和鉴定机构。',
      信息的保存: '信息保存在中国境内。注销账号后，除法律要求保留的交易记录外，您的信息将被删除或匿名处理。',
      您的权利: '您可以在“我的”中查看、修改个人信息，可以随时在系统设置中撤回授权，也可以注销账号。',
    },
  },
};

const style = `body{max-width:640px;margin:0 auto;padding:32px 24px 64px;color:#111a34;font:16px/1.8 sans-serif}
h1{font-size:24px}h2{margin:32px 0 8px;font-size:17px}p{margin:0;color:#41485d}`;

export const pages = new Hono();
// The key is the path as it stands, so one that ends in .html is served with that ending.
for (const [name, { title, sections, isEmbedded }] of Object.entries(texts)) {
  // Headings and texts go into the markup unchanged, so a literal < or & must be written as an
  // entity.
  const body = Object.entries(sections).map(([heading, text]) => `<h2>${heading}</h2><p>${text}</p>`);
  const head = `<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>`;
  // An embedded page drops its h1 and its padding, as the inline style outranks the sheet, but
  // keeps its title in the head.
  pages.get(`/${name}`, (context) =>
    context.html(`<!doctype html><html lang="zh"><head>${head}<style>${style}</style></head>
${isEmbedded ? '<body style="padding:0">' : `<body><h1>${title}</h1>`}${body.join('')}</body></html>`),
  );
}
