/*
 * Finds out which version is running and which channel document applies to it. The version record
 * comes first, because it gives the base path, the version code and the channel that the later
 * steps need. The channel document follows, and a review's document takes its place if the running
 * version is ahead of it. Failed fetches are repeated after a pause without limit, so the callback
 * waits as long as a needed document is lacking. Results lie partly on the boot object and partly
 * in the instance.
 */
import { RequestFailure, clock, loader, platform, reportFault, request } from '../../src/engine';
import { logSink } from '../../src/framework/base/log';
import { boot } from '../../src/framework/boot';
import {
  addressOf,
  channelOf,
  isAhead,
  isTestChannel,
  isTrue,
  isUnderReview,
  parseMergeData,
  readDocument,
  reviewChannelOf,
  whyNotReviewed,
} from '../../src/framework/sdk/channelDocument';
import { RETRY_PAUSE } from '../../src/framework/utils/retryPause';
import type { AppVersionInfo, ChannelDocument, VersionRecord, VersionUpdateInfo } from '../../src/framework/sdk/channelDocument';

const VERSION_FILE = 'versionInfo.json';
/** Milliseconds after which an answer counts as lost. */
const MOST_TIME = 6000;

const log = (...parts: unknown[]): void => logSink.write('log', ...parts);
const warn = (...parts: unknown[]): void => logSink.write('warn', ...parts);
const pause = (): Promise<void> => new Promise((resolve) => clock.once(RETRY_PAUSE, null, resolve));

/** The app shell downloads resources by itself, and so needs no documents this early. */
const isInShell = (): boolean => platform.native && !platform.weiXin && !platform.qqGame;

/** Looks at version and channel before the game's code is there, so that the first picture can be the right one. */
export class VersionInfo implements AppVersionInfo {
  /**
   * Stays undefined in the app shell, and where no address is configured.
   */
  backgroundData: ChannelDocument | undefined;
  /**
   * True with the ordinary document, false with a review's, undefined while there is none.
   */
  isReleaseVersion: boolean | undefined;

  readonly parseMergeData = parseMergeData;

  /** Waits for each document until it has come. */
  initAppVersionInfo(done: () => void): void {
    log('initAppVersionInfo');
    // If a step throws, the fault is reported and `done` isn't called; errors from `done` itself
    // are reported too.
    this.look().then(done).catch(reportFault);
  }

  isSwitchCheckGame(): boolean {
    return isUnderReview(this.backgroundData?.gameConfig.extendChannelConfig);
  }

  isValueTrueByExtendChannelConfig(key: string): boolean {
    return isTrue(this.backgroundData?.gameConfig.extendChannelConfig?.[key]);
  }

  private async look(): Promise<void> {
    // A record already on the boot object is taken as it is, without a request.
    const record = (boot.gVersionInfo ??= await readVersionRecord());
    boot.gShowStageLog?.('initVersionUpdateInfo');
    // Has to precede `readUpdateInfo`, which builds its address from this path.
    if (record.urlBasePath) loader.basePath = record.urlBasePath;
    if (record.version_code && !isTestChannel(record) && !isInShell()) await readUpdateInfo(record.version_code);
    await this.loadBackgroundData(record);
  }

  private async loadBackgroundData(record: VersionRecord): Promise<void> {
    const channel = channelOf(record) ?? '';
    warn(`loadBackgroundData: ${channel}`);
    if (isInShell()) return;
    const { bgDataUrl, version_type = '' } = record;
    // An address in the record itself goes before the templates, and no review is looked for then.
    if (bgDataUrl) {
      warn(`localBgDataUrl:${bgDataUrl}`);
      this.keep(await fetchDocument([bgDataUrl]), true);
      return;
    }
    const templates = boot.tmConfigUrl?.[version_type];
    if (!templates?.length) {
      warn('没有配置数据地址 ConfigUrl null');
      // The start goes on without a document, since returning here still leads to the callback.
      return;
    }
    const document = await fetchDocument(templates, channel);
    // The ordinary document is needed even during a review, because its `verCode` decides whether
    // the running version is ahead.
    const review = findReview(record, document);
    if (review) this.keep(await fetchDocument(review.templates, review.channel), false);
    else this.keep(document, true);
  }

  private keep(document: ChannelDocument, isRelease: boolean): void {
    this.backgroundData = document;
    this.isReleaseVersion = isRelease;
  }
}

async function readVersionRecord(): Promise<VersionRecord> {
  // The file may be published under another name, which the table on the boot object gives.
  const name = boot.fnVersionFileInfo?.[VERSION_FILE] ?? VERSION_FILE;
  for (;;) {
    await loader.load(name, 'json');
    const record = loader.get<VersionRecord>(name);
    // Dropped whether or not it came, so that the next round loads it afresh and no copy stays in
    // the loader.
    loader.drop(name);
    if (record) return record;
    await pause();
  }
}

async function readUpdateInfo(code: string | number): Promise<void> {
  for (;;) {
    const info: VersionUpdateInfo | undefined = await get(`${loader.basePath}versionUpdateInfo_${code}.json`);
    if (info) {
      log(info);
      boot.gVersionUpdateInfo = info;
      // An answer that says nothing about the switch leaves its earlier value.
      boot._switchCheckGame_ = info.switchCheckGame ?? boot._switchCheckGame_;
      return;
    }
    await pause();
  }
}

/** Tries the templates in turn, again and again. */
async function fetchDocument(templates: readonly string[], channel = ''): Promise<ChannelDocument> {
  // Only a readable document ends the loop; the attempt number lets `addressOf` choose among the
  // templates.
  for (let attempt = 0; ; attempt++) {
    const address = addressOf(templates, channel, attempt);
    const document = readDocument(await get(address), address);
    if (document) {
      tell(document);
      return document;
    }
    warn('getBackgroundDataByUrl bgData error');
    await pause();
  }
}

function tell({ gameConfig, updateConfig }: ChannelDocument): void {
  log('parseBackgroundData', gameConfig, updateConfig);
  warn(`parseBackgroundData gameConfig.channelCode: ${gameConfig.channelCode}`);
  const { extendChannelConfig } = gameConfig;
  if (extendChannelConfig && !extendChannelConfig.center_url) warn('_GcUrl extendChannelConfig.center_url is null');
}

/** Where the configuration for a store's review lies, if one goes on. */
function findReview(
  record: VersionRecord,
  { updateConfig }: ChannelDocument,
): { templates: readonly string[]; channel: string } | undefined {
  const channel = reviewChannelOf(record);
  const templates = boot.tmConfigUrlTest?.[record.version_type ?? ''];
  const reason = whyNotReviewed(isTestChannel(record), channel, templates);
  if (reason) {
    warn(reason);
    return undefined;
  }
  log(`version_code: ${record.version_code}`);
  log(`verCode: ${updateConfig.verCode}`);
  // The assertions rely on the check above: with no reason against a review, channel and templates
  // are both there.
  return isAhead(record.version_code, updateConfig.verCode) ? { templates: templates!, channel: channel! } : undefined;
}

/** The record that an address answers; nothing on failure. */
async function get(address: string): Promise<object | undefined> {
  try {
    // The time makes each address new, so that no cache answers with an old file: `a.json` gets
    // `?h5t=...`, `a.json?x=1` gets `&h5t=...`. An answer that isn't JSON throws here and counts
    // as a failure as well.
    return JSON.parse(await ask(`${address}${address.includes('?') ? '&' : '?'}h5t=${Date.now()}`));
  } catch (error) {
    warn('gHttpGet error', error);
    // Without a status no server has answered, hence the hint about the network. The time limit
    // below rejects with a plain `Error`, which doesn't bring this hint.
    if (error instanceof RequestFailure && !error.status) warn('网络不通,请检查网络连接是否开启');
    return undefined;
  }
}

const ask = (address: string): Promise<string> =>
  new Promise((resolve, reject) => {
    // Made anew for each request, because the clock finds the timer to clear by this function; a
    // shared one would let requests clear each other's. Whichever of answer and timer comes first
    // settles the promise, and the other has no effect.
    const late = (): void => reject(new Error('no answer in time'));
    clock.once(MOST_TIME, null, late);
    void request(address, { patience: MOST_TIME })
      .then(resolve, reject)
      .finally(() => clock.clear(null, late));
  });
