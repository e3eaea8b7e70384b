import type { WebSocket } from 'ws';
import type { Schema } from '../../src/framework/net/Schema';
import type { Pushes } from '../../src/netProto/messages';
import type { Sent } from '../../src/script/net/messages';
import type { Store } from './Store';

/** One connected player. */
export interface Session {
  readonly socket: WebSocket;
  readonly schema: Schema;
  readonly store: Store;
  /** Sends a message that nobody has asked for. */
  push<N extends keyof Pushes>(name: N, message: Sent<Pushes[N]>): void;
}
