/*
 * Finds out which build is running and loads what the operator has set for its channel. The calls
 * build on one another: initLocalVersionData fills the record, initBasePath and
 * getVersionUpdateInfo depend on it, and loadGameInfo chooses a source, reads a document and
 * passes it through take to parseBackgroundData, which fills the fields behind the getters. A
 * build ahead of the published version gets a second document, that of its review channel, in
 * place of the first. Requests for update info and channel documents are repeated without limit
 * until a usable answer comes.
 */
import { loader } from '../../engine';
import { RETRY_PAUSE } from '../utils/retryPause';
import { boot } from '../boot';
import { EngineUtil } from '../EngineUtil';
import { FW } from '../FW';
import { ProtoCoder } from '../net/ProtoCoder';
import { Task } from '../task/Task';
import { readOnce } from '../utils/readOnce';
import { addressOf, filled, isAhead, readDocument, reviewChannelOf, whyNotReviewed } from './channelDocument';
import type { ChannelDocument, UpdateConfig, VersionRecord, VersionUpdateInfo } from './channelDocument';
import { ChannelSettings } from './ChannelSettings';
import { services } from './services';
import type { NativeDeviceData } from './NativeDeviceData';
import { only } from '../base/only';

const VERSION_FILE = 'versionInfo.json';
/** Configuration that travels with the build that Apple reviews. */
const IOS_REVIEW_FILE = 'iosts-iosts-01.json';
const IOS_REVIEW_TRIES = 3;

/** Which build this is, and what the operator has set for its channel. */
export class SdkConfig extends ChannelSettings {
  static override readonly __cname: string = 'SdkConfig';

  static get instance(): SdkConfig {
    return only(SdkConfig);
  }

  /** Lets testers pay whatever the channel says. */
  isCanPayTest = false;
  /** Servers for testers are listed. */
  isUseWhiteList = false;
  /** What the native shell tells of the device. */
  nativeDeviceData: NativeDeviceData | undefined;

  /** Published beside the resources, for this version. */
  versionUpdateInfo: VersionUpdateInfo | undefined;
  updateConfig: UpdateConfig | undefined;
  /** The channel's whole configuration. */
  backgroundData: ChannelDocument | undefined;

  private needsNewApp = false;
  private serverListUrl: string | undefined;

  // ---- What they say together ----

  /** The configuration comes as one flat record. */
  readonly isMergeBackground = (): boolean => boot._mergeBackground_ === 1;
  /** The player needs a new app package. */
  readonly isUpdateApk = (): boolean => this.needsNewApp;
  /**
   * -1 stands for unknown, and parseBackgroundData then demands no new app.
   */
  readonly getLocalLastUpdateVerCode = (): number => Number(this.nativeDeviceData?.lastUpdateVerCode ?? -1);
  readonly getLocalAppVersionCode = (): number => Number(this.nativeDeviceData?.localAppVersionCode ?? -1);

  getServerListUrl(): string | undefined {
    const { channelUrl, _bgDataUrl } = this.backgroundData ?? {};
    const isMerged = this.isMergeBackground();
    if (this.isUseWhiteList && isMerged && channelUrl) return filled(channelUrl, this.channel);
    // The first address found is kept, even if another configuration is parsed later; undefined is
    // not kept, so a call before the load is simply tried again. The white-list address above is
    // worked out anew, since isUseWhiteList can change between calls.
    return (this.serverListUrl ??= isMerged ? _bgDataUrl : this.serviceUrl());
  }

  private serviceUrl(): string | undefined {
    const { newHouTaiServiceUrl, partitionUrl = '', partitionKey = '' } = this.gameConfig ?? {};
    // split and join put the key in at each place and take it literally, where replace would read
    // a $ in it as a pattern: '/list?k=$partitionKey' with the key 'x' gives '/list?k=x'.
    return newHouTaiServiceUrl && newHouTaiServiceUrl + partitionUrl.split('$partitionKey').join(partitionKey);
  }

  /** Takes the steps of the start; "" where nobody wants to know. */
  get trackUrl(): string {
    // ?? and not ||: an empty _trackHost_ has to stay empty and must not fall back to
    // services.tracking.
    const host = boot._trackHost_ ?? services.tracking;
    return host && `${host}/bridge/track/add`;
  }

  // ---- Version record ----

  /** Waits until the record is there. */
  async initLocalVersionData(path?: string): Promise<void> {
    if (this.version_type) return;
    if (boot.gVersionInfo) this.warn('initLocalVersionData gVersionInfo');
    const published = EngineUtil.onQQOrWxGame ? VERSION_FILE : FW.getFilePathFormat(VERSION_FILE);
    // When neither source yields a record, an empty one is taken; the lack of addresses is then
    // logged, not thrown.
    this.takeRecord(boot.gVersionInfo ?? (await readOnce<VersionRecord>(path || published, 'json')) ?? {});
    if (!boot.tmConfigUrl?.[this.version_type]) this.error(`没有配置 获取后台数据地址 _tmConfigUrl : ${this.version_type}`);
  }

  initBasePath(): void {
    if (this.localUrlBasePath) loader.basePath = this.localUrlBasePath;
  }

  /** Waits until it is there; test channels have none. */
  async getVersionUpdateInfo(code = this.getVersionCode()): Promise<VersionUpdateInfo | undefined> {
    if (boot._is_vscode_ === 1) return undefined;
    if (!this.versionUpdateInfo && boot.gVersionUpdateInfo) {
      this.warn('getVersionUpdateInfo gVersionUpdateInfo');
      this.versionUpdateInfo = boot.gVersionUpdateInfo;
    }
    if (this.versionUpdateInfo || this.isTestQuDao()) return this.versionUpdateInfo;
    const address = `${loader.basePath}versionUpdateInfo_${code}.json`;
    // The attempts have no limit: the promise stays open until an object arrives. That object is
    // kept and returned to later calls, whatever `code` they pass.
    for (let attempt = 1; ; attempt++) {
      FW.showStageLogText(`getVersionUpdateInfo start: ${attempt}`);
      const answer = await FW.Http.get<VersionUpdateInfo | string>(address, undefined, false);
      // A text is the page of some proxy
      if (answer && typeof answer === 'object') {
        const list = answer.versionFileListName ?? 'null';
        FW.showStageLogText(`getVersionUpdateInfo end=: ${attempt} ${list} versionCode:${code}`);
        return (this.versionUpdateInfo = answer);
      }
      FW.showStageLogText(`getVersionUpdateInfo end: ${attempt} null versionCode:${code}`);
      this.warn('Retry to getVersionUpdateInfo');
      await Task.instance.delay(RETRY_PAUSE);
    }
  }

  // ---- Channel configuration ----

  /** Waits until the configuration is there. False when nobody knows where it lies. */
  async loadGameInfo(channel: string): Promise<boolean> {
    this.warn(`loadGameInfo: ${channel}`);
    if (boot._iosTs_ === 1) return this.loadIosReview();
    // What the boot has loaded comes with its own verdict on the review, which is carried over
    // rather than worked out again.
    const { backgroundData, isReleaseVersion = true } = boot.AppVersionInfo ?? {};
    if (backgroundData) {
      this.warn('AppVersionInfo.backgroundData');
      return this.take(backgroundData, isReleaseVersion);
    }
    const { bgDataUrl } = this.record;
    // A direct address skips the review comparison, so the build counts as released even when it
    // is ahead.
    if (bgDataUrl) {
      this.warn(`bgDataUrl: ${bgDataUrl}`);
      return this.take(await this.getBackgroundDataByUrl(bgDataUrl));
    }
    const templates = boot.tmConfigUrl?.[this.version_type];
    if (!templates?.length) {
      this.warn('没有配置数据地址 ConfigUrl null');
      return false;
    }
    const document = await this.getBackgroundDataByTlUrl(templates, channel);
    // Has to precede the comparison, which checks this.channel against the review channel. If a
    // review is on, the second take replaces the whole configuration and marks the build as not
    // released.
    this.take(document);
    if (!this.compareVersionInfo(document)) return true;
    return this.take(await this.getBackgroundDataByTlUrl(this.reviewTemplates!, reviewChannelOf(this.record)!), false);
  }

  private async loadIosReview(): Promise<boolean> {
    const answer = await readOnce(FW.getFilePathFormat(IOS_REVIEW_FILE), 'json', IOS_REVIEW_TRIES);
    const document = readDocument(answer);
    if (!document) {
      this.error(`${IOS_REVIEW_FILE} is missing or incomplete`);
      return false;
    }
    this.take(document, false);
    // Must follow take, because parsing sets needsNewApp anew from the document.
    this.needsNewApp = false;
    return true;
  }

  private take(document: ChannelDocument, isRelease = true): true {
    this.parseBackgroundData(document);
    this.isRelease = isRelease;
    return true;
  }

  afterLoadGameInfo(): void {
    ProtoCoder.needEncrypt = this.isValueTrueByExtendChannelConfig('netNeedEncrypt');
  }

  getBackgroundDataByUrl(url: string): Promise<ChannelDocument> {
    return this.fetchDocument('getBackgroundDataByUrl', () => url);
  }

  /** Tries the templates in turn, again and again. */
  getBackgroundDataByTlUrl(templates: readonly string[], name: string): Promise<ChannelDocument> {
    // The choice goes round: with three templates, attempts 0, 1, 2 and 3 ask the first, second,
    // third and first again.
    return this.fetchDocument('getBackgroundDataByTlUrl', (attempt) => addressOf(templates, name, attempt));
  }

  private async fetchDocument(caller: string, addressAt: (attempt: number) => string): Promise<ChannelDocument> {
    for (let attempt = 0; ; attempt++) {
      const address = addressAt(attempt);
      // An answer that cannot be read as a document gives nothing here, and the next attempt
      // follows after a pause.
      const document = readDocument(await FW.Http.get(address, undefined, false), address);
      if (document) return document;
      this.warn(`${caller} bgData error`);
      await Task.instance.delay(RETRY_PAUSE);
    }
  }

  parseBackgroundData(document: ChannelDocument): void {
    const { gameConfig, updateConfig } = document;
    this.backgroundData = document;
    this.gameConfig = gameConfig;
    this.updateConfig = updateConfig;
    this.warn(`gameConfig.channelCode: ${gameConfig.channelCode}`);
    this.channel = gameConfig.channelCode ?? '';
    if (gameConfig.extendChannelConfig && !this.getGcUrl()) this.error('_GcUrl extendChannelConfig.center_url is null');
    const own = this.getLocalLastUpdateVerCode();
    // An own code of 8 and a published '9' give true. A missing lastUpdateVerCode parses to NaN,
    // and 8 < NaN is false, so no update is demanded.
    this.needsNewApp = own !== -1 && own < parseInt(String(updateConfig.lastUpdateVerCode), 10);
  }

  /** 1 while a store reviews the build, which has a configuration of its own then. */
  compareVersionInfo({ updateConfig }: ChannelDocument): 0 | 1 {
    const channel = reviewChannelOf(this.record);
    // A review channel equal to the current one is passed on as undefined, so that it counts as no
    // review.
    const reason = whyNotReviewed(this.isTestQuDao(), channel === this.channel ? undefined : channel, this.reviewTemplates);
    if (reason) {
      this.warn(reason);
      return 0;
    }
    // A native app compares the version of its package; elsewhere the record is compared with the
    // document, so 105 against '104' is ahead and gives 1.
    const [own, published] = EngineUtil.onNative
      ? [this.getLocalAppVersionCode(), this.getAppVersionCode()]
      : [this.record.version_code, updateConfig.verCode];
    return isAhead(own, published) ? 1 : 0;
  }

  private get reviewTemplates(): readonly string[] | undefined {
    return boot.tmConfigUrlTest?.[this.version_type];
  }
}
