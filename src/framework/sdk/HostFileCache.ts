import { Answer, host } from '../../engine';
import { askHost } from '../hostApi';
import type { HostApi, HostFiles } from '../hostApi';
import { logSink } from '../base/log';
import type { FileCache } from '../neighbours';

/** The rest lies in the package of the mini game itself. */
const DOWNLOADED = /^https?:/;

/** Milliseconds for a file, of whose bytes the host doesn't tell. */
const LONGEST_DOWNLOAD = 120_000;

/**
 * What the client has downloaded, among the files that the host keeps for it. Hosts offer some 200 MB; when they are full, all
 * files go, and come anew as they are needed.
 */
export class HostFileCache implements FileCache {
  private readonly files: HostFiles | undefined;
  private readonly folder: string;

  constructor(private readonly api: HostApi) {
    this.files = api.getFileSystemManager?.();
    this.folder = `${api.env?.USER_DATA_PATH ?? ''}/downloads`;
  }

  /** Has the loader read from the device what is there. */
  install(): void {
    const { fetch } = host;
    host.fetch = async (address, options) => {
      const file = this.read(address);
      return file ? new Answer(file) : fetch(address, options);
    };
  }

  holds(address: string): boolean {
    if (!DOWNLOADED.test(address)) return true;
    try {
      this.files?.accessSync(this.pathOf(address));
      return true;
    } catch {
      return false;
    }
  }

  async download(address: string): Promise<number | undefined> {
    const { result } = await askHost(this.api, 'downloadFile', { url: address }, LONGEST_DOWNLOAD);
    if (!result) return 0;
    const { statusCode, tempFilePath } = result;
    // The page of some proxy must not be kept for the file
    if (statusCode !== 200) return statusCode;
    await askHost(this.files, 'mkdir', { dirPath: this.folder, recursive: true });
    const saved = await askHost(this.files, 'saveFile', { tempFilePath, filePath: this.pathOf(address) });
    if (saved.failure) {
      logSink.write('warn', `saveFile ${saved.failure.errMsg}`);
      await this.removeAll();
    }
    return undefined;
  }

  async removeAll(): Promise<void> {
    await askHost(this.files, 'rmdir', { dirPath: this.folder, recursive: true });
  }

  private pathOf(address: string): string {
    return `${this.folder}/${encodeURIComponent(address)}`;
  }

  private read(address: string): ArrayBuffer | undefined {
    if (!DOWNLOADED.test(address)) return undefined;
    try {
      return this.files?.readFileSync(this.pathOf(address)) as ArrayBuffer | undefined;
    } catch {
      return undefined;
    }
  }
}
