import type { CmdBasePlayer, CmdMail, CmdMailBattlePlayer } from '../../netProto/messages';
import { bigTypeKey } from '../../script/controller/worldCommon/WorldItem';
import { CmdMailType } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import { ChatShareParamType } from '../../script/model/chat/shares';
import type { Goods } from '../../script/ref/rows/goods';
import { sortBy } from '../../script/utils/sortBy';
import type { ViewPlayerHead } from '../../script/view/ViewPlayerHead';
import { payload } from './payloads';
import type { Investigation } from './payloads';

/** Where nobody is at home. */
const NOBODY = -1n;

/** Places that are known by their names, whoever holds them. */
const FAMOUS = ['capital', 'launch_town'];

/** What scouts tell, of others or of the player. */
export interface ScoutReport {
  readonly type: '侦查' | '被侦查' | '高级侦查';
  readonly invesType: ChatShareParamType;
  readonly time: number;
  /** Of whom they tell. */
  readonly player?: CmdBasePlayer;
  readonly name: string;
  /** Below the name. */
  readonly name2?: string;
  readonly level?: number;
  readonly img?: string;
  /** Of a major city, for those with whom the report is shared. */
  readonly cityName?: string;
  readonly place?: { readonly x: number; readonly y: number };
  readonly goods: readonly Goods[];
  /** The strongest first. */
  readonly defenders: readonly CmdMailBattlePlayer[];
}

const NONE = { goods: [], defenders: [] } as const;

export function readScouts({ cmdGameExtend, cmdMailType }: CmdMail): ScoutReport | undefined {
  const { invesMail_0, invesMail_1, invesMail_2 } = ChatShareParamType;
  if (cmdMailType === CmdMailType.CmdMailType_bySpy) {
    const report = payload(cmdGameExtend, 'CmdMailByInvestigation');
    return report && { ...NONE, type: '被侦查', invesType: invesMail_1, time: report.time, ...about(report.cmdBasePlayer) };
  }
  if (cmdMailType === CmdMailType.CmdMailType_advanced_spy) {
    const report = payload(cmdGameExtend, 'CmdMailAdvancedInvestigation');
    if (!report) return undefined;
    const { cmdBasePlayer, time, x, y } = report;
    return { ...NONE, type: '高级侦查', invesType: invesMail_2, time, place: { x, y }, ...about(cmdBasePlayer) };
  }
  const report = payload(cmdGameExtend, 'CmdMailInvestigation');
  if (!report) return undefined;
  const { cmdGoodsList, time, x, y } = report;
  // It takes the owner of a field out of the list of players
  const found = whoIsThere(report);
  const defenders = sortBy([...report.tlCmdMailBattlePlayer], (each) => [-strengthOf(each)]);
  const goods = cmdGoodsList?.tlCmdGoods ?? [];
  return { type: '侦查', invesType: invesMail_0, time, place: { x, y }, goods, defenders, ...found };
}

type Found = Pick<ScoutReport, 'player' | 'name' | 'name2' | 'level' | 'img' | 'cityName'>;

function about(player: CmdBasePlayer | undefined): Found {
  Game.ModelMgr.ModelMultiLanguage.parseLanguageContentPlayerName(player);
  return player ? { player, name: player.name, level: player.level, img: player.img } : { name: '' };
}

/**
 * Whom scouts have looked at. A field belongs to whoever is listed without an army; he leaves the list, which has those who
 * defend the place then.
 */
function getDataSpy({ tlCmdMailBattlePlayer: players, worldType }: Investigation): CmdBasePlayer | undefined {
  const isField = players.length > 1 && bigTypeKey(worldType) === 'resfield';
  const owner = isField ? players.findIndex((each) => !each.tlCmdMailBattlePlayerFormation.length) : -1;
  const target = (owner < 0 ? players[0] : players.splice(owner, 1)[0])?.cmdBasePlayer;
  Game.ModelMgr.ModelMultiLanguage.parseLanguageContentPlayerName(target);
  return target;
}

function whoIsThere(report: Investigation): Found {
  const { cmdMailInvestigationMajorCity: city, worldType } = report;
  const player = getDataSpy(report);
  if (FAMOUS.includes(bigTypeKey(worldType) ?? '')) {
    const { icon2, name } = Game.RefMgr.RefWorldType.getData(worldType)!;
    return { player, name, img: icon2 };
  }
  if (!city) return about(player);
  const cityName = cityNameOf(city.worldZoneId);
  if (!player || player.id === NOBODY) return { player, name: cityName, cityName };
  return { player, name: player.name, name2: cityName, img: player.img, cityName };
}

function cityNameOf(worldZoneId: number): string {
  const zone = Game.RefMgr.RefWorldZone.getData(worldZoneId);
  const kind = Game.RefMgr.RefMajorCityTypeNew.getData({ type: zone?.majorCityType ?? 0, level: zone?.majorTypeLevel ?? 0 });
  return `${zone?.name ?? ''} (${kind?.name ?? ''})`;
}

const strengthOf = ({ tlCmdMailBattlePlayerFormation }: CmdMailBattlePlayer): number =>
  tlCmdMailBattlePlayerFormation.reduce(
    (sum, { number, soldierRefId }) => sum + number * (Game.RefMgr.RefSoldier.getData(soldierRefId, false)?.fightPower ?? 0),
    0,
  );

export const placeText = ({ x, y }: { readonly x: number; readonly y: number }): string => `X:${x}    Y:${y}`;

/** The head of whom they tell, or a picture of the place. */
export function showFace(head: ViewPlayerHead, report: ScoutReport | undefined): void {
  if (report?.img) head.updateHead(report.img, report.player?.gender, false);
  else head.updateHeadBg();
}
