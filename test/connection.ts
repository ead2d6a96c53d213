import { lostHeader, platform } from '@platform/index';

/** As much of an `XMLHttpRequest` as an upload uses. A file of the phone holds its own address as its content. */
class UploadRequest {
  upload: { onprogress?: (event: { loaded: number; total: number }) => void } = {};
  onload?: () => void;
  onerror?: () => void;
  onabort?: () => void;
  onloadend?: () => void;
  status = 0;
  private url = '';
  private readonly headers: Record<string, string> = {};
  private readonly ending = new AbortController();

  open(_method: 'PUT', url: string) {
    this.url = url;
  }
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value;
  }
  abort() {
    this.ending.abort();
  }
  async send({ uri }: { uri: string }) {
    const { headers, ending } = this;
    const total = uri.length;
    try {
      this.upload.onprogress?.({ loaded: total / 2, total });
      const { status } = await fetch(this.url, { method: 'PUT', headers, body: uri, signal: ending.signal });
      this.upload.onprogress?.({ loaded: total, total });
      this.status = status;
      this.onload?.();
    } catch {
      if (ending.signal.aborted) this.onabort?.();
      else this.onerror?.();
    }
    this.onloadend?.();
  }
}

let test = 0;

/** A request that was never answered runs into its time limit, which may not tell the next test of a lost network. */
export function leaveRequests() {
  test += 1;
}

/** Requests of the app reach the local platform in this process, without a socket. */
export function connect() {
  globalThis.fetch = (async (input: string | URL | Request, init?: RequestInit) => {
    const answer = Promise.resolve(platform.request(input as string, init));
    const sender = test;
    const aborted = new Promise<never>((_, reject) => {
      init?.signal?.addEventListener('abort', () => sender === test && reject(new Error('Aborted')));
    });
    const response = await Promise.race([answer, aborted]);
    if (response.headers.has(lostHeader)) throw new TypeError('Network request failed');
    return response;
  }) as typeof fetch;
  Object.assign(globalThis, { XMLHttpRequest: UploadRequest });
}
