import { guarded } from '../faults';
import { fetchWhole } from './fetchWhole';
import type { Reply } from './host';

export interface RequestOptions {
  method?: 'get' | 'head' | 'post';
  body?: string | Uint8Array<ArrayBuffer>;
  headers?: Record<string, string>;
  cache?: RequestCache;
  /** Told of the bytes received so far, and of how many will come, 0 when nobody knows. */
  progress?: (received: number, total: number) => void;
  /** Milliseconds without a byte after which nobody waits any more. */
  patience?: number;
}

/** Why a request brought no answer. The status is 0 when there was no connection at all. */
export class RequestFailure extends Error {
  constructor(
    readonly status: number,
    reason: string,
    /** With what the server may say of it. */
    readonly reply?: Reply,
  ) {
    super(`Request failed Status:${status} ${reason}`.trimEnd());
  }
}

/** Sends an HTTP request and answers the reply's text; fails with a `RequestFailure`. */
export async function request(address: string, options?: RequestOptions): Promise<string> {
  return new TextDecoder().decode(await requestBytes(address, options));
}

export async function requestBytes(address: string, options: RequestOptions = {}): Promise<Uint8Array<ArrayBuffer>> {
  const { method = 'get', body, cache, headers, patience, progress } = options;
  const tell = progress && ((received: number, total: number): void => guarded(progress, null, received, total));
  try {
    const reply = await fetchWhole(address, { patience, progress: tell }, { method, body, cache, headers });
    if (!reply.ok) throw new RequestFailure(reply.status, reply.statusText, reply);
    return new Uint8Array(await reply.arrayBuffer());
  } catch (error) {
    throw error instanceof RequestFailure ? error : new RequestFailure(0, (error as Error).message);
  }
}
