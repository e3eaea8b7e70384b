import { FW } from '../../../../../framework/FW';
import { bigTypeKey } from '../../../../../script/controller/worldCommon/WorldItem';
import type { WorldItem } from '../../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../../script/Game';
import { ModelJungleAttackLevel } from '../../../../../script/model/ModelJungleAttackLevel';
import { cityLabel } from './cityLabel';
import { greatLabel } from './greatLabel';
import { kindName, label } from './Label';
import type { Label } from './Label';
import { fieldLabel, lairLabel, melonLabel, strongholdLabel } from './placeLabels';

const level = (levelOf: (item: WorldItem) => number | string | undefined): Label<number | string> =>
  label('ui://world/组件_世界_建筑等级', levelOf, (view, text) => view.tm('level').fill({ level: text }));

type Beasts = 'RefHalloweenGhost' | 'RefMythBenevolent' | 'RefOlbitherium' | 'RefPrimitiveMonster';

/** Each has a lowest and a highest level, and between them that of the player, as its card says. */
const beast = (table: Beasts, extension: (item: WorldItem) => { readonly refId: number } | undefined): Label<number | string> =>
  level((item) => {
    const step = Game.RefMgr[table].getData(extension(item)?.refId ?? 0);
    return step && ModelJungleAttackLevel.instance.levelOfStep(step.level);
  });

const named = (nameOf = kindName): Label<string> =>
  label('ui://world/组件_世界_名字', nameOf, (view, name) => void (view.tm('name').text = name));

const MIDDLE = 50;

/** Where boats start. They are counted clockwise. */
function envoyName(item: WorldItem): string {
  const { minX, minY } = item.getCmdWorldPoint();
  const [west, east] = [minY < MIDDLE ? 1 : 4, minY > MIDDLE ? 3 : 2];
  return FW.G_W('龙舟使者{0}号', minX < MIDDLE ? west : east);
}

/** By the keys of big types. */
const LABELS = new Map<string | undefined, Label | undefined>([
  ['player', cityLabel],
  ['jungle', level((item) => ModelJungleAttackLevel.instance.getCurJungleLevel(item))],
  ['primitive_monster', beast('RefPrimitiveMonster', (item) => item.getCmdWorldPrimitiveMonsterExtend())],
  ['halloween_ghost', beast('RefHalloweenGhost', (item) => item.getCmdWorldHalloweenGhostExtend())],
  ['myth_benevolent', beast('RefMythBenevolent', (item) => item.getCmdWorldMythBenevolentExtend())],
  ['olbitherium', beast('RefOlbitherium', (item) => item.getCmdWorldOlbitheriumExtend())],
  ['guardian', beast('RefOlbitherium', (item) => item.getCmdWorldOlbitheriumExtend())],
  ['resfield', fieldLabel],
  [
    'league_zone',
    label(
      'ui://world/组件_世界_联盟堡垒信息',
      (item) => item.getCmdWorldLeagueZoneExtend(),
      (view, { code, name }) =>
        void (view.tm('文本_名字').text = Game.ModelMgr.ModelLeague.getStringLeagueNameAndCode(name, code) ?? ''),
    ),
  ],
  ['major_city', strongholdLabel],
  ['magic_dragon', lairLabel],
  ['watermelon', melonLabel],
  ['capital', greatLabel],
  ['launch_town', greatLabel],
  ['boss', greatLabel],
  ['treasure', named()],
  ['lantern_envoy', named()],
  ['lost_land', named()],
  ['dragon_boat_envoy', named(envoyName)],
  ['santa_claus', undefined],
  ['battle_fort', undefined],
]);

const other = level((item) => item.getCmdWorldPoint().level);

/** Some things have none. */
export function labelOf(item: WorldItem): Label | undefined {
  const kind = bigTypeKey(item.getCmdWorldPoint().worldType);
  return LABELS.has(kind) ? LABELS.get(kind) : other;
}
