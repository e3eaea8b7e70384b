import { TimeUtil } from '../../framework/utils/TimeUtil';
import { Game } from '../../script/Game';
import { bigTypeKey } from '../../script/controller/worldCommon/WorldItem';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import type { TroopInfo, WorldMarch } from './worldMarch';

/** Seconds for which a rally gathers at first, by what it is called against. Against players it is the shortest time. */
const USUAL = 300;
const FIRST: Readonly<Record<string, number>> = { player: 0, refugee: 60 };

/** When a rally leaves, and how many march with it. Whoever calls it chooses the time. */
export class Rally {
  /** The player calls it. */
  readonly isOwn: boolean;
  private readonly times = Game.RefMgr.RefMarchConfig.setting('massReadyTime') ?? [];
  private choice: number;

  constructor(
    private readonly view: ViewAt<'ui://battle/组件_战场_出征_世界_集结'>,
    private info: TroopInfo,
    { worldType = 0 }: WorldMarch,
  ) {
    this.isOwn = (info.waitTime ?? 0) <= 0;
    this.choice = Math.max(0, this.times.indexOf(FIRST[bigTypeKey(worldType) ?? ''] ?? USUAL));
    view.tm('按钮_左').setClick(this, this.choose, [-1]);
    view.tm('按钮_右').setClick(this, this.choose, [1]);
    this.showTime();
  }

  /** The choice of the time stays. */
  update(info: TroopInfo): void {
    this.info = info;
    this.showTime();
  }

  /** Seconds until it leaves. */
  getTime(): number {
    return this.isOwn ? (this.times[this.choice] ?? 0) : (this.info.waitTime ?? 0) - serverNow();
  }

  /** The player's own soldiers take no room in a rally that he calls. */
  showCount(placed: number): void {
    const { curSoldierNum = 0, maxSoldierNum = 0 } = this.info;
    this.view.tm('文本_规模').text = `${placed}/${maxSoldierNum - curSoldierNum + (this.isOwn ? placed : 0)}`;
  }

  private choose(step: number): void {
    this.choice += step;
    this.showTime();
  }

  private showTime(): void {
    const { choice, times, view } = this;
    const arrows = `${choice > 0 ? '左' : ''}${choice < times.length - 1 ? '右' : ''}` as const;
    view.tmc('时间').selectedPage = this.isOwn ? arrows || '无' : '无';
    // The view may still count down for the rally before
    view.stopLoop();
    if (this.isOwn) view.tm('文本_时间').text = TimeUtil.time2StringUnitMax(this.getTime());
    else
      countdown(view, {
        until: () => this.info.waitTime,
        tick: (seconds) => (view.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
      });
  }
}
