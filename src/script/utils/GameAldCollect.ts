import { logSink } from '../../framework/base/log';
import { boot } from '../../framework/boot';
import { StringUtil } from '../../framework/utils/StringUtil';

const levelOf = (level: number, id: bigint, name: string): object => ({
  levelId: String(level),
  levelName: `${level}级`,
  userId: String(id),
  userName: name,
});

const stageOf = (land: number, chapter: number, id: bigint): object => ({
  stageId: `${land}.${chapter}`,
  stageName: StringUtil.format('第{0}地块-{1}章', land, chapter),
  userId: String(id),
});

/** Tells the analytics plug-in of a mini game, as far as that is installed, in the words that it knows. */
export class GameAldCollect {
  static sendOpenId(openId: string): void {
    if (!boot.wx?.aldSendOpenid) return;
    logSink.write('warn', 'ald aldSendOpenid');
    boot.wx.aldSendOpenid(openId);
  }

  static onInitLevel(level: number, id: bigint, name: string): void {
    tell('aldLevel', 'onInitLevel', levelOf(level, id, name));
  }

  static onUpdateLevel(level: number, id: bigint, name: string): void {
    tell('aldLevel', 'onSetLevel', levelOf(level, id, name));
  }

  static onPaySuccess(amount: string, level: number, id: bigint, name: string, description: string): void {
    tell('aldLevel', 'onPaySuccess', { ...levelOf(level, id, name), params: { amount, desc: description } });
  }

  static onPayFail(amount: string, level: number, id: bigint, name: string, description: string): void {
    tell('aldLevel', 'onPayFail', { ...levelOf(level, id, name), params: { amount, desc: description } });
  }

  static onStageStart(land: number, chapter: number, id: bigint): void {
    tell('aldStage', 'onStart', stageOf(land, chapter, id));
  }

  static onStageEnd(land: number, chapter: number, won: boolean, id: bigint, description: string): void {
    const event = won ? 'complete' : 'fail';
    tell('aldStage', 'onEnd', { ...stageOf(land, chapter, id), event, params: { desc: description } });
  }
}

function tell(part: 'aldLevel' | 'aldStage', event: string, report: object): void {
  const reports = boot.wx?.[part];
  if (!reports?.[event]) return;
  logSink.write('warn', `ald ${event}`, report);
  reports[event](report);
}
