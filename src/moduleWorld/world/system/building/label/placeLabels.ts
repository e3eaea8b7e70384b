import { FW } from '../../../../../framework/FW';
import type { CmdWorldResFieldExtend } from '../../../../../netProto/messages';
import { isMyLeague, isSelf } from '../../../../../script/controller/common/rows/players';
import { Game } from '../../../../../script/Game';
import { serverNow } from '../../../../../script/utils/serverCalendar';
import { countTo, kindName, label } from './Label';
import { strongholdState } from './strongholdState';

// Places that change as time passes

/** Whether the player or his league has built on a field. */
export const isOurs = ({ buildPlayerId, leagueId }: CmdWorldResFieldExtend): boolean =>
  isSelf(buildPlayerId) || isMyLeague(leagueId);

/** Only where somebody has built on it. */
export const fieldLabel = label(
  'ui://world/组件_世界_资源田名字信息',
  (item) => (Game.ModelMgr.ModelWorldItem.isWorldItemResFieldIsBuild(item) ? item.getCmdWorldResFieldExtend() : undefined),
  (view, works, item, redraw) => {
    const { buildEndTime, defendEndTime } = works;
    const { ModelWorldItem } = Game.ModelMgr;
    const look = ModelWorldItem.getWorldItemSkinRef(item);
    const isBuilding = ModelWorldItem.isWorldItemResFieldIsBuildIng(item);
    view.tm('文本_名字').text = (look && Game.RefMgr.RefWorldType.getData(look)?.describe) || '';
    view.tmc('time').isOn = isOurs(works) && !isBuilding;
    countTo(view, view.tm('文本_时间'), isBuilding ? buildEndTime : defendEndTime, redraw);
  },
);

export const strongholdLabel = label(
  'ui://world/组件_世界_要塞信息',
  (item) => item.getCmdWorldMajorCityExtend(),
  (view, stronghold, _item, redraw) => {
    const {
      name = '',
      majorCityType: type = 0,
      majorTypeLevel: level = 0,
    } = Game.RefMgr.RefWorldZone.getData(stronghold.worldZoneId) ?? {};
    const kind = Game.RefMgr.RefMajorCityTypeNew.getData({ type, level });
    view.tm('文本_名称').text = kind ? FW.G_W('{0}({1})', name, kind.name) : name;
    const { page, until = 0 } = strongholdState(stronghold);
    view.tmc('状态').selectedPage = page;
    countTo(view, view.tm('文本_时间'), until, redraw);
  },
);

export const lairLabel = label(
  'ui://world/组件_世界_魔龙信息',
  (item) => item.getCmdWorldMagicDragonExtend(),
  (view, { endTime, playerId, startTime }, item, redraw) => {
    const isQuiet = startTime <= serverNow();
    view.tm('文本_名称').text = kindName(item);
    view.tmc('状态').selectedPage = isSelf(playerId) ? '自己' : '他人';
    view.tmc('进攻中').isOn = !isQuiet;
    countTo(view, view.tm('文本_时间'), isQuiet ? endTime : startTime, redraw);
  },
);

/** What grows there, by `status`; nothing does at first. */
const MELONS = ['西瓜田', '西瓜苗', '西瓜藤', '大西瓜'] as const;

export const melonLabel = label(
  'ui://world/组件_世界_西瓜田信息',
  (item) => item.getCmdWorldWatermelonExtend(),
  (view, { changeTime, status }, _item, redraw) => {
    view.tm('文本_名称').text = FW.G_W(MELONS[status] ?? MELONS[0]);
    view.tmc('倒计时').isOn = status > 0;
    countTo(view, view.tm('文本_时间'), status > 0 ? changeTime : 0, redraw);
  },
);
