import { get } from '../request/endpoint';

/** Lets the holder put files into the object storage for a while. */
interface StorageAccess {
  credentials: { SecurityToken: string; AccessKeyId: string; AccessKeySecret: string };
  aliyun_oss_endpoint: string;
}

export const getStsToken = get<object, StorageAccess>('api/v1/oss/sts-token');
/** The same for whoever registers and has no session yet. */
export const getStsNoToken = get<object, StorageAccess>('api/v1/oss/sts-no-token');
