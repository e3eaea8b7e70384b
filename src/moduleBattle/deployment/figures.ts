import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { Game } from '../../script/Game';
import { gatheringOf } from '../../script/ref/gathering';
import type { Order } from './Troops';
import type { Worth } from './worth';

/** Ids of attributes: how fast soldiers gather and how much they carry, and the shares that stand for these. */
const GATHERING = {
  gold: { speed: 12, speedShare: 1012, load: 15, loadShare: 1015 },
  supplies: { speed: 13, speedShare: 1013, load: 16, loadShare: 1016 },
  oil: { speed: 14, speedShare: 1014, load: 17, loadShare: 1017 },
};

/** An army that is stronger than the other one by a larger share wins nearly always. */
const EVEN = 0.05;

export interface Figures {
  readonly power: string;
  /** That they bring home from a field. */
  readonly load: number;
  readonly goldLoad: number;
  /** For which they gather until they can carry no more. */
  readonly seconds: number;
}

/** What an army is worth where it is sent, and at a field with such an amount. */
export function figuresOf(orders: readonly Required<Order>[], worth: Worth, worldType = 0, amount = Infinity): Figures {
  const key = Game.RefMgr.RefWorldType.getData(worldType, false)?.key ?? '';
  const resource = (Object.keys(GATHERING) as (keyof typeof GATHERING)[]).find((each) => key.startsWith(each)) ?? 'oil';
  const loadOf = ({ load, loadShare }: (typeof GATHERING)['gold']): number =>
    orders.reduce((sum, { number, refId }) => sum + number * worth.amount(refId, load, loadShare), 0);
  const { speed, speedShare } = GATHERING[resource];
  const powers = orders.map(({ number, refId }) => BigNumberUtil.multipliedBy(worth.power(refId), number));
  return {
    // Of weak soldiers each one has a fraction
    power: BigNumberUtil.multipliedBy(BigNumberUtil.sum('0', ...powers), 1, 0),
    goldLoad: loadOf(GATHERING.gold),
    ...gatheringOf({
      carried: loadOf(GATHERING[resource]),
      pace: worth.last(speed, speedShare),
      isGold: resource === 'gold',
      amount,
      longest: Game.RefMgr.RefGameConfig.setting('resfieldCollectMaxTime', false) ?? Infinity,
    }),
  };
}

/** Whether either of two armies may win, by their power. */
export const isEven = (power: string, enemy: string | number): boolean => Math.abs(Number(power) / Number(enemy) - 1) <= EVEN;
