import { BaseImpl } from '../base/BaseImpl';
import { boot } from '../boot';
import { channelOf, isTestChannel, isTrue } from './channelDocument';
import type { VersionRecord } from './channelDocument';

/** Which build this is, by the version record that is shipped with it. */
export abstract class BuildSettings extends BaseImpl {
  static override readonly __cname: string = 'BuildSettings';

  /** Testers may change it in a browser. */
  language: string = boot._app_language_ ?? 'en-US';

  protected record: VersionRecord = {};
  protected channel = '';
  private versionFileList = '';

  protected takeRecord(record: VersionRecord): void {
    this.record = record;
    this.channel = this.getLocalChannelName();
    this.versionFileList = record.versionFileListName ?? '';
    const { language } = record;
    if (!language) return;
    if (boot._app_language_ && language !== boot._app_language_) this.error(`language: ${boot._app_language_} ${language}`);
    this.language = language;
  }

  // ---- Version ----

  readonly getVersionName = (): string => this.record.version_name ?? '';
  readonly getVersionCode = (): string => String(this.record.version_code ?? '');
  readonly getVersionNameAndVersionCode = (): string => `${this.getVersionName()} ${this.getVersionCode()}`;
  readonly getAppType = (): string => this.record.app_type ?? '';
  readonly isEditAppType = (): boolean => isTrue(this.record.app_is_edit) || this.getAppType().includes('edit');
  readonly isShowFps = (): boolean => isTrue(this.record.show_fps);

  /** Chooses where the channel's configuration lies; "" until the record is read. */
  get version_type(): string {
    return String(this.record.version_type ?? '');
  }

  // ---- Channel ----

  getChannelName(): string {
    return this.channel;
  }
  setChannelName(name: string): void {
    this.channel = name;
  }

  readonly getSmallChannelPack = (): string => this.channel;
  /** The channel that the build was made for. */
  readonly getLocalChannelName = (): string => channelOf(this.record) ?? '';
  readonly getChannelNameAndType = (): string => `${this.channel} ${this.version_type} ${this.language}`;
  readonly isTestQuDao = (): boolean => isTestChannel(this.record);

  // ---- Language ----

  readonly getLanguage = (): string => this.language;
  readonly isLanguageCN = (): boolean => this.language === 'zh-CN';
  /** The build comes in more than one. */
  readonly getLanguageMore = (): boolean => isTrue(this.record.languageMore);

  // ---- Files ----

  /** Published name of the list of versioned files. */
  getVersionFileListName(): string {
    return this.versionFileList;
  }
  setVersionFileListName(name: string): void {
    this.versionFileList = name;
  }

  /** Name of the index of UI packages. */
  readonly getUIfileinfoPath = (): string | undefined => this.record.uiinfo || undefined;

  get localUrlBasePath(): string | undefined {
    return this.record.urlBasePath || undefined;
  }

  get mainUIAdjustLH(): number {
    return this.record.mainUIAdjustLH ?? 0;
  }

  get collectUrl(): string {
    return this.record.urlCollectPath ?? '';
  }
}
