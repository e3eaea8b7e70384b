import type { Reply } from './host';

/** What a host that knows no `Response` has read from a server or a file. */
export class Answer implements Reply {
  readonly body = null;
  readonly statusText = '';

  constructor(
    private readonly bytes: ArrayBuffer,
    readonly status = 200,
  ) {}

  get ok(): boolean {
    return this.status >= 200 && this.status < 300;
  }

  async arrayBuffer(): Promise<ArrayBuffer> {
    return this.bytes;
  }

  async text(): Promise<string> {
    return new TextDecoder().decode(this.bytes);
  }

  async json<T>(): Promise<T> {
    return JSON.parse(await this.text()) as T;
  }

  async blob(): Promise<Blob> {
    return typeof Blob === 'function' ? new Blob([this.bytes]) : (this as unknown as Blob);
  }
}
