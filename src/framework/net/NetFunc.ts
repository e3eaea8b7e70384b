const encoder = new TextEncoder();
const decoder = new TextDecoder();

/** Texts as UTF-8. */
export class NetFunc {
  static TextEncoder_encode(text: string): Uint8Array<ArrayBuffer> {
    return encoder.encode(text);
  }

  /** Bytes that are no text leave marks. */
  static utf8ArrayToStr(bytes: Uint8Array): string {
    return decoder.decode(bytes);
  }
}
