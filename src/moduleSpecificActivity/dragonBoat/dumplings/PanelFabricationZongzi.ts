/*
 * Lists recipes with their materials and makes one item for each accepted tap. The recipes are
 * loaded once, but what the player owns is read anew at each drawing, so the list is drawn again
 * after cooking and when the panel comes back to the top.
 */
import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { Goods, GoodsList } from '../../../script/ref/rows/goods';
import { played } from '../../../script/utils/played';
import type { ViewAt } from '../../../uikit';

interface Recipe {
  /** Goods that it makes. */
  readonly refId: number;
  readonly name: string;
  readonly consume: GoodsList;
}

type RecipeView = ViewAt<'ui://activityDuanwu/组件_端午节_粽子'>;

const TABLE = 'dragonBoatDumplings';
const MOST_MATERIALS = 3;

const ownedOf = (refId: number): number => Game.ModelMgr.ModelItem.getItemCountById(refId);
/**
 * Owning exactly the number needed is enough: 2 of 2 passes, 1 of 2 does not.
 */
const isEnough = ({ number, refId }: Goods): boolean => ownedOf(refId) >= number;

/** Steams dumplings, one with each tap. */
export class PanelFabricationZongzi extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelFabricationZongzi';

  private activityId = 0;
  private recipes: readonly Recipe[] = [];
  /**
   * One flag for all recipes: while one is being made, taps on the others are ignored too.
   */
  private isCooking = false;

  getPoolUrl() {
    return 'ui://activityDuanwu/组件_端午节_制作粽子' as const;
  }

  init(activityId: number): void {
    this.activityId = activityId;
    void this.load();
  }

  /** What the last one has cost is gone. */
  override becomeTop(opened: boolean): void {
    if (!opened) this.show();
  }

  private async load(): Promise<void> {
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, [TABLE]);
    if (!tables || this.isDestroyed()) return;
    // Copies the recipes instead of changing the table's rows. Cutting the materials here makes
    // the list, the grey button and the check in cooking agree.
    this.recipes = (tables.getData<Recipe>(TABLE) ?? []).map((recipe) => ({
      ...recipe,
      consume: recipe.consume.slice(0, MOST_MATERIALS),
    }));
    this.show();
  }

  private show(): void {
    this.com.tm('list').initVirtualList(this, this.renderRecipe)(this.recipes);
  }

  private renderRecipe(_index: number, view: RecipeView, recipe: Recipe): void {
    view.tm('组件_通用_物品').updateByRefId(recipe.refId);
    view.tm('文本_登入').text = recipe.name;
    view.tm('list').initVirtualList(this, this.renderMaterial)(recipe.consume);
    // Grey is only a look. The tap still arrives, and cooking answers it with a tip.
    view.tm('按钮_确定').tmc('变灰').isOn = !recipe.consume.every(isEnough);
    view.tm('按钮_确定').setClick(this, this.cook, [view, recipe]);
  }

  private renderMaterial(_index: number, view: ViewAt<'ui://activityDuanwu/组件_端午节_材料'>, material: Goods): void {
    view.tm('组件_通用_物品').updateByRefId(material.refId);
    view.tm('文本_数量1').text = ownedOf(material.refId);
    view.tm('文本_数量2').text = `/${material.number}`;
    view.tmc('足够').isOn = isEnough(material);
  }

  private async cook(view: RecipeView, { consume, refId }: Recipe): Promise<void> {
    const { activityId } = this;
    if (this.isCooking) return;
    if (!consume.every(isEnough)) return Game.showTip(FW.G_W('材料不足，无法制作'));
    this.isCooking = true;
    // The request waits for the animation, so whoever closes the panel during it spends nothing.
    await played(view.tm('特效点').getTransition('t0'));
    if (this.isDestroyed()) return;
    const answer = await Game.AppNetwork.send('CmdActivityDragonBoatDumplingsReqMsg', { refId, num: 1, activityId });
    // Lowered whether or not an answer came, so that a failed attempt can be repeated.
    this.isCooking = false;
    if (answer) void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (!this.isDestroyed()) this.show();
  }
}
