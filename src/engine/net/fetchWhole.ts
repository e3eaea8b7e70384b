import { clock } from '../Clock';
import { Answer } from './Answer';
import { host } from './host';
import type { Reply } from './host';

export interface Patience {
  /** Milliseconds without a byte after which the answer counts as lost; while the app is hidden they stand still. */
  readonly patience?: number | undefined;
  /** What all of the answer may take, in milliseconds and bytes. */
  readonly most?: { readonly time: number; readonly bytes: number };
  /** Told of the bytes received so far, and of how many will come, 0 when nobody knows. */
  readonly progress?: ((received: number, total: number) => void) | undefined;
  /** Calls it off. */
  readonly control?: AbortController;
}

/** Fetches an answer with all its bytes. On phones requests vanish without an error, and would be awaited for ever. */
export async function fetchWhole(
  address: string,
  { patience = host.patience, progress, most, control = new AbortController() }: Patience = {},
  options: RequestInit = {},
): Promise<Reply> {
  let giveUp!: () => void;
  const lost = new Promise<never>((_, reject) => {
    giveUp = () => reject(new Error('No answer in time'));
  });
  const wait = (): void => clock.unscaledOnce(most?.time ?? patience, null, giveUp);
  const fetchAll = async (): Promise<Reply> => {
    const reply = await host.fetch(address, { ...options, signal: control.signal, mostBytes: most?.bytes });
    if (!reply.ok || !reply.body) return reply;
    const total = Number(reply.headers?.get('content-length') ?? 0);
    const read = (received: number): void => {
      if (!most) wait();
      else if (Math.max(received, total) > most.bytes) throw new Error('It is too large');
      progress?.(received, total);
    };
    return new Answer(await readAll(reply.body, read), reply.status, reply.headers?.get('content-type') ?? '');
  };
  wait();
  try {
    return await Promise.race([fetchAll(), lost]);
  } catch (error) {
    // Browsers open few connections to one server
    control.abort();
    throw error;
  } finally {
    clock.clear(null, giveUp);
  }
}

async function readAll(body: ReadableStream<Uint8Array>, heard: (received: number) => void): Promise<ArrayBuffer> {
  const parts: Uint8Array[] = [];
  const reader = body.getReader();
  let received = 0;
  for (let part = await reader.read(); part.value; part = await reader.read()) {
    parts.push(part.value);
    received += part.value.length;
    heard(received);
  }
  const all = new Uint8Array(received);
  let at = 0;
  for (const part of parts) {
    all.set(part, at);
    at += part.length;
  }
  return all.buffer;
}
