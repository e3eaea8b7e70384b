/*
 * Sells openings and plays them on three reels. `ask` loads the tables and the player's state,
 * puts the tables into `ModelTreasureFever` and fills the page from them. A click runs `buy`,
 * which checks price and diamonds and asks the player; `open` then hands `openNow` to `play`.
 * There the server answers first, the new state is shown, the reels turn towards a result already
 * known, and the reward panel comes last. The point total is shared with the ranking tab through
 * the same model.
 */
import { FW } from '../../framework/FW';
import type { CmdMysticalTreasuresTotem, CmdPlayerActivityMysticalTreasures } from '../../netProto/messages';
import type { Given } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import type { ActivityInfo } from '../../script/model/activity/list';
import { RefGame } from '../../script/ref/RefGame';
import { askToSpend } from '../../script/controller/tip/askToSpend';
import { TabDraw } from '../draws/TabDraw';
import { renderTotem, rowsOf, settingOf, showTotem, totemsIn, wins } from './treasure';

type Own = CmdPlayerActivityMysticalTreasures;

/** By `openType`. */
const OPENINGS = [
  { type: 1, button: '按钮_开启1次', price: 'oneOpenNeed' },
  { type: 2, button: '按钮_开启10次', price: 'tenOpenNeed' },
] as const;
type Opening = (typeof OPENINGS)[number];

const REELS = ['轮1', '轮2', '轮3'] as const;
/** Milliseconds between two totems of a turning reel, and how many pass before each one rests. */
const TURN = 80;
/**
 * In the order of `REELS`. With 80 ms a step, the reels rest after about 720, 1040 and 1440 ms.
 * Each number must stay below `END`, or `stop` would not run for that reel.
 */
const TURNS = [9, 13, 18] as const;
/** Until the last one has come to rest, too. */
const END = 24;
/** For which three that win can be looked at. */
const JOY = 1100;

/**
 * Length of the progress bar until the tables tell `extraRewardNeedPoint`, or if they lack it.
 */
const GOAL = 300;
/** Row of the combination that wins most. */
const GRAND = 1;

/** Players pay to open treasures. Three totems turn with each, and some combinations win a share of a pool that all fill. */
export class TabTreasureFeverActivity extends TabDraw {
  static override readonly __cname: string = 'TabTreasureFeverActivity';

  /**
   * Handed to `getActivityInfo` on each `ask` and read back after it, so the object stays the same
   * while its fields change.
   */
  private readonly told: ActivityInfo<Own> = {};

  getPoolUrl() {
    return 'ui://activityTreasureFever/组件_活动_神秘宝藏' as const;
  }

  override init(given: Given): void {
    super.init(given);
    const { com } = this;
    com.tm('组件_进度').max = GOAL;
    com.tm('组件_进度').value = 0;
    com.tm('按钮_通用_问号').setClick(this, async () => (await this.activities)?.showPanelTreasureFeverHelp());
    com.tm('按钮_奖励').setClick(this, async () => (await this.activities)?.showPanelTreasureFeverReward());
    com.tm('按钮_记录').setClick(this, async () => (await this.activities)?.showPanelTreasureFeverRecord(this.activityId));
    for (const opening of OPENINGS) com.tm(opening.button).setClick(this, this.buy, [opening]);
  }

  /**
   * A promise, as the controller has to be fetched; callers await it and do nothing if none comes.
   */
  private get activities() {
    return Game.CtrlMgr.getCtrlActivity();
  }

  protected isOpen(): boolean {
    return this.checkIsOpen();
  }

  protected showPlaying(isPlaying: boolean): void {
    this.com.tmc('表现中').isOn = isPlaying;
  }

  // ---- What the server tells ----

  protected async ask(): Promise<void> {
    const { com, told } = this;
    await Game.ModelMgr.ModelActivity.getActivityInfo(this.activityId, told);
    if (this.isDestroyed() || !told.refActivityData) return;
    // Must come before `showTables`, since `rowsOf` and `settingOf` read the tables from the model
    // and would find nothing.
    Game.ModelMgr.ModelTreasureFever.tables = told.refActivityData;
    this.showTables();
    com.tm('文本_次数').visible = !!told.cmdActivityData;
    if (told.cmdActivityData) this.showState(told.cmdActivityData);
  }

  private showTables(): void {
    const { com } = this;
    const [extra] = settingOf('extraReward') ?? [];
    for (const { button, price } of OPENINGS) {
      com.tm(button).tm('组件_通用_资源').updateByKey(RefGame.keyDiamond);
      com.tm(button).tm('文本_需要数量').text = settingOf(price) ?? '';
    }
    if (extra) com.tm('组件_通用_物品').updateByRefId(extra.refId, extra.number);
    com.tm('文本_额外奖励').text = Game.RefMgr.RefGoods.getRef(extra?.refId ?? 0)?.name ?? '';
    com.tm('组件_进度').max = settingOf('extraRewardNeedPoint') ?? GOAL;
    const grand = rowsOf('mysticalTreasuresTotemReward').find(({ id }) => id === GRAND);
    com.tm('list').initVirtualList(this, renderTotem)(grand?.bonusFlag ?? []);
    // Thousandths become per cent: 500 is shown as 50. Without the row it shows 0.
    com.tm('文本_大奖').fill({ value: (grand?.reward ?? 0) / 10 });
    // Any totems, until the first have been won
    if (!this.isAnyShown) this.showReels(rowsOf('mysticalTreasuresTotem').map(({ id }) => id));
  }

  /**
   * Becomes true with the first turn and stays so, so that a later `ask` does not put other totems
   * over those won.
   */
  private isAnyShown = false;

  /**
   * Takes the state from `ask` as well as the answer to an opening, which carries the same fields.
   */
  private showState({ point, pointProgress, pondDiamond, remainTimes }: Own): void {
    const { com } = this;
    Game.ModelMgr.ModelTreasureFever.point = point;
    com.tm('文本_次数').fill({ num: remainTimes });
    com.tm('文本_次数').visible = true;
    com.tm('组件_进度').value = pointProgress;
    com.tm('文本_总数').text = pondDiamond;
  }

  // ---- Openings ----

  private buy(opening: Opening): void {
    const price = settingOf(opening.price);
    // There is no price before the tables have come, so this click buys nothing.
    if (price === undefined) return void this.untilLoaded();
    if (this.isPlaying) return;
    // The diamonds are checked before the question, so nobody is asked to confirm what he can't
    // pay.
    if (Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, RefGame.keyDiamond))
      askToSpend(this.className, FW.G_W('确认花费{0}钻石开启吗？', price), () => this.open(opening), price);
  }

  private async open(opening: Opening): Promise<void> {
    // The page may have closed while the question was open; then nothing is sent and nothing is
    // paid.
    if (!this.isDestroyed()) await this.play(() => this.openNow(opening));
  }

  private async openNow({ type: openType }: Opening): Promise<void> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityMysticalTreasuresOpenReqMsg', { activityId, openType });
    // Without an answer there is neither turning nor a reward panel.
    if (!answer) return;
    const { cmdGoodsList, tlCmdMysticalTreasuresTotem: records } = answer;
    if (!this.isDestroyed()) {
      // Pool, progress and remaining times change before the reels turn, not after.
      this.showState(answer);
      await this.turn(records);
    }
    // Whoever has left the page meanwhile still learns what he has won
    void (await this.activities)?.showPanelTreasureFeverGetReward({
      title1: FW.G_W('开启奖励'),
      title2: FW.G_W('勇士图腾'),
      tlRewards1: cmdGoodsList.tlCmdGoods,
      tlRewards2: records,
    });
  }

  /** One reel after the other comes to rest: on a combination that wins, if there is one. */
  private async turn(records: readonly CmdMysticalTreasuresTotem[]): Promise<void> {
    const all = records.map(totemsIn);
    // The reels can show only one result. Of ten openings it is the first that wins, else simply
    // the first; the reward panel lists them all.
    const rest = all.find(wins) ?? all[0] ?? [];
    const ids = rowsOf('mysticalTreasuresTotem').map(({ id }) => id);
    this.isAnyShown = true;
    this.com.tmc('中奖').isOn = false;
    for (let turn = 0; turn < END; turn++) {
      // Leaves the loop but not the method: a page that is only hidden still gets its final totems
      // below.
      if (this.isDestroyed() || !this.com.reallyShown) break;
      TURNS.forEach((last, i) => {
        // Each reel runs two totems ahead of the one before it, and the remainder wraps round the
        // table. With 8 ids, step 7 shows the entries 7, 1 and 3.
        if (turn < last) this.showReel(i, ids[(turn + 2 * i) % ids.length]!);
        else if (turn === last) this.stop(i, rest[i]!);
      });
      await FW.Task.delay(TURN);
    }
    if (this.isDestroyed()) return;
    // Needed after an early break, when some reels have not stopped yet.
    this.showReels(rest);
    if (!wins(rest)) return;
    this.com.tmc('中奖').isOn = true;
    Game.CtrlMgr.CtrlMusic.playSound('dianliang');
    // Holds back the reward panel as well, because `openNow` awaits this method.
    await FW.Task.delay(JOY);
  }

  /**
   * A passing totem, with no sound; `stop` uses another transition and plays one.
   */
  private showReel(i: number, id: number): void {
    const reel = this.com.tm(REELS[i]!);
    showTotem(reel.tm('组件_图腾'), id);
    reel.getTransition('t1').play();
  }

  private stop(i: number, id: number): void {
    const reel = this.com.tm(REELS[i]!);
    showTotem(reel.tm('组件_图腾'), id);
    reel.getTransition('t0').play();
    Game.CtrlMgr.CtrlMusic.playSound('daojishi');
  }

  /**
   * Ids past the third are not used, so the whole table of totems may be passed in.
   */
  private showReels(ids: readonly number[]): void {
    REELS.forEach((reel, i) => showTotem(this.com.tm(reel).tm('组件_图腾'), ids[i]!));
  }
}
