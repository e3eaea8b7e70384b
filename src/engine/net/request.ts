import { guarded } from '../faults';
import { host } from './host';
import type { Reply } from './host';

export interface RequestOptions {
  method?: 'get' | 'post';
  body?: string | Uint8Array<ArrayBuffer>;
  headers?: Record<string, string>;
  /** Told of the bytes received so far, and of how many will come, 0 when nobody knows. */
  progress?: (received: number, total: number) => void;
}

/** Why a request brought no answer. The status is 0 when there was no connection at all. */
export class RequestFailure extends Error {
  constructor(
    readonly status: number,
    reason: string,
  ) {
    super(`Request failed Status:${status} ${reason}`.trimEnd());
  }
}

/** Sends an HTTP request and answers the reply's text; fails with a `RequestFailure`. */
export async function request(address: string, options?: RequestOptions): Promise<string> {
  return new TextDecoder().decode(await requestBytes(address, options));
}

export async function requestBytes(address: string, options: RequestOptions = {}): Promise<Uint8Array<ArrayBuffer>> {
  const { method = 'get', body, headers, progress } = options;
  try {
    const reply = await host.fetch(address, { method, body, headers });
    if (!reply.ok) throw new RequestFailure(reply.status, reply.statusText);
    return progress && reply.body ? await readTelling(reply, progress) : new Uint8Array(await reply.arrayBuffer());
  } catch (error) {
    throw error instanceof RequestFailure ? error : new RequestFailure(0, (error as Error).message);
  }
}

async function readTelling(reply: Reply, progress: NonNullable<RequestOptions['progress']>): Promise<Uint8Array<ArrayBuffer>> {
  const total = Number(reply.headers?.get('content-length') ?? 0);
  const chunks: Uint8Array<ArrayBuffer>[] = [];
  const reader = reply.body!.getReader();
  let received = 0;
  for (let part = await reader.read(); part.value; part = await reader.read()) {
    chunks.push(part.value);
    received += part.value.length;
    guarded(progress, null, received, total);
  }
  return new Uint8Array(await new Blob(chunks).arrayBuffer());
}
