import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/showGoods';
import type { Screens } from '../../script/screens';

const heroes = async () => (await Game.CtrlMgr.getCtrlHero())!;

/** One with room for stars, one with all of them, and one whom the player hasn't found yet. */
const [RISING, TALENTED, MISSING] = [1_200_011, 1_200_001, 1_200_024];

/** What a step brings to might, guard and command, and their sum to prowess. */
const STEP = [4, 4, 2, 10];

const page = async (id: number, tab?: string) => (await heroes()).showPanelHero(id, tab);

const talentOf = (index: number) => Game.ModelMgr.ModelHero.getCmdHero(TALENTED)!.tlCmdHeroTalent[index]!;

const growth = (times: 1 | 10) => {
  const cmdHeroTalent0 = talentOf(0);
  const tlAddValue = Array.from({ length: times }, (_, i) => 10 + (i % 3) * 10);
  const cmdHeroTalent1 = { ...cmdHeroTalent0, addValue: tlAddValue.reduce((sum, each) => sum + each, cmdHeroTalent0.addValue) };
  const param = {
    cmdHeroTalent0,
    cmdHeroTalent1,
    times,
    tlAddValue,
    cost: 2 * times,
    refId: TALENTED + FRAGMENT,
    heroId: TALENTED,
  };
  return { param, callbackCaller: Game, callback: () => {} };
};

export const screens: Screens = {
  attributes: async () => page(RISING),
  levels: async () => page(RISING, 'TabHeroLevelUp'),
  stars: async () => page(RISING, 'TabHeroStarUp'),
  talentTab: async () => page(TALENTED, 'TabHeroTalent'),
  sources: async () => page(MISSING),

  details: async () => (await heroes()).showPanelHeroAttribute(RISING),
  story: async () => (await heroes()).showPanelHeroDescribe(RISING),
  explained: async () => (await heroes()).showPanelHeroAttributeDescribe(),
  allBooks: async () => (await heroes()).showPanelHeroLevelUp(RISING),
  moreBooks: async () => (await heroes()).showPanelHeroLevelUpGetWay({ id: 500_401, needCount: 1 }),
  risen: async () => {
    const { ModelHero } = Game.ModelMgr;
    const { tlCmdHeroAttribute: before } = ModelHero.getCmdHero(RISING)!;
    const [from, to] = [ModelHero.getRefHeroStarConsumeByHeroId(RISING)!, ModelHero.getRefHeroStarConsumeNextByHeroId(RISING)!];
    const after = before.map(({ attributeRefId, value }) => ({ attributeRefId, value: value + STEP[attributeRefId - 1]! }));
    await (await heroes()).showPanelHeroStarUpAttributeCompare(RISING, before, after, from, to);
  },
  wildFragments: async () => (await heroes()).showPanelHeroFragmentConvert(RISING, 3),
  fragmentSources: async () => (await heroes()).showPanelHeroFragmentSource(MISSING),

  talents: async () => (await heroes()).showPanelHeroTalent(TALENTED),
  newTalent: async () => (await heroes()).showPanelHeroTalentNew({ cmdHeroTalent: talentOf(1), heroId: TALENTED }),
  trained: async () => (await heroes()).showPanelHeroTalentNew1(growth(1)),
  trainedTen: async () => (await heroes()).showPanelHeroTalentNew2(growth(10)),
  otherTalent: async () => {
    const cmdHeroTalent = { ...talentOf(1), refreshRefId: 7 };
    const param = { index: 1, heroId: TALENTED, cmdHeroTalent, refreshCfg: { refId: 504_029, number: 1 }, itemNumber: 4 };
    await (await heroes()).showPanelHeroTalentNew3({ param, callbackCaller: Game, callback: () => {} });
  },
  choice: async () => {
    const param = { index: 0, ids: [1, 2, 3] };
    void (await heroes()).showPanelHeroTalentSel({ param, callbackCaller: Game, callback: () => {} });
  },
  exchange: async () => {
    const { ModelHero } = Game.ModelMgr;
    const [cmdHero1, cmdHero] = [ModelHero.getCmdHero(TALENTED)!, ModelHero.getCmdHero(RISING)!];
    void (await heroes()).showPanelHeroTalentReplace({ cmdHero1, cmdHero });
  },
};
