/*
 * Enters the game as the veteran and holds the server's rows against what the client's models and
 * tables make of them. Both tests rest on the role as its equipping left it, and set up nothing
 * themselves.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../tests/kit/game';
import { Game } from '../src/script/Game';

it('gives the veteran a building of every kind, and soldiers who look like what they are', async () => {
  const { store } = (await enterGame('veteran')).player;
  // Looks up a building row under the id of each soldier, so both tables have to share their ids.
  const looks = store.rows('CmdSoldier').map(({ id }) => store.get('CmdBaseBuilding', String(id))!);
  expect(looks.map(({ level, refId }) => [refId, level])).toEqual(
    store.rows('CmdSoldier').map(({ level, refId }) => [refId, level]),
  );
  const { ModelBaseBuilding: city } = Game.ModelMgr;
  // Decorations are in a list of their own. Without it, their kinds would count as missing.
  const refIds = new Set([...city.getTlCmdBaseBuilding(), ...city.getTlCmdDecorateBuilding()].map(({ refId }) => refId));
  const missing = Game.RefMgr.RefBaseBuildingType.getTlRef().filter(({ data }) => !refIds.has(data.id));
  // What stands for soldiers is no building
  expect(missing.map(({ data }) => data.key)).toEqual(['shibing']);
});

it('shows the veteran with the face that he wears', async () => {
  await enterGame('veteran');
  const { ModelPlayer } = Game.ModelMgr;
  const worn = ModelPlayer.getTlCmdOrnament().flatMap(({ isUsed, refId }) =>
    isUsed ? Game.RefMgr.RefOrnament.getData(refId) : [],
  );
  // An array with one icon also proves that he wears exactly one face.
  const faces = worn.filter((look) => look?.type === Game.RefMgr.RefOrnamentType.getData('headPhoto')?.type);
  expect(faces.map((face) => face?.icon)).toEqual([ModelPlayer.getCmdPlayer()!.img]);
});
