import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { TDic } from '../../../framework/collection/TDic';
import type { CmdOrnament } from '../../../netProto/messages';
import type { Component, Loader } from '../../../uikit';
import { Game } from '../../Game';
import type { Ornament, OrnamentType } from '../../ref/rows/ornaments';

/** `subType` of city cards. */
const CARD = 2;
/** Types whose lists leave them out. */
const WITHOUT_CARDS = ['baseSkin', 'castleDecoration'];

const BUBBLES = 'ui://uncompressed/';
const USUAL_BUBBLE = 'img_icon_liaotianqipao01';

/** A speech bubble of any screen. */
type Bubble = Component<{ children: { icon: Loader }; controllers: object; moves: string }>;

// What the player decorates his city, his armies and himself with.

// ---- Owned ones ----

export function getTlCmdOrnament(): CmdOrnament[] {
  return GameCacheMgr.instance.getValues('CmdOrnament') ?? [];
}

export function getCmdOrnament(id: number): CmdOrnament | undefined {
  return GameCacheMgr.instance.get('CmdOrnament', id) ?? undefined;
}

/** The owned ornament, or the family that a look belongs to. */
export function getCondictionResult({ id, belonesId }: Ornament): CmdOrnament | undefined {
  return getCmdOrnament(belonesId || id);
}

/** Several of a type may be in use: the one that goes before the others. */
export function getCmdOrnamentUseByType(type: number): CmdOrnament | undefined {
  let first: CmdOrnament | undefined;
  for (const row of getTlCmdOrnament())
    if (row.type === type && row.isUsed && !(first && first.Priority <= row.Priority)) first = row;
  return first;
}

export function getCmdOrnamentUseByTypeKey(key: string): CmdOrnament | undefined {
  const type = Game.RefMgr.RefOrnamentType.getData(key)?.type;
  return type === undefined ? undefined : getCmdOrnamentUseByType(type);
}

export function getCmdOrnamentUse_headFrame(): CmdOrnament | undefined {
  return getCmdOrnamentUseByTypeKey('headFrame');
}

export function getIsUsingOrnamentCityCard(): boolean {
  const { RefOrnament, RefOrnamentType } = Game.RefMgr;
  const skin = RefOrnamentType.getData('baseSkin')?.type;
  return getTlCmdOrnament().some(
    ({ refId, type, isUsed }) => type === skin && isUsed && RefOrnament.getData(refId)?.subType === CARD,
  );
}

export function isUsingOrnamentByKey(key: string): boolean {
  const id = Game.RefMgr.RefOrnamentKey.getData(key)?.id;
  return id !== undefined && !!getCmdOrnament(id)?.isUsed;
}

// ---- All that there are ----

/** By the keys of their types. */
export function allOrnaments(): TDic<readonly Ornament[], string> {
  const byType = new TDic<readonly Ornament[], string>();
  for (const { data } of Game.RefMgr.RefOrnamentType.getTlRef()) byType.set(data.key, ornamentsOf(data));
  return byType;
}

export function getHeadOrnamentData(id: number): Ornament | undefined {
  return Game.ModelMgr.ModelPlayer.refOrnamentMap.get('headPhoto')?.find((each) => each.id === id);
}

/** The next look of an ornament's family; the first one follows the last. */
export function getRefOrnamentCityLookSwitchNext(id: number): Ornament | undefined {
  const { RefOrnament, RefOrnament2_belones } = Game.RefMgr;
  const own = RefOrnament.getData(id);
  const looks = own?.belonesId ? RefOrnament2_belones.get({ belonesId: own.belonesId }) : undefined;
  if (!own || !looks) return undefined;
  const next = looks[(looks.findIndex(({ data }) => data.id === own.id) + 1) % looks.length];
  return next && RefOrnament.parseRefData(next.data);
}

/** Gives a bubble of the chat the picture that its speaker has chosen, by the name of its file. */
export function setChatBgByIcon(icon: string | undefined, bubble: Bubble): void {
  bubble.tm('icon').url = BUBBLES + (icon?.split('.')[0] || USUAL_BUBBLE);
}

function ornamentsOf({ key, type }: OrnamentType): readonly Ornament[] {
  const { RefOrnament, RefOrnament_hero } = Game.RefMgr;
  const own = RefOrnament.getTlRef()
    .map(({ data }) => data)
    .filter((each) => each.type === type && !(each.subType === CARD && WITHOUT_CARDS.includes(key)));
  return key === 'headPhoto' ? [...own, ...RefOrnament_hero.getTlRef().map(({ data }) => data)] : own;
}
