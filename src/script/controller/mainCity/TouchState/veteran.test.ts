/*
 * Taps one building of each type in the city of an advanced player and collects those that don't
 * react. For each one it moves the camera there, taps, looks for any of several reactions, and
 * then closes panels and returns to the default touch state so that the next tap starts afresh.
 */
import { expect, it } from 'vitest';
import { enterGame, settled } from '../../../../../tests/kit/game';
import { advance, tap } from '../../../../../tests/kit/player';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { MainCityNpcType } from '../com/ComMainCityNpc';
import { MainCitySelectData } from '../MainCitySelectData';

it('answers a tap on whatever stands in a city', async () => {
  const { player, server } = await enterGame('veteran');
  const city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  Game.ModelMgr.ModelPlayer.setLastIsQuickDragOpen(true);
  // They stand close together, and signs of some lie over others
  city.building!.getGCompont('buildingTopHandleFlag')!.touchable = false;
  const deaf: string[] = [];
  const opened: string[] = [];
  // Later rows overwrite earlier ones with the same refId, so the last of each type is the one
  // tapped.
  const oneOfEach = new Map(player.store.rows('CmdBaseBuilding').map((row) => [row.refId, row]));
  for (const { cmdBaseBuildingLocation: cell, id, refId } of oneOfEach.values()) {
    if (cell.x < 0) continue;
    city.cameraAtGridPos(cell.x, cell.y);
    await advance(200);
    // Emptied in place, so that only requests caused by this tap count as its answer.
    server.received.length = 0;
    const { x, y } = city.building!.getEntityList().find(({ com }) => com.id === Number(id))!.com;
    await tap(city.getStageXYByMapXY(x, y));
    await settled();
    const panel = FW.GamePanelMgr.getRunningGamePanel()?.className;
    if (panel) opened.push(panel);
    const isAnswered =
      !!panel ||
      !!MainCitySelectData.instance.selectEntityId ||
      // Relics are opened, and soldiers healed
      server.received.includes('CmdBaseFixBuilidingReqMsg') ||
      city.npc!.getNpc(MainCityNpcType.witch)!.awaitBuildId === Number(id);
    if (!isAnswered) deaf.push(Game.RefMgr.RefGoods.getRef(refId)!.name);
    await FW.GamePanelMgr.removeAllGamePanel();
    city.switchToDefault();
  }
  // The size is checked along with the list, because with hardly any buildings the list would be
  // empty without proving anything.
  expect([deaf, oneOfEach.size > 40]).toEqual([[], true]);
  // Those have no other use
  expect(opened).toEqual(expect.arrayContaining(['PanelTaxCenterQuickCollection', 'PanelHurtDragon']));
});
