import type { Reply } from './host';

/** What has been read from a server or a file, also by hosts that know no `Response`. */
export class Answer implements Reply {
  readonly body = null;
  readonly statusText = '';

  constructor(
    private readonly bytes: ArrayBuffer,
    readonly status = 200,
    /** Of the content, such as "image/png". */
    private readonly type = '',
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
    return typeof Blob === 'function' ? new Blob([this.bytes], { type: this.type }) : (this as unknown as Blob);
  }
}
