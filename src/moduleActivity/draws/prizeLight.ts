import { Game } from '../../script/Game';
import { LightRun } from '../../script/utils/LightRun';
import type { Component } from '../../uikit';

type Slot = Pick<Component<{ children: object; controllers: object; moves: 't1' | 't2' }>, 'getTransition'>;

/** Runs over the prizes of a wheel, whose views are a `lightPlace` each. */
export const prizeLight = (places: number, slotOf: (place: number) => Slot): LightRun =>
  new LightRun(places, (place, isLit) => {
    slotOf(place)
      .getTransition(isLit ? 't2' : 't1')
      .play();
    if (isLit) Game.CtrlMgr.CtrlMusic.playSound('daojishi');
  });
