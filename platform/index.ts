import './login';
import { pages } from './pages';
import { picture } from './pictures';
import { platform } from './server';
import { storage } from './storage';

export { lostHeader, resetPlatform } from './server';
export { platform };

platform.route('/oss', storage);
platform.route('/pages', pages);
platform.get('/pictures/*', (context) =>
  context.body(picture(decodeURIComponent(context.req.path.slice('/pictures/'.length))), 200, {
    'content-type': 'image/svg+xml',
    'cache-control': 'public, max-age=86400',
  }),
);
