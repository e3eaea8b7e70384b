import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import type { RedDotType } from '../redDot/RedDotType';

/** What shows a badge: how many things wait, or only that something does, and the badges by which that changes. */
export interface Waiting {
  readonly hears: readonly RedDotType[];
  waits(): number | boolean;
}

export const waiting = (badge: RedDotType): number => Game.ModelMgr.ModelRedDot.getRD(badge).getNumber();

/** Shows how many things wait. */
export const counted = (badge: RedDotType): Waiting => ({ hears: [badge], waits: () => waiting(badge) });

/** Shows that something waits. */
export const told = (badge: RedDotType): Waiting => ({ hears: [badge], waits: () => waiting(badge) > 0 });

const MOST = 99;

export function showBadge(button: Component, waits: number | boolean): void {
  button.getController('红点')?.select(waits ? '是' : '否');
  const number = button.tm('组件_红点', 'title');
  if (number) number.text = typeof waits !== 'number' || !waits ? '' : waits > MOST ? `${MOST}+` : waits;
}
