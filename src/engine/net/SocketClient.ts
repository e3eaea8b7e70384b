import { Emitter } from '../Emitter';
import { complain } from '../faults';
import { host } from './host';
import type { Socket } from './host';

export interface SocketEvents {
  open: void;
  /** Bytes, or a text frame as it came. */
  message: Uint8Array | string;
  error: void;
  /** Comes after an error too, and some time after `close()`. */
  close: void;
}

const OPEN = 1;

/** One connection at a time. What an earlier one still tells when the next is opened isn't heard any more. */
export class SocketClient extends Emitter<SocketEvents> {
  private socket?: Socket;

  get connected(): boolean {
    return this.socket?.readyState === OPEN;
  }

  open(address: string): void {
    this.clean();
    let socket: Socket;
    try {
      socket = host.openSocket(address);
    } catch (error) {
      complain(`Can't connect to ${address}: ${(error as Error).message}`);
      queueMicrotask(() => this.emit('error'));
      return;
    }
    socket.binaryType = 'arraybuffer';
    this.socket = socket;
    const current = (call: () => void) => () => {
      if (this.socket === socket) call();
    };
    socket.addEventListener(
      'open',
      current(() => this.emit('open')),
    );
    socket.addEventListener(
      'error',
      current(() => this.emit('error')),
    );
    socket.addEventListener(
      'close',
      current(() => this.emit('close')),
    );
    socket.addEventListener('message', ({ data }: MessageEvent<ArrayBuffer | string>) => {
      if (this.connected && this.socket === socket) this.emit('message', typeof data === 'string' ? data : new Uint8Array(data));
    });
  }

  /** Sends one binary frame; answers whether there was a connection for it. */
  send(bytes: Uint8Array<ArrayBuffer>): boolean {
    if (!this.connected) return false;
    this.socket!.send(bytes);
    return true;
  }

  /** `connected` is false from now on, and no message comes any more. */
  close(): void {
    this.socket?.close();
  }

  /** Lets go of the connection without a further word from it. */
  clean(): void {
    const { socket } = this;
    this.socket = undefined;
    socket?.close();
  }
}
