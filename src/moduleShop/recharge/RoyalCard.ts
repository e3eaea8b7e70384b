/*
 * Draws the card's page in one of three states: the ways to the card, both rewards once it is
 * active, or the daily gift alone after the welcome gift is taken. `show` reads the model's info
 * anew and hands it to the method for that state. Claims end in `take`, which sends the request
 * and shows the goods. It doesn't redraw; the panel does so when the recharge record changes.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { ShapeAt, ViewAt } from '../../uikit';
import { showGifts } from '../cards/showGifts';
import { showContents } from '../gifts/showContents';
import type { PanelPayFrist } from './PanelPayFrist';

type View = ShapeAt<'ui://payFirst/组件_首充_主界面'>['children']['弹窗_分页2'];
type Info = NonNullable<ReturnType<typeof Game.ModelMgr.ModelRecharge.getPermanentInfo>>;
type Way = NonNullable<Info['activeCondicion']>[number];

/** `activeStatus` of the card. */
const STATES = ['未激活', '已激活', '已领取'] as const;
const LINES = ['文本_描述1', '文本_描述2', '文本_描述3'] as const;

/** Kinds of rewards. */
const WELCOME = 1;
const DAILY = 2;

/** Kinds of ways to the card, and the functions that they need. */
const FUNCTIONS = new Map([
  [1, 'yueka'],
  [2, 'task_token'],
] as const);

interface Reward {
  readonly type: typeof WELCOME | typeof DAILY;
  readonly name: string;
  readonly goods: GoodsList;
  readonly isDone: boolean;
}

/**
 * Returns new entries and leaves the table's goods as they are: 50 a day over 3 days gives 150.
 * Missing goods give an empty list.
 */
const times = (goods: GoodsList = [], days: number): Goods[] =>
  goods.map(({ number, refId }) => ({ refId, number: number * days }));

/** The page with the card that comes with enough purchases, and stays. */
export class RoyalCard {
  constructor(
    private readonly panel: PanelPayFrist,
    private readonly com: View,
  ) {
    com.tm('按钮_帮助').setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('yongjiuhaoli'));
  }

  show(): void {
    const info = Game.ModelMgr.ModelRecharge.getPermanentInfo();
    if (!info) return;
    const { com } = this;
    for (const [i, name] of LINES.entries()) {
      com.tm(name).text = info.desc?.[i] ?? '';
      // A line without a text is hidden as well as emptied.
      com.tm(name).visible = !!info.desc?.[i];
    }
    // `activeStatus` is the index into STATES, from 0 to 2; any other value shows the card as not
    // yet active.
    const state = STATES[info.activeStatus] ?? STATES[0];
    com.tmc('豪礼激活').selectedPage = state;
    if (state === '未激活') this.showWays(info);
    else if (state === '已激活') this.showRewards(info);
    else this.showDaily(info);
  }

  private showWays({ activeCondicion, activeReward = [], dailyReward = [], days, payLimit = 0, rechargeAccumNum }: Info): void {
    const { com } = this;
    showGifts(com.tm('list_reward2'), dailyReward);
    com.tm('文本_累计倍数').text = FW.G_W('x{0}倍', days);
    com.tm('按钮_礼包').setClick(null, () => this.preview(activeReward));
    com.tm('list_item').initVirtualList(this, this.renderWay)(activeCondicion);
    com.tm('文本_进度').fill({ total: payLimit, count: rechargeAccumNum });
    com.tm('组件_进度条').max = payLimit;
    com.tm('组件_进度条').value = rechargeAccumNum;
  }

  private preview(goods: GoodsList): void {
    void Game.CtrlMgr.CtrlTip.showPanelShow({ tip: '', title: FW.G_W('宝箱预览'), cmdGoodsList: { tlCmdGoods: goods } });
  }

  private renderWay(index: number, row: ViewAt<'ui://payFirst/组件_途径'>, { desc, gotoKey, title, type }: Way): void {
    row.tm('title').text = index + 1;
    row.tmc('类型').select(String(type));
    row.tmc('月卡').isOn = type === 1;
    row.tm('文本_名称').text = title;
    row.tm('文本_描述').text = desc;
    row.tm('按钮_前往').setClick(null, () => this.go(type, gotoKey));
  }

  private async go(type: number, gotoKey: string): Promise<void> {
    // The cast only lets any number be looked up. Types other than 1 and 2 find nothing here and
    // lead to the fund panel.
    const needed = FUNCTIONS.get(type as 1 | 2);
    if (!needed) {
      await (await Game.CtrlMgr.getCtrlShopl())?.showPanelFund();
      return;
    }
    // A function without a level condition counts as 0, so it holds nobody back.
    const level = Game.ModelMgr.ModelFunctionLimit.getFunctionLimitCondByType(needed, 'attribute')?.number ?? 0;
    if (Game.ModelMgr.ModelPlayer.getCmdPlayer()!.level < level) Game.showTip(FW.G_W('等级不足,玩家等级{0}级解锁', level));
    else await Game.CtrlMgr.CtrlCondition.gotoFunction(gotoKey);
  }

  private showRewards({ activeReward = [], dailyReward, dailyRewardStatus, days }: Info): void {
    // This list is shown only between activation and the welcome claim, so the welcome reward is
    // never done here. The daily one is done when `dailyRewardStatus` is unset or 0. Its goods are
    // already multiplied by the days.
    const rewards: Reward[] = [
      { type: WELCOME, name: FW.G_W('激活奖励'), goods: activeReward, isDone: false },
      { type: DAILY, name: FW.G_W('每日奖励'), goods: times(dailyReward, days), isDone: !dailyRewardStatus },
    ];
    this.com.tm('list_reward3').initVirtualList(this, this.renderReward)(rewards);
  }

  private renderReward(_index: number, row: ViewAt<'ui://payFirst/组件_激活奖励'>, { goods, isDone, name, type }: Reward): void {
    // The days come from the record here, as a `Reward` doesn't carry them; without a record the
    // row says 1.
    const { days = 1 } = Game.ModelMgr.ModelRecharge.getCmdRecharge() ?? {};
    row.tm('文本_类型').text = name;
    row.tmc('购买').isOn = isDone;
    row.tmc('倍数').isOn = type === DAILY;
    row.tm('文本_倍数').text = FW.G_W('x{0}倍', days);
    showGifts(row.tm('list'), goods);
    row.tm('按钮_领取').setClick(null, () => this.claim(type));
  }

  private showDaily({ dailyReward, dailyRewardStatus, days }: Info): void {
    const { com } = this;
    com.tm('文本_每日倍数').text = FW.G_W('x{0}倍', days);
    showContents(com.tm('list_daily'), times(dailyReward, days));
    // The switch means that today's gift has been taken, so it is the reverse of the status.
    com.tmc('每日领取').isOn = !dailyRewardStatus;
    com.tm('按钮_每日领取').setClick(null, () => this.claim(DAILY));
  }

  /**
   * The daily gift is claimed at once. The welcome gift asks first, because only one role of an
   * account can have it.
   */
  private claim(type: Reward['type']): void {
    if (type === DAILY) void this.take(false);
    else
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        tip: FW.G_W('激活奖励同账号下只有一个角色可领，是否确认领取？'),
        isDouble: true,
        rightCallback: () => this.take(true),
      });
  }

  /**
   * True claims the welcome gift, false the daily one. Without an answer nothing is shown.
   */
  private async take(activeReward: boolean): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdRechargePermanentTakeRewardReqMsg', { activeReward }, this.panel);
    if (answer) await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}
