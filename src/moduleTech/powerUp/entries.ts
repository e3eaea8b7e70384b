import type { TabEntry } from '../../script/controller/common/tabHost';
import { Game } from '../../script/Game';
import type { PowerUpGroup, PowerUpItem } from '../../script/model/ModelPowerUp';
import { PowerUpLevel } from '../../script/model/powerUp/grades';
import { RefGame } from '../../script/ref/RefGame';

/** A tab of the guide for something that is graded. */
export interface GradedTab<T> extends TabEntry {
  readonly type: number;
  /** Nothing before it is graded for the first time. */
  data?: PowerUpGroup<T>;
}

/** The tabs of what is graded, in that order. */
export const tabsOf = <T, E extends GradedTab<T>>(groups: readonly PowerUpGroup<T>[], tabs: readonly E[]): E[] =>
  groups.flatMap((data) => {
    const tab = tabs.find(({ type }) => type === data.type);
    return tab ? { ...tab, data } : [];
  });

/** Tells the player what a closed category or part waits for: the first thing in it. */
export const tellLimit = (items: readonly PowerUpItem[]): unknown =>
  Game.CtrlMgr.CtrlCondition.checkLimitByCondition(items[0]?.ref.condition, true);

const PICTURES: Partial<Record<PowerUpLevel, string>> = {
  [PowerUpLevel.S]: 'img_icon_A01.png',
  [PowerUpLevel.A]: 'img_icon_A02.png',
  [PowerUpLevel.B]: 'img_icon_B.png',
  [PowerUpLevel.C]: 'img_icon_C.png',
  [PowerUpLevel.Lock]: 'icons/lock.png',
};

/** What has no grade yet looks like the lowest one. */
export const pictureOf = (grade: PowerUpLevel = PowerUpLevel.D): string => RefGame.urlOf(PICTURES[grade] ?? 'img_icon_D.png');
