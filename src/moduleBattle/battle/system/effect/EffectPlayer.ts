import { FW } from '../../../../framework/FW';
import { logSink } from '../../../../framework/base/log';
import type { Point } from '../../../../framework/utils/DiamondMap';
import type { CmdBattleAction } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import type { EffectParam } from '../../../../script/ref/rows/battle';
import { SoldierActionType, SoldierShowType, SoldierType } from '../../../../script/view/faces/soldierLook';
import type { ViewSoldierItem } from '../../../../script/view/faces/ViewSoldierItem';
import { Loader } from '../../../../uikit';
import type { Component } from '../../../../uikit';
import type { Battle } from '../../Battle';
import type { EffectPlaces } from './EffectPlaces';
import { EffectPlay } from './EffectPlay';

/** Effects are drawn larger than they are shown. */
const skillScale = 0.7;

// Flights for which neither the skill nor the effect says more
const FLY_TIME = 250;
const FLY_ROTATION = -36;

/** Milliseconds after its transition in which an effect has surely ended. */
const MARGIN = 300;

/** What an effect says of itself. All three are milliseconds. */
interface EffectData {
  readonly zorderType?: string;
  readonly playTime?: number;
  readonly flyTime?: number;
  readonly delayRemove?: number;
}

/** Where an effect is shown. */
export interface EffectAt extends Point {
  /** It flies there. */
  readonly to?: Readonly<Point> | undefined;
  readonly scale?: number | undefined;
}

/** Shows effects on the field: all that flashes, bursts and flies there. They come from pools and go back by themselves. */
export class EffectPlayer {
  private readonly plays = new Set<EffectPlay>();
  private readonly forget = (play: EffectPlay): void => void this.plays.delete(play);

  constructor(
    private readonly battle: Battle,
    private readonly places: EffectPlaces,
  ) {}

  /** Nothing without an address, or while its package isn't loaded. The soldiers in it are those of the action. */
  playSkillAni(action: CmdBattleAction | undefined, param: EffectParam, at: EffectAt): EffectPlay | undefined {
    const { icon, url } = param;
    if (!url) return undefined;
    const com = FW.PackageMgr.getFromPool(url) ?? FW.PackageMgr.createCom2(url, false);
    if (!com) return error(`playSkillAni com null: ${url}`);
    const play = new EffectPlay(com, this.forget);
    this.plays.add(play);
    com.setScale(at.scale ?? skillScale);
    const picture = icon && com.getChild('icon');
    if (picture instanceof Loader) picture.url = icon!;
    if (action) this.playSkillSoldier(com, action, param);
    const data = com.getBaseUserJsonData<EffectData>() ?? {};
    const layer = data.zorderType ?? param.zorderType ?? 'up';
    if (Game.CtrlMgr.CtrlBattle?.showTestInfo) logSink.write('log', 'EffectPlayer', `${url} ${layer}`);
    com.setXY(at.x, at.y);
    this.battle.layers.getComByZorderType(layer).addChild(com);
    begin(play, timeOf(data, 'playTime'));
    if (!at.to) return play;
    const stay = param.delayRemove ?? timeOf(data, 'delayRemove') ?? 0;
    play.fly(at.to, param.flyTime ?? timeOf(data, 'flyTime') ?? FLY_TIME, param.flyRotation ?? FLY_ROTATION, stay);
    return play;
  }

  endAll(): void {
    for (const play of this.plays) play.end();
  }

  /** Those who act, in an effect that has places for them. */
  private playSkillSoldier(com: Component, action: CmdBattleAction, param: EffectParam): void {
    let figure = com.getChild('com_common_soldier_1') as ViewSoldierItem | undefined;
    const refId = figure && this.places.getAttacker(action)?.soldier.soldierRefId;
    if (!refId) return;
    com.setScale(1);
    for (let number = 2; figure; number++) {
      const side = param.soldierType ?? figure.getJsonData<{ soldierType?: string }>()?.soldierType;
      const type = side === 'def' ? SoldierType.def : SoldierType.attack;
      figure.updateAniByRefId(refId, type, SoldierActionType.move, SoldierShowType.battle);
      figure = com.getChild(`com_common_soldier_${number}`) as ViewSoldierItem | undefined;
    }
  }
}

/** Without a time of its own it lasts as long as its transition or its first clip, and for ever without either. */
function begin(play: EffectPlay, time: number | undefined): void {
  const { com } = play;
  const transition = com.getTransition('t0') ?? (com.getChild('com_t') as Component | undefined)?.getTransition('t0');
  if (time) play.endAfter(time);
  else if (transition?.length) play.endAfter(transition.length + MARGIN);
  if (transition) transition.play(time ? undefined : () => play.end());
  else play.playComAni(!!time);
}

function timeOf(data: EffectData, name: 'playTime' | 'flyTime' | 'delayRemove'): number | undefined {
  const time = data[name];
  return time === undefined || time > 0 ? time : error(`${name}: ${time}`);
}

function error(text: string): undefined {
  logSink.write('error', 'EffectPlayer', text);
}
