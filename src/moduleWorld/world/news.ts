import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdVirtualJungerBroMsg, CmdWorldPlayerExtend, CmdWorldPoint, CmdWorldPointBroMsg } from '../../netProto/messages';
import { bigTypeKey, readExtension } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { World } from './World';

/** Takes what the server tells of things that come, change and go, whether the map is shown, on its way, or neither. */
export function hearNews(listener: object): void {
  NetSocket.msgEventProxy.addListener('CmdWorldPointBroMsg', listener, onCmdWorldPointBroMsg);
  NetSocket.msgEventProxy.addListener('CmdVirtualJungerBroMsg', listener, onCmdVirtualJungerBroMsg);
}

function onCmdWorldPointBroMsg(push: CmdWorldPointBroMsg): void {
  const { ModelWorldItem } = Game.ModelMgr;
  // What only looks different stays, and can show the change
  if (!isSwitchBaseSkin(push)) for (const id of push.worldPointGridId) ModelWorldItem.removeCmdWorldPoint(id);
  add(push.tlCmdWorldPoint);
}

/** Monsters that only this player sees. */
function onCmdVirtualJungerBroMsg({ worldPointGridId, tlCmdWorldPoint }: CmdVirtualJungerBroMsg): void {
  for (const id of worldPointGridId) Game.ModelMgr.ModelWorldItem.removeCmdWorldPoint(id, true);
  add(tlCmdWorldPoint);
}

function add(points: readonly CmdWorldPoint[]): void {
  Game.ModelMgr.ModelWorldItem.addCmdWorldPoints(points);
  World.instance?.building?.addNeedUpdateList(points);
}

/** Whether a city has only changed its look for another of the same family. */
function isSwitchBaseSkin({
  worldPointGridId: [gone, ...more],
  tlCmdWorldPoint: [point, ...others],
}: CmdWorldPointBroMsg): boolean {
  if (!point || gone !== point.gridId || more.length || others.length) return false;
  const former = Game.ModelMgr.ModelWorldItem.getWorldItem(point.gridId)?.getCmdWorldPoint();
  const isCity = (each: CmdWorldPoint | undefined): boolean => !!each && bigTypeKey(each.worldType) === 'player';
  if (former?.id !== point.id || former.range !== point.range || !isCity(former) || !isCity(point)) return false;
  const city = readExtension(point) as CmdWorldPlayerExtend | null;
  const family = (skin: number | undefined): number => (skin && Game.RefMgr.RefOrnament.getData(skin, false)?.belonesId) || 0;
  const [one, other] = [family(city?.oldBaseSkinRefId), family(city?.baseSkinRefId)];
  return one > 0 && one === other;
}
