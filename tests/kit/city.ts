import { addBuilding, addSoldier } from '../../localserver/game/city/buildings';
import { masses } from '../../localserver/game/city/ground';
import type { Session } from '../../localserver/game/Session';
import { Game } from '../../src/script/Game';
import { enterGame } from './game';
import type { Player } from './game';

/** A player in his city, all of whose land is open. */
export async function enterOpenCity(): Promise<Player> {
  const client = await enterGame();
  client.player.put('CmdBase', { tlOpenMassId: masses.map(({ id }) => id) });
  return client;
}

/** The same without anything on the land, at which he looks. */
export async function enterEmptyCity(): Promise<Player> {
  const client = await enterOpenCity();
  const { store } = client.player;
  client.player.change(() => {
    store.put('CmdBase', { tlCmdBaseDwellings: [] });
    for (const { id } of store.rows('CmdSoldier')) store.remove('CmdSoldier', { id }, id);
    for (const { id } of store.rows('CmdBaseBuilding')) store.remove('CmdBaseBuilding', { id: Number(id) }, id);
  });
  Game.CtrlMgr.CtrlMainCity.cameraAtGridPos(57, 35);
  return client;
}

/** Puts a building, decoration or soldier somewhere, and answers its id. */
export const place = (player: Session, refId: number, x: number, y: number, level = 1): number =>
  player.change(() =>
    refId > 200_000 ? addSoldier(player.store, refId, { x, y }) : addBuilding(player.store, refId, level, { x, y }),
  );
