/*
 * Tells the player of things he hasn't asked about, as they come in from server pushes, the march
 * cache and the event center. `onInitGame` registers the handlers with `CtrlTip` as their owner,
 * and `onEnterGame` fills the set of ornaments that count as known. `onGetOrnament` relies on that
 * set to tell a first ornament from a repeated one, and adds to it as it goes. The handlers for
 * marches let only the player's own armies through. The panel about the destroyed place waits for
 * a forced guide and is dropped if the player leaves meanwhile.
 */
import { stage } from '../../../../engine';
import { only } from '../../../../framework/base/only';
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch, CmdWorldSelfPointBroMsg } from '../../../../netProto/messages';
import { EventCenterEventType } from '../../EventCenter';
import { Game } from '../../../Game';
import { watchDeparture } from '../../../stay/leaving';
import { PanelDestroyedTips } from '../PanelDestroyedTips';

declare module '../../EventCenter' {
  interface Payloads {
    /** A plot of land has been won. */
    [EventCenterEventType.openMassPass]: [massId: number | undefined];
    /**
     * `count` is the sum over all goods of that `refId` in one reward, so a single event stands
     * for several entries.
     */
    [EventCenterEventType.getOrnament]: [refId: number, count: number];
  }
}

/**
 * `status` of the push for which the panel opens; a push with another status is ignored.
 */
const KNOCKED_OFF = 1;
/** Places where armies gather, by the keys of `RefWorldType`. */
const FIELDS = ['gold', 'supplies', 'oil'];

/** Ornaments that the player has, or has had presented. */
class KnownOrnaments extends Set<number> {}

/** What the player is told without having asked. */
export const hooks = {
  onInitGame(): void {
    const { CtrlTip } = Game.CtrlMgr;
    NetSocket.msgEventProxy.addListener('CmdWorldSelfPointBroMsg', CtrlTip, showDestroyedTips);
    GameCacheMgr.instance.getCache('CmdMarch').eventProxy.addListener(EventType.onUpdate, CtrlTip, showMarchTip);
    GameCacheMgr.instance.getCache('CmdMarch').eventProxy.addListener(EventType.onRemove, CtrlTip, showHomecoming);
    Game.addListener(EventCenterEventType.openMassPass, CtrlTip, playerOpenMessSound);
    Game.addListener(EventCenterEventType.getOrnament, CtrlTip, onGetOrnament);
  },

  onEnterGame(): void {
    // Both hooks get the same set from `only`. Without clearing it, ornaments of an earlier entry
    // would stay known, and a new one would be treated as a repeat.
    const known = only(KnownOrnaments);
    known.clear();
    for (const { refId } of Game.ModelMgr.ModelPlayer.getTlCmdOrnament()) known.add(refId);
  },
};

/** An army has come to where it gathers, or is on its way home. */
function showMarchTip({ playerId, toType }: CmdMarch, { cmdMarchStatus }: Partial<CmdMarch>): void {
  if (!Game.onWorld || playerId !== Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id) return;
  if (!FIELDS.includes(Game.RefMgr.RefWorldType.getData(toType, false)?.key ?? '')) return;
  // The status is read from the partial second argument, not from the march itself. An update that
  // doesn't carry it matches neither branch and shows nothing.
  if (cmdMarchStatus === CmdMarchStatus.collect) Game.showTip(FW.G_W('采集已到达'));
  else if (cmdMarchStatus === CmdMarchStatus.march_back) Game.showTip(FW.G_W('采集返回'));
}

/** What an army brings comes with the news that it is home. */
function showHomecoming({ cmdMarchStatus, playerId }: CmdMarch): void {
  // A march can be removed in other states too; only one that was marching back counts as having
  // come home.
  if (cmdMarchStatus !== CmdMarchStatus.march_back || playerId !== Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id) return;
  if (Game.CtrlMgr.CtrlScene.onBattle) return;
  const middle = { x: stage.width / 2, y: stage.height / 2 };
  for (const gain of ['gold', 'diamond'] as const) Game.CtrlMgr.CtrlPlayer.showPropertyChange(gain, middle);
}

async function showDestroyedTips({ status }: CmdWorldSelfPointBroMsg): Promise<void> {
  if (status !== KNOCKED_OFF) return;
  // Taken before the first wait, so that it covers the whole time since the push. It is asked
  // again after each wait, as the player may have left during it.
  const isLeft = watchDeparture();
  // A forced guide starts the wait, but the wait lasts until no guide is running at all.
  if (Game.CtrlMgr.CtrlGuide.isForced) await FW.Task.waitUntil(() => !Game.CtrlMgr.CtrlGuide.isGuideRunning);
  if (isLeft()) return;
  await Game.ModelMgr.ModelCrossService.doMyWorldPointIsDestroyed();
  if (!isLeft()) await FW.GamePanelMgr.addGamePanel(PanelDestroyedTips);
}

/** The step with which a plot has opened may bring soldiers. */
function playerOpenMessSound(massId: number | undefined): void {
  const { RefBaseMass, RefSoldier } = Game.RefMgr;
  const { ModelBaseMass } = Game.ModelMgr;
  // The event may come without an id, and an id may have no row; both end here without a sound.
  const mass = massId && RefBaseMass.getData(massId, false);
  if (!mass) return;
  const step = ModelBaseMass.getMassOpenData(massId, ModelBaseMass.getOpenCount(mass.massType));
  // One entry with a row in `RefSoldier` is enough for the sound; a step without `initBuild` stays
  // silent.
  if (step?.initBuild?.some(({ refId }) => RefSoldier.getData(refId, false)))
    Game.CtrlMgr.CtrlMusic.playSound('shibingzhaomuwancheng');
}

/** Tells what a second one has given instead, and presents a new one. */
function onGetOrnament(refId: number, count: number): void {
  const known = only(KnownOrnaments);
  const { RefOrnament, RefWorldType } = Game.RefMgr;
  const { repeatReward, worldTypeId } = RefOrnament.getData(refId) ?? {};
  if (!known.has(refId)) {
    // Remembered before the place is looked up, so an ornament for which no panel opens counts as
    // known from then on, too.
    known.add(refId);
    if (worldTypeId && RefWorldType.getData(worldTypeId, false)) Game.CtrlMgr.CtrlUI.showPanelGetNewOrnamet(refId);
  } else if (repeatReward?.[0]) {
    // Only the first reward is told, multiplied by the count: 3 ornaments at 10 apiece are shown
    // as 3 against 30.
    const [reward] = repeatReward;
    void Game.CtrlMgr.CtrlUI.showPanelExChangeTips(
      { refId, number: count },
      { refId: reward.refId, number: reward.number * count },
    );
  }
}
