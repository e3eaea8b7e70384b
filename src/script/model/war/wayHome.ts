import { settled } from '../../../framework/base/result';
import { FW } from '../../../framework/FW';
import { AsyncUtil } from '../../../framework/utils/AsyncUtil';
import { veiled } from '../../controller/loading/veiled';
import { Game } from '../../Game';
import { watchDeparture } from '../../stay/leaving';
import type { ModelCrossService } from '../ModelCrossService';
import { closeSocketCrossServer } from './connection';

// Milliseconds
/** Until the home server may have put the city back, and between two looks for it. */
const MOVING = 999;
const PAUSE = 666;
const LOOKS = 5;

/** Every answer tells of the player's own city, wherever it stands. */
const ANYWHERE = { minX: 1, minY: 1, maxX: 1, maxY: 1, crossServerId: false } as const;
const SAME_ZONE = -1;

const war = (): ModelCrossService => Game.ModelMgr.ModelCrossService;

/** City and map are those of the home server again. */
export function returnCrossService(closesConnection = false): void {
  war().worldServerId = 0;
  war().showServerId = 0;
  if (closesConnection) closeSocketCrossServer();
}

/** It is over, wherever the player is. */
export async function endFight(wasCityAbroad: boolean, wasMapAbroad: boolean): Promise<void> {
  war().log('回本服');
  returnCrossService(true);
  if (Game.onWorld) war().goToWorldEnd();
  if (Game.onWorld && (wasCityAbroad || wasMapAbroad)) await doReturn(wasCityAbroad);
  else if (wasCityAbroad) await bringCityHome();
}

/** Leads the player to his city at home, whatever goes wrong on the way. */
export async function doReturn(bringsCity = false): Promise<void> {
  const hasLeft = watchDeparture();
  returnCrossService(true);
  await settled(() => FW.GamePanelMgr.removeAllGamePanel());
  await veiled('doReturn', () => untilCityIsHome(hasLeft));
  if (bringsCity && !hasLeft()) await bringCityHome();
  const world = await Game.CtrlMgr.getCtrlWorld();
  if (!hasLeft()) await world?.checkLoadSceneGoWorld();
}

/** Or until it takes too long. */
async function untilCityIsHome(hasLeft: () => boolean): Promise<void> {
  await FW.Task.delay(MOVING);
  const look = async (): Promise<boolean> => {
    if (hasLeft()) return true;
    const seen = await Game.AppNetwork.sendQuiet('CmdWorldInfoReqMsg', ANYWHERE);
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id;
    return !!seen?.tlCmdWorldPoint.some(({ id }) => id === player);
  };
  await AsyncUtil.runUntil(look, LOOKS, PAUSE);
}

/** The player's city has been knocked off its place. */
export async function doMyWorldPointIsDestroyed(): Promise<void> {
  if (!war().checkIsOpen()) return;
  if (Game.onWorld && (war().isCrossServer || war().isNowInOtherServer)) await doReturn();
  else returnCrossService(true);
}

const bringCityHome = (): Promise<unknown> =>
  Game.AppNetwork.sendQuiet('CmdWorldInitReqMsg', { worldZoneId: SAME_ZONE, ...ANYWHERE });
