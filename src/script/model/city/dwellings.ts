import type { CmdBaseBuilding, CmdDwellingsInfo } from '../../../netProto/messages';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import type { ModelBaseBuilding } from '../ModelBaseBuilding';
import { getBuildingInfo } from './infos';
import { getBaseBuildingRefIdByKey, getTlCmdBaseBuildingByKey } from './rows';
import type { Id } from './rows';
import { isBuildingDamageIng } from './rules';
import { assignWork, beginningAt, lastEnded, periodOf } from './work';
import type { WorkPlace } from './work';

// Dwellings yield gold in a few places. The client keeps their time: it tells the server who works whenever they merge or go.

/** Corrections in a row that the server may find wrong. */
const MOST_CORRECTIONS = 6;

const city = (): ModelBaseBuilding => Game.ModelMgr.ModelBaseBuilding;

export function updateWorkDwelling(places: readonly WorkPlace[]): void {
  city().tlCmdBaseDwellings = places;
}

export function getWorkDwellingById(id: Id): WorkPlace | undefined {
  const own = Number(id);
  return city().tlCmdBaseDwellings.find(({ baseBuildingId }) => baseBuildingId === own);
}

export function getWorkDwellingByIndex(index: number): WorkPlace | undefined {
  return city().tlCmdBaseDwellings.find((place) => place.index === index);
}

export function checkWorkDwelling(row: CmdBaseBuilding): WorkPlace | undefined {
  return row.refId === getBaseBuildingRefIdByKey('minju') ? getWorkDwellingById(row.id) : undefined;
}

export function getDwellingInfoByCmdBaseBuilding(row: CmdBaseBuilding): WorkPlace | undefined {
  return checkWorkDwelling(row);
}

/** Highest first. */
export function dwellings(levelOf = ({ level }: CmdBaseBuilding): number => level): CmdBaseBuilding[] {
  return getTlCmdBaseBuildingByKey('minju').sort((a, b) => levelOf(b) - levelOf(a));
}

function assign(rows: readonly CmdBaseBuilding[], gone: readonly Id[] = []): void {
  const lost = new Set(gone.map(Number));
  const ids = rows.map(({ id }) => Number(id)).filter((id) => !lost.has(id) && !isBuildingDamageIng(id));
  const most = Game.RefMgr.RefGameConfig.setting('validHouseBuild') ?? 0;
  const { tlCmdBaseDwellings: former } = city();
  city().tlCmdBaseDwellings = assignWork(ids.slice(0, most), former, serverNow(), (id) =>
    periodOf(getBuildingInfo<CmdDwellingsInfo>(id) ?? {}),
  );
}

export function assembleWorkDwelling(): void {
  assign(dwellings());
}

/** As it will be after a merge, which takes those that stay to the next level. */
export function tryDeleteDwelline(staying: readonly Id[], gone: readonly Id[]): void {
  const rising = new Set(staying.map(Number));
  assign(
    dwellings(({ id, level }) => (rising.has(Number(id)) ? level + 1 : level)),
    gone,
  );
}

/** As it will be without one; false if it doesn't work anyway. */
export function tryDeleteWorkDwelling(id: Id): boolean {
  if (!getWorkDwellingById(id)) return false;
  assign(dwellings(), [id]);
  return true;
}

/**
 * As the server has it, unless it asks the client to find out. It notes new periods only when it pays: what the harvester has
 * got here since then mustn't come again, and dwellings that are new here hold the gold of one period.
 */
export function updateCmdBaseOfCmdBaseDwellings(): void {
  const { tlCmdBaseDwellings: former } = city();
  city().tlCmdBaseDwellings = [];
  const base = Game.ModelMgr.ModelBaseMass.getCmdBase();
  if (base?.needReCal) void reUploadCmdBaseDwellings();
  else
    city().tlCmdBaseDwellings = (base?.tlCmdBaseDwellings ?? [])
      .map(({ index, baseBuildingId, ...times }) => {
        const own = former.find((place) => place.baseBuildingId === baseBuildingId);
        const isLater = (own?.startTime ?? 0) > times.startTime;
        return { index, baseBuildingId, ...periodOf(isLater ? own! : own ? times : lastEnded(times, serverNow())) };
      })
      .sort((a, b) => a.index - b.index);
}

/** When the server finds it wrong again and again, the client goes on with its own. */
export async function reUploadCmdBaseDwellings(): Promise<void> {
  assembleWorkDwelling();
  const { tlCmdBaseDwellings } = city();
  if (city().corrections >= MOST_CORRECTIONS) return;
  city().corrections++;
  const answer = await Game.AppNetwork.sendQuiet('CmdBaseDwellingsCorrectReqMsg', { tlCmdBaseDwellings }, city());
  if (!answer || Game.ModelMgr.ModelBaseMass.getCmdBase()?.needReCal) return;
  city().corrections = 0;
  updateCmdBaseOfCmdBaseDwellings();
}

/** Its gold is taken, and a new period of the same length begins. */
export function resetDwellingProgress(id: Id): void {
  const place = getWorkDwellingById(id);
  if (!place) return;
  const renewed = beginningAt(place, serverNow());
  city().tlCmdBaseDwellings = city().tlCmdBaseDwellings.map((each) => (each === place ? renewed : each));
}
