import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const heroes = async () => (await Game.CtrlMgr.getCtrlHero())!;

/** Whom the veteran has, and whom he hasn't found yet. */
const [SULIN, IVO, LISBET] = [1_200_009, 1_200_030, 1_200_027];

const drawn = (...ids: number[]) => ids.map((refId) => ({ refId, number: refId > 1_300_000 ? 4 : 1 }));
const again = () => {};

/** Milliseconds in which a hero has appeared, and ten goods. */
const ARRIVAL = 2500;
const TEN = 6500;

async function welcome(heroId: number, isNew: boolean, num = 0): Promise<void> {
  void (await heroes()).showPanelHeroGet({ heroId, isNew, num });
  await FW.Task.waitUntil(() => !!FW.GamePanelMgr.getGamePanelByClassName('PanelHeroGet'));
  await FW.Task.delay(ARRIVAL);
}

const onTab = (tab: string, button: string) => async (): Promise<void> => {
  await (await heroes()).showPanelHeroRecruit(tab);
  await press(button);
};

export const screens: Screens = {
  common: async () => (await heroes()).showPanelHeroRecruit(),
  limited: async () => (await heroes()).showPanelHeroRecruit('TabHeroLimitTimeRecruit'),
  elite: async () => (await heroes()).showPanelHeroRecruit('TabHeroHightRecruit'),
  skills: async () => (await heroes()).showPanelHeroRecruit('TabHeroSkill'),

  result: async () => (await heroes()).getCtrlHeroRecruit().showPanelHeroRecruitReward([1, drawn(1_300_005), again, Game]),
  tenDraws: async () => {
    const goods = drawn(1_300_005, 500_401, 1_300_003, 1_300_010, 500_401, 1_300_021, 1_300_001, 500_401, 1_300_027, 1_300_029);
    await (await heroes()).getCtrlHeroRecruit().showPanelHeroRecruitReward([4, goods, again, Game]);
    await FW.Task.delay(TEN);
  },
  limitedResult: async () => {
    const ticket = Game.ModelMgr.ModelHeroLimitTimeRecruit.getItemRefId();
    const { showPanelHeroRecruitRewardLimit: show } = (await heroes()).getCtrlHeroRecruit();
    await show([1, drawn(1_300_021), again, Game, ticket]);
  },
  newHero: () => welcome(LISBET, true),
  rareHero: () => welcome(SULIN, true),
  knownHero: () => welcome(IVO, false, 20),
  chances: onTab('TabHeroCommonRecruit', '高级招募概率'),
  limitedChances: onTab('TabHeroLimitTimeRecruit', '按钮_通用_问号'),
  eliteChances: onTab('TabHeroHightRecruit', '按钮_通用_问号'),
  skillChances: onTab('TabHeroSkill', '按钮_通用_问号'),
  pool: async () => (await heroes()).showPanelHeroRecruitRead('gaojizhaomu'),
  skillPool: async () => (await heroes()).showPanelHeroSkillRead(),
};
