import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdBaseCityEffect, CmdBuff } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { rateText } from '../../script/ref/effects';
import type { BaseCityEffect } from '../../script/ref/rows/effects';
import { runningBuff } from '../../script/utils/buffs';
import { countdown } from '../../script/utils/countdown';
import { sortBy } from '../../script/utils/sortBy';
import { BuffPanel } from './PanelBuff';
import type { BuffRow } from './PanelBuff';

/** `effectType` of what counts in battles. */
const BATTLE = 1;

interface Effect {
  readonly ref: BaseCityEffect;
  readonly num: string;
}

/** One more army that may march for a while. */
interface Queue {
  readonly queue: CmdBuff;
}

/** All that the city does for the player, in battles and otherwise. */
export class PanelCityBuff extends BuffPanel<Effect | Queue> {
  static override readonly __cname: string = 'PanelCityBuff';

  protected async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseCityEffectReqMsg', {}, this);
    if (!answer) return;
    const effects = effectsOf(answer.tlCmdBaseCityEffect);
    const group = (title: string, isBattle: boolean) => {
      const rows = effects.filter(({ ref }) => (ref.effectType === BATTLE) === isBattle);
      return rows.length ? [{ title }, ...rows] : [];
    };
    const queue = runningBuff('march_queue');
    this.tlDataInfo = [
      ...(queue ? [{ queue }] : []),
      ...group(FW.G_W('战斗总加成'), true),
      ...group(FW.G_W('经济总加成'), false),
    ];
    this.updateView();
  }

  protected renderItem(_index: number, item: BuffRow, row: Effect | Queue): void {
    const until = 'queue' in row ? row.queue.endTime : undefined;
    // The view may have shown the queue before
    countdown(item, {
      until: () => until,
      tick: (seconds) => (item.tm('文本_描述').text = FW.G_W('限时行军队列(剩余时间：{0})', TimeUtil.timeSec2HMSStr2(seconds))),
      end: () => this.endQueue(),
    });
    item.tmc('类型').selectedPage = until ? '队列' : '增益';
    if ('queue' in row) {
      item.tm('文本_数值').text = 1;
      return;
    }
    item.tm('文本_描述').text = row.ref.desc;
    item.tm('文本_数值').text = row.ref.isRate ? rateText(Number(row.num)) : BigNumberUtil.shotNumber(row.num);
  }

  private endQueue(): void {
    const { subType, type } = Game.RefMgr.RefBuffSubType.getData('march_queue')!;
    this.tlDataInfo = this.tlDataInfo.filter((row) => !('queue' in row));
    // Else the list of marches tells the server
    if (!Game.ModelMgr.ModelPlayer.isLoadUIMainWorldLeft) void Game.AppNetwork.sendQuiet('CmdBuffOverReqMsg', { type, subType });
    this.updateView();
  }
}

/** Those that the tables know, in their order. */
function effectsOf(effects: readonly CmdBaseCityEffect[]): Effect[] {
  const known = effects.flatMap(({ effectId, num }) => {
    const ref = Game.RefMgr.RefBaseCityEffect.getData(effectId, false);
    return ref ? [{ ref, num }] : [];
  });
  return sortBy(known, ({ ref }) => [ref.order, ref.id]);
}
