import './files';
import { nativeEmitter } from '@/core/emitter';
import { signUpload } from '@/core/media/storageSignature';
import { hostModule, standIn } from './hostModule';

interface Access {
  securityToken: string;
  keyId: string;
  secret: string;
  endpoint: string;
}

interface Patience {
  /** How often a broken upload starts anew. */
  maxRetryCount: number;
  /** Seconds without any progress. */
  timeoutIntervalForRequest: number;
  /** Seconds for the whole file. */
  timeoutIntervalForResource: number;
}

let access: Access | undefined;
let patience: Patience;

/** A bucket is a host of its own, or a folder where the endpoint is one. */
function addressOf(endpoint: string, bucket: string, key: string) {
  const { protocol, host, pathname } = new URL(endpoint.includes('://') ? endpoint : `https://${endpoint}`);
  const folder = pathname.replace(/\/$/, '');
  return `${protocol}//${folder ? `${host}${folder}/${bucket}` : `${bucket}.${host}`}/${encodeURI(key)}`;
}

function send(url: string, headers: Record<string, string>, body: XMLHttpRequestBodyInit): Promise<number> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    const { timeoutIntervalForRequest, timeoutIntervalForResource } = patience;
    let idle: ReturnType<typeof setTimeout>;
    let last = { at: Date.now(), size: 0 };
    const watch = () => {
      clearTimeout(idle);
      idle = setTimeout(() => request.abort(), timeoutIntervalForRequest * 1000);
    };
    request.upload.onprogress = ({ loaded, total }) => {
      watch();
      const now = { at: Date.now(), size: loaded };
      const seconds = Math.max(0.001, (now.at - last.at) / 1000);
      const speed = ((now.size - last.size) / seconds / 1048576).toFixed(2);
      last = now;
      nativeEmitter.emit('uploadProgress', { totalSize: total, currentSize: loaded, speed });
    };
    request.onload = () => resolve(request.status);
    request.onerror = request.onabort = request.ontimeout = () => reject(new Error('The upload broke off.'));
    request.onloadend = () => clearTimeout(idle);
    request.open('PUT', url);
    request.timeout = timeoutIntervalForResource * 1000;
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    watch();
    request.send(body);
  });
}

/** The client of the object storage. It alone knows the credentials. */
standIn('AliyunOSS', {
  initWithSecurityToken(securityToken: string, keyId: string, secret: string, endpoint: string, options: Patience) {
    access = { securityToken, keyId, secret, endpoint };
    patience = options;
  },
  /** True when the storage has taken the file; rejects when it can't be reached. */
  async upload(bucket: string, key: string, path: string, type: string): Promise<boolean> {
    if (!access) return false;
    const { securityToken, keyId, secret, endpoint } = access;
    const body = await hostModule('RNFiles').content?.(path);
    for (let retries = patience.maxRetryCount; ; retries -= 1) {
      const date = new Date().toUTCString();
      const signature = signUpload({ bucket, key, type, date, securityToken }, secret);
      const headers = {
        'Content-Type': type,
        'x-oss-date': date,
        'x-oss-security-token': securityToken,
        Authorization: `OSS ${keyId}:${signature}`,
      };
      try {
        const status = await send(addressOf(endpoint, bucket, key), headers, body);
        if (status < 500 || retries === 0) return status >= 200 && status < 300;
      } catch (error) {
        if (retries === 0) throw error;
      }
    }
  },
});
