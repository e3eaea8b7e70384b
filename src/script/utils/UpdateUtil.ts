import { loader } from '../../engine';
import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { RETRY_PAUSE } from '../../framework/utils/retryPause';
import { LoadUtil } from '../../framework/utils/LoadUtil';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';

const LIST = 'versionFileList.json';
/** Marks the high-definition variant of a file, before its extension. */
const HD_MARK = '__zqhd';

declare module '../controller/EventCenter' {
  interface Payloads {
    [EventCenterEventType.showTips]: [failure: string];
  }
}

/** Leads each file's name to what is published of it, so that no cache ever holds an old one. */
export class UpdateUtil extends BaseImpl {
  static override readonly __cname: string = 'UpdateUtil';

  static get instance(): UpdateUtil {
    return only(UpdateUtil);
  }

  private _tmVersionFile: Readonly<Record<string, string>> | undefined;
  private isInitLoadFileFunc = false;

  /** Waits until the list of published names is there, if the version has one. */
  async initVersionFileList(): Promise<void> {
    this.warn('hotUpdateUrl');
    const name = this.findList();
    if (!name || name === LIST) return;
    this.log(`basePath: ${loader.basePath}`);
    this.log(`url: ${loader.basePath}${name}`);
    await AsyncUtil.runUntil(
      () => this.getVersionFileList(name),
      0,
      RETRY_PAUSE,
      (_, failure) => {
        this.log(String(failure));
        this.warn('[warn]Retry to getVersionFileList');
        Game.dispatchEvent(EventCenterEventType.showTips, String(failure));
      },
    );
    FW.tmVersionFile = this._tmVersionFile!;
  }

  /** The operator's word counts for more than the build's. */
  private findList(): string {
    const { SdkConfig } = FW;
    const update = SdkConfig.versionUpdateInfo;
    if (!update) this.warn('initVersionFileList versionUpdateInfo null');
    if (update?.versionFileListName) {
      SdkConfig.setVersionFileListName(update.versionFileListName);
      return update.versionFileListName;
    }
    const published = FW.getFilePathFormat(LIST);
    return published === LIST ? SdkConfig.getVersionFileListName() : published;
  }

  async getVersionFileList(url: string): Promise<string | undefined> {
    await LoadUtil.load(url, 'json');
    this._tmVersionFile = LoadUtil.getRes(url);
    return this._tmVersionFile ? undefined : 'fail, versionFile null';
  }

  /** From now on the loader fetches published files. */
  resetLoadFileFunc(): void {
    if (this.isInitLoadFileFunc) return;
    this.isInitLoadFileFunc = true;
    const { resolve } = loader;
    loader.resolve = (name) => resolve((FW.isHDRes && this.findSharp(name)) || FW.getFilePathFormat(name));
  }

  /** The published high-definition variant of a file, if there is one. */
  private findSharp(name: string): string | undefined {
    const sharp = sharpNameOf(name);
    const published = FW.findPublished(sharp);
    if (published && (FW.customTestMode || FW.SdkConfig.isTestQuDao())) this.log(`hd_res: ${sharp}`);
    return published;
  }
}

function sharpNameOf(name: string): string {
  if (name.includes(HD_MARK)) return name;
  const end = name.lastIndexOf('.');
  return end < 0 ? name + HD_MARK : name.slice(0, end) + HD_MARK + name.slice(end);
}
