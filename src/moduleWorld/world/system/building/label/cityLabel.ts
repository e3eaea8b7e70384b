import { FW } from '../../../../../framework/FW';
import { isSelf } from '../../../../../script/controller/common/rows/players';
import { Game } from '../../../../../script/Game';
import { RefGame } from '../../../../../script/ref/RefGame';
import { itemAt } from '../../../../../script/utils/itemAt';
import { label } from './Label';

/** Level, league and name of a player, on his nameplate, beside the sign of his office. */
export const cityLabel = label(
  'ui://world/组件_世界_建筑名字',
  (item) => item.getCmdWorldPlayerExtend(),
  (view, { cmdPlayerLeagueInfo: league, nameplateRefId, officer }, item) => {
    const { RefCapitalOfficer, RefOrnament } = Game.RefMgr;
    const { id, level, name } = item.getCmdWorldPoint();
    const code = league && Game.ModelMgr.ModelLeague.getStringCode(league);
    view.tm('level').text = `${level}`;
    view.tm('name').text = isSelf(id) ? FW.G_W('我的基地') : code ? `${code} ${name}` : name;
    view.tmc('我的基地').isOn = isSelf(id);
    const sign = officer ? RefCapitalOfficer.getData(officer)?.icon : undefined;
    view.tm('组件_玩家官职').url = RefGame.urlOf(sign);
    view.tmc('职位').isOn = !!sign;
    const plate = nameplateRefId ? RefOrnament.getData(nameplateRefId) : undefined;
    view.tm('图片_等级底').url = itemAt('common', plate?.icon);
    view.tm('图片_名字底').url = itemAt('uncompressed', plate?.icon2);
    view.tmc('背景').isOn = !!plate?.icon2;
  },
);
