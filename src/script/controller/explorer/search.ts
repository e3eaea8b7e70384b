import { Func } from '../../../framework/Func';
import type { CmdWorldPoint } from '../../../netProto/messages';
import { Game } from '../../Game';
import { ModelJungleAttackLevel } from '../../model/ModelJungleAttackLevel';
import { ExporerMonsterId } from '../../model/ModelWorldExporer';
import { sortBy } from '../../utils/sortBy';
import { worldView } from '../hud/WorldView';
import { isJungle } from '../worldCommon/WorldItem';
import type { WorldItem } from '../worldCommon/WorldItem';
import { FIELDS, stepsOf } from './kinds';

/** `level` is the step of a beast. */
export interface Wanted {
  readonly type: number;
  readonly level: number;
}

/** One of so many behemoths is found, so that not all players march to the same. */
const CHOICE = 3;

/** Leads the player to something near his city. Unless he has one, he founds it first. `caller` still waits for the answer. */
export function search(wanted: Wanted, caller: object): void {
  const { ModelPlayer, ModelWorldExporer } = Game.ModelMgr;
  if (!ModelPlayer.checkPlayerHaveInWorld()) {
    void Game.CtrlMgr.CtrlPlayer.showPanelPlayerRegisterZone((isThere) => isThere && ask(wanted, null));
    return;
  }
  const isPrivate = isJungle(wanted.type) && ModelWorldExporer.isSearchWorldJungleVirtual();
  const near = isPrivate ? undefined : findNear(wanted);
  if (near) void arrive(near);
  else void ask(wanted, caller);
}

async function ask({ level, type }: Wanted, caller: object | null): Promise<void> {
  const isPrivate = isJungle(type) && Game.ModelMgr.ModelWorldExporer.isSearchWorldJungleVirtual();
  const answer = isPrivate
    ? await Game.AppNetwork.send('CmdWorldSearchProduceJungerReqMsg', { type, level }, caller)
    : await Game.AppNetwork.send('CmdWorldPointSearchReqMsg', { type, level }, caller);
  if (!answer) return;
  if (isPrivate) Game.ModelMgr.ModelWorldItem.setCmdWorldPoint(answer.cmdWorldPoint);
  await arrive(answer.cmdWorldPoint);
}

/** Closes all panels and shows the place, on which its card opens. */
async function arrive({ id, minX, minY, worldType }: CmdWorldPoint): Promise<void> {
  if (worldType === ExporerMonsterId.HONGHUANGJUSHOU) Game.ModelMgr.ModelWorldExporer.lastSearchMonsterId = id;
  (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(minX, minY, undefined, true);
}

/** Something that the map already shows, while the player's city is in sight. */
function findNear({ level, type }: Wanted): CmdWorldPoint | undefined {
  const world = Game.onWorld ? worldView() : undefined;
  const home = world?.myPoint;
  // Only the server knows which fields are free
  if (!world || !home || FIELDS.includes(type)) return undefined;
  const { x, y } = world.getBuildingCenterPos(home.minX, home.minY, home.worldType);
  if (!world.isScreenContains(x, y)) return undefined;
  const isBehemoth = type === ExporerMonsterId.HONGHUANGJUSHOU;
  const wantedLevel = isBehemoth ? stepsOf(type)[level - 1]?.[0] : level;
  const { ModelMarch, ModelWorldExporer, ModelWorldItem } = Game.ModelMgr;
  const found = Array.from(ModelWorldItem.getWorldItems())
    .filter((item) => item.getCmdWorldPoint().worldType === type && levelOf(item) === wantedLevel)
    .map((item) => item.getCmdWorldPoint())
    .filter(({ minX, minY }) => isBehemoth || !ModelMarch.isHaveMarchGoingToXY(minX, minY));
  sortBy(found, ({ minX, minY }) => {
    const place = world.tileMap.getMapPosByGridPos(minX, minY);
    return [Math.hypot(place.x - x, place.y - y)];
  });
  if (!isBehemoth) return found[0];
  if (found.length < CHOICE) return undefined;
  const others = found.slice(0, CHOICE).filter(({ id }) => id !== ModelWorldExporer.lastSearchMonsterId);
  return others[Func.random(0, others.length - 1)];
}

/** As the player sees it. */
function levelOf(item: WorldItem): number {
  const { level, worldType } = item.getCmdWorldPoint();
  return isJungle(worldType) ? ModelJungleAttackLevel.instance.getCurJungleLevel(item) : level;
}
