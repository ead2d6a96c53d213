/**
 * Shows the page that the address names after its "#", and talks to the app around it: pages post messages, the app
 * calls the functions in `offered`. In a frame the window's history belongs to the app, so the way back is kept here.
 */
const isFramed = parent !== window;
/**
 * Present only when the page runs inside a React Native web view; it decides how post reaches the
 * app.
 */
const phone = window.ReactNativeWebView;
const main = document.querySelector('main');
const bridge = document.querySelector('#bridge');
/**
 * Paths to return to, the latest last. Only open adds to it, and only in a frame.
 */
const trail = [];
/** The app's login, told once the page is shown. */
let userToken = '';
/**
 * Numbers the calls of show, so that a late answer can be recognised.
 */
let visits = 0;
let path = location.hash.slice(1) || '/pages/content/index';

/**
 * Messages travel as text: objects are turned into JSON, strings go out unchanged. The web view is
 * preferred over the frame, and in a plain browser tab the message is dropped.
 */
function post(message) {
  const text = typeof message === 'string' ? message : JSON.stringify(message);
  if (phone) phone.postMessage(text);
  else if (isFramed) parent.postMessage(text, '*');
}

const addressOf = (wanted) => `${location.href.split('#')[0]}#${wanted}`;

/**
 * Tells the surrounding window where the page is and whether goBack would have an effect, as the
 * frame's own history doesn't show it.
 */
function tellApp() {
  if (isFramed) post({ url: addressOf(path), title: document.title, canGoBack: trail.length > 0 });
}

async function show(wanted) {
  path = wanted;
  visits += 1;
  // Each call keeps its own number. If the reader opens a second page before the first has
  // arrived, the first finds visits changed and leaves the screen alone.
  const own = visits;
  tellApp();
  const headers = userToken ? { Authorization: `Bearer ${userToken}` } : {};
  // A failed request yields a page of its own, whose "#" link has an empty target and so makes the
  // click handler load the current path again.
  const answer = await fetch(`page?at=${encodeURIComponent(wanted)}`, { headers }).then(
    (response) => response.json(),
    () => ({ title: document.title, body: '<p class="empty">网络异常，请检查网络<a href="#">重新加载</a></p>' }),
  );
  if (visits !== own) return;
  document.title = answer.title;
  main.innerHTML = answer.body;
  scrollTo(0, 0);
  // Told a second time because the title is known only now; the call before the request already
  // announced the new address.
  tellApp();
}

/**
 * Outside a frame, setting the hash is enough: the browser records it and the hashchange listener
 * calls show.
 */
function open(wanted) {
  if (!isFramed) {
    location.hash = wanted;
    return;
  }
  // The current path has to be saved before show overwrites it.
  trail.push(path);
  show(wanted);
}

const say = (text) => {
  bridge.querySelector('output').textContent = text;
};

const offered = {
  // Calls show and not open, so that going back doesn't add the page just left to the trail.
  goBack: () => trail.length > 0 && show(trail.pop()),
  updateToken(token) {
    // Compared before the token is stored. A repeated token must not load the page again, which
    // would scroll the reader back to the top.
    const isNew = token !== userToken;
    userToken = token;
    say(`已登录（凭证尾号 ${token.slice(-4)}）`);
    // What the reader has bought isn't offered again.
    if (isNew) show(path);
  },
  uploadImage(text) {
    const { pictures } = JSON.parse(text);
    bridge
      .querySelector('div')
      .replaceChildren(
        ...pictures.map((url) => Object.assign(document.createElement('img'), { src: url, alt: '已上传的图片' })),
      );
  },
  courseLogin(text) {
    const status = main.querySelector('[data-course-login]');
    if (status) status.textContent = `已登录课程平台（${JSON.parse(text).tokenKey}）`;
  },
};
// Two ways lead to the same functions: an app that can run script in the page calls them on
// window, while a surrounding frame sends their names in messages.
Object.assign(window, offered);
// Assigning window.appToken only changes the status line; the value isn't kept, and reading it
// gives undefined.
Object.defineProperty(window, 'appToken', {
  set: (token) => say(token ? '工作台已登录' : '工作台未登录'),
});

// Accepts messages from the surrounding window only. Own keys are checked so that a name like
// "toString" can't call an inherited function.
addEventListener('message', ({ source, data }) => {
  if (source !== parent || !data) return;
  if (Object.hasOwn(offered, data.name)) offered[data.name](data.data);
  else if (data.name === 'appToken') window.appToken = data.data;
});

const pictures = () => [...bridge.querySelectorAll('img')].map((image) => image.src);

/** What the buttons of the strip ask the app for. */
const requests = {
  upload: () => ({ type: 66, data: { picture: pictures(), arrIndex: 0 } }),
  album: () => ({ type: 186, data: { url: main.querySelector('img')?.src ?? '' } }),
  goods: () => ({ type: 1111, data: { stock_code: bridge.dataset.goods } }),
  study: () => ({ type: 88, data: { degree: 35, page: path } }),
  back: () => ({ type: 33 }),
};

async function claim(button) {
  // Disabled while the request runs, so a second tap can't claim again. After a failure the button
  // stays and works once more; after success the server's text replaces it.
  button.disabled = true;
  const answer = await fetch('coupon', { method: 'POST', headers: { Authorization: `Bearer ${userToken}` } }).catch(
    () => undefined,
  );
  button.disabled = false;
  if (!answer?.ok) return;
  button.replaceWith(
    Object.assign(document.createElement('p'), { className: 'empty', textContent: await answer.text() }),
  );
}

addEventListener('click', (event) => {
  // One listener on the window serves buttons and links that show puts in later, as replacing
  // innerHTML would discard listeners set on the elements. closest also finds the button when its
  // image or label was tapped.
  const button = event.target.closest('button');
  if (button && 'claim' in button.dataset) claim(button);
  const { request, message } = button?.dataset ?? {};
  if (request) {
    post(requests[request]());
    if (request === 'study') say('已学习 35%，返回时上报');
  }
  // Messages in page markup are either JSON objects or bare words such as "logout"; the first
  // character tells them apart.
  if (message) post(message.startsWith('{') ? JSON.parse(message) : message);

  const link = event.target.closest('a');
  if (!link) return;
  // Stops the browser from following the link, since in a frame the hash must stay untouched.
  // Cutting the first character of the href assumes that links begin with "#".
  event.preventDefault();
  const wanted = link.getAttribute('href').slice(1);
  if (!wanted) show(path);
  else if (link.target && isFramed) post({ open: addressOf(wanted) });
  else open(wanted);
});

// Turns a form into a page visit: the exam opens "/pages/exam/exam-result?q0=0&q1=1&q2=0", and the
// result page reads the answers from that query.
addEventListener('submit', (event) => {
  event.preventDefault();
  open(`${event.target.getAttribute('action')}?${new URLSearchParams(new FormData(event.target))}`);
});

// Also covers the browser's back and forward buttons outside a frame.
addEventListener('hashchange', () => show(location.hash.slice(1)));

// The strip of test buttons appears only where an app is there to receive their messages.
bridge.hidden = !isFramed && !phone;
show(path);
