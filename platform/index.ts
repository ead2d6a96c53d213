// One line for each area.
import './address';
import './care';
import './chat';
import './community';
import './courses';
import './consignment';
import './customers';
import './devtools';
import './erp';
import './exhibitions';
import './finance';
import './gates';
import './goods';
import './estimates';
import './bids';
import './buyRequests';
import './home';
import './identify';
import './identifyOrders';
import './inspection';
import './listings';
import './locks';
import './inbound';
import './liteSales';
import './liteStock';
import './live';
import './login';
import './membership';
import './merchant';
import './wallet';
import './prices';
import './recognition';
import './school';
import './shopSettings';
import './staff';
import './marketplace';
import './sales';
import './trade';
import './market';
import './mine';
import './stockChecks';
import './verification';
import './warehouses';
import './sellerReturns';
import './sources';
import './web';
import { chatNews } from './chat/news';
import './workbench';
import { h5 } from './h5';
import { marketplaceSite } from './marketplace/site';
import { pages } from './pages';
import { picture } from './pictures';
import { platform } from './server';
import { storage } from './storage';
import { videos } from './videos';
import { wallets } from './wallets';

export { lostHeader, resetPlatform } from './server';
export { platform };

platform.route('/', chatNews);
platform.route('/h5/', h5);
platform.route('/marketplace', marketplaceSite);
platform.route('/oss', storage);
platform.route('/pages', pages);
platform.route('/videos', videos);
platform.route('/wallet', wallets);
platform.get('/pictures/*', (context) =>
  context.body(picture(decodeURIComponent(context.req.path.slice('/pictures/'.length))), 200, {
    'content-type': 'image/svg+xml',
    'cache-control': 'public, max-age=86400',
  }),
);
