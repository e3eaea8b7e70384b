/*
 * Keeps recordings as files named after their keys, in one folder that the host lets it write to.
 * A key goes into a path unchecked, so callers ask `isSafe` before they use one. The host's
 * failures become false or undefined here, and nothing is thrown for them.
 */
import { askHost } from '../../framework/hostApi';
import type { HostFiles } from '../../framework/hostApi';

/** Keys come from outside, and become names of files. */
export const isSafe = (key: string): boolean => !!key && !/[/\\]|\.\./.test(key);

/** Recordings on the device, by their keys. */
export class VoiceFiles {
  constructor(
    private readonly files: HostFiles,
    private readonly folder: string,
  ) {}

  pathOf(key: string): string {
    return `${this.folder}/${key}.mp3`;
  }

  async has(key: string): Promise<boolean> {
    return !(await askHost(this.files, 'access', { path: this.pathOf(key) })).failure;
  }

  /** As base64; nothing on failure. */
  async read(filePath: string): Promise<string | undefined> {
    const { result } = await askHost(this.files, 'readFile', { filePath, encoding: 'base64' });
    return result?.data as string | undefined;
  }

  async write(key: string, data: string): Promise<boolean> {
    // With this encoding the host decodes the text, so that the file holds the sound's own bytes.
    return !(await askHost(this.files, 'writeFile', { filePath: this.pathOf(key), data, encoding: 'base64' })).failure;
  }

  async copy(srcPath: string, key: string): Promise<boolean> {
    return !(await askHost(this.files, 'copyFile', { srcPath, destPath: this.pathOf(key) })).failure;
  }
}
