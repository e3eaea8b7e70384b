import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdRankType } from '../../netProto/CmdInterface';
import type { CmdGoodsList, CmdRankPlayerInfo, CmdRankReward } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import type { RaceReward } from '../../script/ref/rows/activities';
import type { GoodsList } from '../../script/ref/rows/goods';
import { countdown } from '../../script/utils/countdown';
import type { ShowRows, ViewAt } from '../../uikit';
import { placesOf } from './places';
import type { Place } from './places';

// Values of `status`
const WAITS = 1;
const TAKEN = 2;
const STATES = ['未完成', '可领取', '已领取'] as const;

const UNRANKED = -1;
const MEDALS = ['1', '2', '3'] as const;

/** Ranks that are asked for; the first five are shown. */
export const QUESTION = { page: 1, pageSize: 10, rank: true } as const;

export interface Racer {
  readonly info: CmdRankPlayerInfo;
  readonly value: string;
}

export interface Standing {
  readonly racers: readonly Racer[];
  readonly myRanking: number;
  readonly boxes: readonly CmdRankReward[];
  /** The player's own value, for the bar, and as it is written where the page has it. */
  readonly own: number;
  readonly shown?: string;
}

export interface Milestone {
  readonly needs: number;
  readonly label: string;
  readonly reward: GoodsList;
}

/** What differs between the races. */
export interface Race {
  readonly type: CmdRankType;
  readonly name: string;
  /** Stands before the player's own value. */
  readonly title: string;
  /** The least that a place needs. */
  readonly least: (min: number) => string;
  readonly places: () => readonly RaceReward[];
  readonly milestones: () => readonly Milestone[];
  readonly ask: (caller: object) => Promise<Standing | undefined>;
  readonly claim: (
    refId: number,
    caller: object,
  ) => Promise<{ readonly cmdRankReward: CmdRankReward; readonly cmdGoodsList: CmdGoodsList } | undefined>;
}

/** Base of the races of newcomers: who leads, what places are worth, and chests for what the player reaches himself. */
export abstract class TabRace extends TabActivityBase {
  static override readonly __cname: string = 'TabRace';

  private standing: Standing | undefined;
  private showPlaces!: ShowRows<Place>;

  protected abstract readonly race: Race;

  getPoolUrl() {
    return 'ui://activityRank/组件_活动_冲级大赛' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com, race } = this;
    com.tm('文本_名字').text = race.name;
    com.tm('文本_奖励标题').text = race.title;
    this.showPlaces = com.tm('list').initVirtualList(this, this.renderPlace);
    countdown(this, {
      until: () => Game.ModelMgr.ModelRank.getEndTimeByCmdRankType(race.type),
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr2(seconds)),
      end: this.finish,
    });
  }

  /** Nothing that opens above changes it. */
  override becomeTop(): void {}

  private finish(): void {
    if (!this.isEnter) return this.leave();
    Game.showTip(FW.G_W('活动已结束'));
    void FW.GamePanelMgr.removeAllGamePanel();
  }

  override async updateView(): Promise<void> {
    const standing = await this.race.ask(this);
    if (!standing || this.isDestroyed()) return;
    this.standing = standing;
    this.show(standing);
  }

  private show({ boxes, myRanking, own, shown = '' }: Standing): void {
    const { com, race } = this;
    com.tm('文本_排名').fill({ rank: myRanking === UNRANKED ? FW.G_W('未上榜') : myRanking });
    com.tm('文本_战力').text = shown;
    const milestones = race.milestones();
    const chests = com.tm('组件_里程碑');
    chests.tm('list').initVirtualList(this, (index, box, milestone: Milestone) => {
      const record = boxes[index];
      box.tm('文本_等级').text = milestone.label;
      box.tmc('状态').selectedPage = STATES[record?.status ?? 0]!;
      box.setClick(this, this.onBox, [milestone, record]);
    })(milestones);
    const first = milestones[0]?.needs ?? 0;
    const bar = chests.tm('进度条');
    bar.max = (milestones.at(-1)?.needs ?? 1) - first;
    bar.value = Math.max(0, own - first);
    this.showPlaces(placesOf(race.places()));
  }

  private renderPlace(
    _index: number,
    row: ViewAt<'ui://activityRank/组件_冲级大赛_项'>,
    { first, isSingle, last, ref }: Place,
  ): void {
    const racer = isSingle ? this.standing?.racers.find(({ info }) => info.ranking === first) : undefined;
    row.tmc('排名').selectedPage = MEDALS.find((each) => each === String(last)) ?? '其他';
    row.tmc('详细信息').isOn = isSingle;
    row.tmc('限制显示').isOn = !racer;
    row.tm('文本_限制').fill({ num: this.race.least(ref.min) });
    if (racer) {
      const { headFrame, img, name, zoneId } = racer.info;
      row.tm('组件_通用_头像').updateHead(img, 0, !!headFrame, headFrame);
      row.tm('文本_名称').text = name;
      row.tm('文本_战力').text = racer.value;
      row.tm('文本_区域').text = Game.ModelMgr.ModelPlayer.getStringAreaName(zoneId);
    } else row.tm('组件_通用_头像').updateHeadBg();
    Game.CtrlMgr.CtrlCommon.renderListItemReward(row, first, last, ref.reward);
  }

  private async onBox({ reward }: Milestone, record: CmdRankReward | undefined): Promise<void> {
    const { CtrlTip } = Game.CtrlMgr;
    if (record?.status === TAKEN) return Game.showTip(FW.G_W('已领取'));
    if (record?.status !== WAITS) return void CtrlTip.showPanelGoodsReward(reward, FW.G_W('奖励预览'));
    const answer = await this.race.claim(record.refId, this);
    if (!answer) return;
    void CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.isDestroyed() || !this.standing) return;
    const { cmdRankReward: next } = answer;
    const boxes = this.standing.boxes.map((each) => (each.refId === next.refId ? next : each));
    this.standing = { ...this.standing, boxes };
    this.show(this.standing);
  }
}
