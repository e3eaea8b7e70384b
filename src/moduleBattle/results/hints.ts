import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { List, ViewAt } from '../../uikit';

interface Result {
  closePanel(): Promise<void>;
}

/** A way to become stronger. */
interface Hint {
  readonly type: '兵种' | '治疗' | '招募' | '英雄' | '科技';
  /** The function that it needs. */
  readonly key?: string;
  readonly isRecommended?: boolean;
  go(panel: Result): unknown;
}

const soldier: Hint = {
  /** Where `go` leads. */
  get type() {
    const { ModelSoldier } = Game.ModelMgr;
    if (ModelSoldier.getSoldierMaxLevelCanCompose()) return '兵种';
    return ModelSoldier.hasWounded() ? '治疗' : '招募';
  },
  go: mergeSoldiers,
};

const hero: Hint = {
  type: '英雄',
  key: 'hero',
  async go(panel) {
    (await Game.CtrlMgr.getCtrlHero())?.showPanelHeroList();
    await panel.closePanel();
  },
};

const tech: Hint = {
  type: '科技',
  key: 'qianghuabujian',
  go: (panel) => leaveFor(panel, async () => (await Game.CtrlMgr.getCtrlTech())?.showPanelTechBuduiCenter('TabTechBuJian')),
};

/** By the kind of the fight, the best first. */
const HINTS = {
  default: [soldier, hero, tech],
  tower: [{ ...tech, isRecommended: true }, hero, soldier],
  expedition: [hero, tech],
} as const;

/** Lists what helps after a lost fight of a kind. */
export function showHints(panel: Result, list: List<'ui://battleFinish/组件_提示'>, kind: keyof typeof HINTS | undefined): void {
  const render = (index: number, item: ViewAt<'ui://battleFinish/组件_提示'>, hint: Hint): void => {
    const opening = openingOf(hint);
    item.tmc('类型').selectedPage = hint.type;
    item.tmc('首个').isOn = !index;
    item.tmc('推荐').isOn = !!hint.isRecommended;
    item.tmc('等级开放').isOn = !!opening;
    item.tm('文本_等级').text = opening;
    item.tm('按钮_前往').setClick(panel, () => go(panel, hint));
  };
  list.initVirtualList(panel, render)(kind ? HINTS[kind] : []);
}

/** Tells from which level on the player can do it, unless he can already. */
function openingOf({ key }: Hint): string {
  const { condition: [first] = [], tips = '' } = (key && Game.RefMgr.RefFunctionLimit.getData(key, false)) || {};
  return first && (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0) < first.number ? tips : '';
}

function go(panel: Result, hint: Hint): unknown {
  return (!hint.key || Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(hint.key, true)) && hint.go(panel);
}

async function leaveFor(panel: Result, open: () => unknown): Promise<void> {
  open();
  await panel.closePanel();
}

/** Shows in the city which of the best soldiers can merge, or else how to have more of them. */
async function mergeSoldiers(): Promise<void> {
  const { ModelSoldier } = Game.ModelMgr;
  const refId = ModelSoldier.getSoldierMaxLevelCanCompose();
  if (!refId) {
    if (!ModelSoldier.hasWounded()) Game.showTip(FW.G_W('暂时没有可合成的士兵，请通过招募士兵，士兵合成，增强战力'));
    return Game.CtrlMgr.CtrlCondition.leadToSoldiers();
  }
  if (Game.onWorld) await Game.CtrlMgr.CtrlUI.worldToMainCity();
  await FW.GamePanelMgr.removeAllGamePanel();
  Game.CtrlMgr.CtrlMainCity.hint.showPair(refId);
}
