import type { HostFiles } from '../../framework/hostApi';

/** Keys come from outside, and become names of files. */
export const isSafe = (key: string): boolean => !!key && !/[/\\]|\.\./.test(key);

interface Ends<T> {
  readonly success: (result: T) => void;
  readonly fail: () => void;
}

/** Nothing on failure. */
const outcome = <T>(call: (ends: Ends<T>) => void): Promise<T | undefined> =>
  new Promise((resolve) => call({ success: resolve, fail: () => resolve(undefined) }));

/** Recordings on the device, by their keys. All operations answer nothing when they fail. */
export class VoiceFiles {
  constructor(
    private readonly files: HostFiles,
    private readonly folder: string,
  ) {}

  pathOf(key: string): string {
    return `${this.folder}/${key}.mp3`;
  }

  has(key: string): Promise<object | undefined> {
    return outcome<object>((ends) => this.files.access({ path: this.pathOf(key), ...ends }));
  }

  /** As base64. */
  async read(filePath: string): Promise<string | undefined> {
    const file = await outcome<{ data: string }>((ends) => this.files.readFile({ filePath, encoding: 'base64', ...ends }));
    return file?.data;
  }

  write(key: string, data: string): Promise<object | undefined> {
    return outcome<object>((ends) => this.files.writeFile({ filePath: this.pathOf(key), data, encoding: 'base64', ...ends }));
  }

  copy(srcPath: string, key: string): Promise<object | undefined> {
    return outcome<object>((ends) => this.files.copyFile({ srcPath, destPath: this.pathOf(key), ...ends }));
  }
}
