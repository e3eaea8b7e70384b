/*
 * Names the research and soldier screens, each with the steps that bring it up. An entry first
 * awaits the controller through `techs`, then opens a panel, and some go on to press a button or
 * pick a row. The fixed ids of techs, places and parts must match the data of the player who is
 * shown.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { needed, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';
import { serverNow } from '../../script/utils/serverCalendar';

const techs = async () => (await Game.CtrlMgr.getCtrlTech())!;

/** One that can be researched now, and two that need something else first. */
const [DRILL, MECHANICS, FLIGHT] = [300_001, 300_002, 300_003];

const BLUEPRINT = 504_003;

export const screens: Screens = {
  centre: async () => (await techs()).showPanelTech(),
  goal: async () => (await techs()).showPanelTech(MECHANICS),
  levels: async () => (await techs()).showPanelTechCenterLevel(),
  study: async () => (await techs()).showPanelTechLevelUp(DRILL),
  /** Barracks that wait for another level, and what that needs. */
  wish: async () => (await techs()).showPanelTechLevelUp(MECHANICS, { tlId: [] }),
  // Opens a tech that needs another first, then follows the button to that one.
  first: async () => {
    await (await techs()).showPanelTechLevelUp(FLIGHT, { tlId: [] });
    await press('按钮_前置');
  },
  oldBlueprints: async () => (await techs()).showPanelMaterialGet({ id: BLUEPRINT, numHas: 2, numNeed: 5, techRefId: DRILL }),
  parts: async () => (await techs()).showPanelTechBuduiCenter(),
  machineParts: async () => {
    await (await techs()).showPanelTechBuduiCenter();
    await press('按钮_器械装备');
  },
  // Place 14 is passed without a part, so the list offers to install; the next entry passes a part
  // and offers to replace it.
  choice: async () => (await techs()).showPanelTechBuJianList(14, undefined, 1),
  replacement: async () => {
    const panel = await (await techs()).showPanelTechBuJianList(11, 801_104, 1);
    const list = panel?.com.tm('list');
    // Picks the third row by raising the list's own click event, so that the comparison with the
    // fitted part is shown.
    list?.emit('clickItem', list.itemAt(2)!);
  },
  part: async () => (await techs()).showPanelTechBuJianQiangHua(11, 801_104, 1),
  merging: async () => (await techs()).showPanelTechBuJianHeCheng(11),
  moreParts: async () => (await techs()).showPanelTechSoldierComGetWay(),
  counters: async () => (await techs()).showPanelTechBuduiCenter('TabTechKeZhi'),
  counter: async () => (await techs()).showPanelTechLevelUpKeZhi(310_001),
  running: async () => {
    // Looks for research that still runs by the server's clock, since its id is not fixed.
    const tech = GameCacheMgr.instance.getValues('CmdTech')?.find(({ levelUpTime }) => levelUpTime > serverNow());
    await (await techs()).showPanelTechLevelUpKeZhi(needed(tech, 'research under way').refId);
  },
  /** Where a player finds them who has too few for the drill. */
  async blueprints() {
    const cache = GameCacheMgr.instance.getCache('CmdItem');
    const held = Game.ModelMgr.ModelItem.getCmdItem(BLUEPRINT)!;
    // A copy with only 2 makes the player run short, while `held` keeps the real record for later.
    cache.addOrUpdate({ ...held, number: 2 });
    await (await techs()).showPanelTechLevelUp(DRILL);
    await press('按钮_获取');
    // The panel need not be there as soon as the button is pressed. The real number goes back only
    // once it is open, so that it is built on the shortage.
    await FW.Task.waitUntil(() => !!FW.GamePanelMgr.getGamePanelByClassName('PanelMaterialGetNew'));
    cache.addOrUpdate(held);
  },
};
