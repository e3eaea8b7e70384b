import { FW } from '../../framework/FW';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTaskTokenReward, CmdTaskTokenTake } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { GoodsType } from '../../script/ref/goodsTypes';
import type { Goods } from '../../script/ref/rows/goods';
import type { PassLevel } from '../../script/ref/rows/tasks';
import type { ViewAt } from '../../uikit';

export type StepRow = ViewAt<'ui://permit/组件_王者令牌_行'>;

const { TaskStatus_complete: WAITING, TaskStatus_reward: TAKEN, TaskStatus_uncomplete: AHEAD } = CmdTaskStatusEnum;

// Tracks, as the server numbers them
const FREE = 1;
const PAID = 2;

/** Goods for which a level has room on each of them. */
const MOST_FREE = 3;
const MOST_PAID = 4;

/** A level of the pass. */
export interface Step {
  readonly ref: PassLevel;
  /** Of the free track and of the one that the pass opens. */
  readonly free: CmdTaskStatusEnum;
  readonly paid: CmdTaskStatusEnum;
  readonly isReached: boolean;
  /** Here the player can buy his next level. */
  readonly offersLevel: boolean;
  readonly place: '前' | '中间' | '后';
}

export interface Ladder {
  readonly steps: readonly Step[];
  readonly reached: number;
  /** Where the player has something to take, or else what comes after all that he has taken. */
  readonly shownFirst: number;
}

/** `hasReached` tells whether the player has come to a level, whatever the server says of its rewards. */
export function ladderOf(
  rows: readonly CmdTaskTokenReward[],
  isBought: boolean,
  hasReached: (ref: PassLevel) => boolean,
): Ladder {
  const known = rows
    .toSorted((a, b) => a.refId - b.refId)
    .flatMap((row) => {
      const ref = Game.RefMgr.RefTaskTokenReward.getData(row.refId);
      return ref ? [{ row, ref }] : [];
    });
  let next = true;
  const steps = known.map(({ ref, row }, i): Step => {
    const { highRewardCmdTaskStatusEnum: paid, lowRewardCmdTaskStatusEnum: free } = row;
    const isReached = hasReached(ref) || free !== AHEAD;
    const offersLevel = !isReached && next && isBought;
    next &&= isReached;
    return { ref, free, paid, isReached, offersLevel, place: !i ? '前' : i === known.length - 1 ? '后' : '中间' };
  });
  const first = steps.findIndex(({ free, paid }) => free === WAITING || paid === WAITING);
  const last = steps.findLastIndex(({ free, paid }) => free === TAKEN && (!isBought || paid === TAKEN));
  const shownFirst = first < 0 ? Math.min(last + 1, steps.length - 1) : first;
  return { steps, reached: steps.filter(({ isReached }) => isReached).length, shownFirst };
}

export interface Steps {
  readonly isBought: boolean;
  take(taken: readonly CmdTaskTokenTake[]): unknown;
  buyLevel(): unknown;
}

export function showStep(row: StepRow, step: Step, mark: string, { buyLevel, isBought, take }: Steps): void {
  const { free, isReached, offersLevel, paid, place, ref } = step;
  row.tmc('位置').selectedPage = place;
  row.tmc('左状态').selectedPage = !isBought ? '未解锁' : paid === TAKEN ? '已领取' : '已解锁';
  row.tmc('右领取状态').selectedPage = free === TAKEN ? '已领取' : '未领取';
  row.tmc('灌满状态').selectedPage = free === AHEAD ? (paid === AHEAD ? '无' : '单') : '双';
  row.tm('文本_等级').text = mark;
  showPaid(row, ref);
  const goods = ref.lowReward.length;
  row.tmc('右布局').selectedPage = goods ? (String(Math.min(MOST_FREE, goods) - 1) as '0') : '无';
  showGoods(row, '右', ref.lowReward);

  const waiting = [
    ...(free === TAKEN ? [] : [{ refId: ref.id, type: FREE }]),
    ...(isBought && paid !== TAKEN ? [{ refId: ref.id, type: PAID }] : []),
  ];
  const isWaiting = free !== TAKEN || (isBought && paid === WAITING);
  const mayBuy = offersLevel && Game.AppSdk.isShowPayBtn();
  row.tmc('状态').selectedPage = isReached ? (isWaiting ? '可领取' : '已领取') : mayBuy ? '提升' : '未达到';
  row.tm('按钮_领取奖励').setClick(null, () => take(waiting));
  row.tm('按钮_提升等级').setClick(null, () => buyLevel());
}

function showPaid(row: StepRow, { desc, highReward, type }: PassLevel): void {
  const ordinary = highReward.length ? (String(Math.min(MOST_PAID, highReward.length)) as '1') : '无';
  row.tmc('左布局').selectedPage = type ? (kindOf(type) === GoodsType.ornament ? '5' : '0') : ordinary;
  if (!type) return showGoods(row, '左', highReward);
  row.tm('文本_道具').text = desc;
  showPrize(row, type);
  row.tm('组件_通用_物品_tip').updateByRefId(type);
}

const kindOf = (refId: number): number | undefined => Game.RefMgr.RefGoods.getRef(refId)?.goodsType;

/** How one of an army looks, or what stands in the city. */
export function showPrize(view: Pick<StepRow, 'tm'>, refId: number): void {
  if (kindOf(refId) === GoodsType.ornament) void view.tm('组件_通用_行军').showOne(refId);
  else {
    const [building] = Game.RefMgr.RefItemBuilding.getData(refId, false)?.effect ?? [];
    if (building) view.tm('组件_通用_建筑').updateByRefId(building.refId, building.number);
  }
}

function showGoods(row: StepRow, side: '左' | '右', goods: readonly Goods[]): void {
  for (const [i, { number, refId }] of goods.slice(0, side === '左' ? MOST_PAID : MOST_FREE).entries())
    row.tm(`组件_通用_物品_${side}_${i + 1}` as '组件_通用_物品_左_1').updateByRefId(refId, number);
}

/** `left` counts days; the last one ends with the server's day. */
export function timeLeft(left: number): string {
  const { ModelTime } = Game.ModelMgr;
  const seconds = Math.max(0, ModelTime.getNextResetTime() - (ModelTime.serverTime ?? 0));
  const [hours, minutes] = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60];
  const digits = (number: number): string => String(number).padStart(2, '0');
  return FW.G_W('{0}天{1}小时{2}分', Math.max(0, left - 1), digits(hours), digits(minutes));
}
