import { browser } from '../engine';
import { logSink } from '../framework/base/log';
import { boot } from '../framework/boot';
import { EngineUtil } from '../framework/EngineUtil';
import { FW } from '../framework/FW';
import { services } from '../framework/sdk/services';
import { Game } from './Game';

/** Calls that show the player a message. */
const MOST_MESSAGES = 5;

enum Kind {
  uncaught = 1,
  unhandledRejection = 2,
}

/** Sends the errors that nobody has caught to the operator from now on, and shows the first ones to the player. */
export function resetOnerror(): void {
  if (EngineUtil.onMiniGame || FW.SdkConfig.isTestQuDao()) return;
  let calls = 0;

  browser.onError(({ message, error }) => {
    calls++;
    if (!error) return;
    const text = `${message}\n${(error as Partial<Error>).stack ?? ''}`;
    post(Kind.uncaught, text, message);
    if (calls <= MOST_MESSAGES) showMessage(`Please give the screenshot to the developer\n${text}`);
  });

  browser.onRejection(({ reason }) => {
    // Not every host does so by itself
    if (typeof reason !== 'string') logSink.write('error', reason);
    // Browsers refuse to play sounds before the first touch
    else if (!reason.includes('The play')) post(Kind.unhandledRejection, reason, 'Promise Error');
  });
}

function post(subType: Kind, errorLog: string, reason: string): void {
  const { SdkConfig } = FW;
  const { deviceModel, manufacturer } = SdkConfig.nativeDeviceData ?? {};
  const playerId = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id;
  const role = Game.ModelMgr.ModelServer.tlCmdUserPlayer.find((each) => each.playerId === playerId);
  const version = SdkConfig.getVersionCode() || '0';
  const url = boot._clientLogUrl_ ?? `${services.errorLog}/plover_log/servlet/ClientLogServlet`;
  const report = {
    type: '1',
    platform: EngineUtil.getPlatformInfo(),
    deviceModel: deviceModel || manufacturer || 'default',
    channel: SdkConfig.getChannelNameAndType() || '0',
    serverId: role?.serverId ?? 0,
    playerId: playerId ?? 0,
    codeVersion: version,
    resVersion: version,
    date: dateOf(Game.ModelMgr.ModelTime.millisecondServerTime ?? Date.now()),
    subType,
    errorLog,
    reason,
  };
  void FW.Http.post(url, report, false);
}

/** As the device's calendar has it, in one form for all languages. */
function dateOf(time: number): string {
  const offset = new Date(time).getTimezoneOffset() * 60_000;
  return new Date(time - offset).toISOString().slice(0, 19).replace('T', '  ');
}

function showMessage(text: string): void {
  if (typeof globalThis.alert === 'function') globalThis.alert(text);
  else logSink.write('error', text);
}
