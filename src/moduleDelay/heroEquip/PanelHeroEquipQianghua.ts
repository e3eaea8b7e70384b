import { FW } from '../../framework/FW';
import type { CmdEquip } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { PanelHeroEquipBase } from './PanelHeroEquipBase';
import type { Wanted } from './PanelHeroEquipBase';
import { lines } from './lines';
import type { Line } from './lines';
import { lists } from './lists';

/** Of the lines for this level and the next one. */
const COLOUR = 2;

/** Raises the level of pieces. An attempt may fail, which makes the next one likelier to succeed. */
export class PanelHeroEquipQianghua extends PanelHeroEquipBase {
  static override readonly __cname: string = 'PanelHeroEquipQianghua';

  override defaultTitle = FW.G_W('强化');
  /** Tells how the last attempt has ended, until that is done. */
  private tell: (() => void) | undefined;

  getPoolUrl() {
    return 'ui://heroEquip/组件_英雄装备_强化' as const;
  }

  override init(wanted?: Wanted): void {
    const { com } = this;
    com.tm('按钮_强化').setClick(this, this.attempt);
    com.tm('按钮_通用_勾选').setClick(this, this.tick);
    this.showTick();
    super.init(wanted);
  }

  override release(): void {
    this.showOutcome();
    super.release();
  }

  protected override entriesOf(type: number): CmdEquip[] {
    return Game.ModelMgr.ModelItem.getHeroEquipItemByType(type);
  }

  protected override showChosen(): void {
    const { chosen, com, next } = this;
    const { refId = 0, level = 0 } = chosen ?? {};
    const { strIntroCur, strIntroNext, tlLevelOpen } = lines.getTlDataIntroQianghua(refId, level);
    const bonuses: Line[] = [];
    if (strIntroCur) bonuses.push({ intro: FW.G_W('当前强化+{0}：{1}', level, strIntroCur), quality: COLOUR });
    if (strIntroNext) bonuses.push({ intro: FW.G_W('下级强化+{0}：{1}', level + 1, strIntroNext), quality: COLOUR });
    this.showCosts(next?.consume);
    lists.loadListAtt(com, bonuses, '列表_强化下级');
    lists.loadListAtt(com, tlLevelOpen, '列表_强化');
    com.tmc('操作').isOn = !!next;
    com.tmc('max').isOn = !!(chosen && !next);
    com.tm('文本_成功率').fill({ num: this.chance / 10 });
    com.tm('按钮_强化').tmc('变灰').isOn = !!this.lacking.length;
  }

  /** The next level of the chosen piece. One that costs nothing can't be reached. */
  private get next() {
    const { level = 0, refId = 0 } = this.chosen ?? {};
    const type = Game.RefMgr.RefHeroEquip.getData(refId, false)?.type;
    const row = type && Game.RefMgr.RefHeroEquipLevel.getData({ type, level: level + 1 }, false);
    return row && row.consume.length ? row : undefined;
  }

  /** In thousandths. */
  private get chance(): number {
    return Math.min(1000, (this.next?.pro ?? 0) + (this.chosen?.levelUpAddPro ?? 0));
  }

  private async attempt(): Promise<void> {
    const { chance: sucValue, chosen } = this;
    if (!chosen || this.isStriking || !this.checkCostOK()) return;
    const { id, level } = chosen;
    if (!(await Game.AppNetwork.send('CmdEquipLevelUpReqMsg', { equipId: id }, this))) return;
    const data = Game.ModelMgr.ModelItem.getCmdEquip(id);
    if (!data) return;
    const isSuc = data.level > level;
    this.chosen = data;
    const attempt = { data, isSuc, sucValue, sucValueNew: isSuc ? undefined : this.chance };
    const { CtrlHeroEquip, CtrlMusic } = Game.CtrlMgr;
    const { isShowPlay } = CtrlHeroEquip!;
    this.tell = () => {
      CtrlMusic.playSound(!isShowPlay ? 'xuanzhonganniu' : isSuc ? 'qianghuachenggong' : 'qianghuashibai');
      void CtrlHeroEquip!.showPanelHeroEquipQianghuaResult(attempt);
    };
    if (isShowPlay) this.strike(() => this.showOutcome());
    else this.showOutcome();
  }

  /** After the last blow, or at once to whoever closes the window before that. */
  private showOutcome(): void {
    const { tell } = this;
    this.tell = undefined;
    tell?.();
  }

  private tick(): void {
    const controller = Game.CtrlMgr.CtrlHeroEquip!;
    controller.isShowPlay = !controller.isShowPlay;
    this.showTick();
  }

  private showTick(): void {
    this.com.tm('按钮_通用_勾选').tmc('勾选').isOn = !Game.CtrlMgr.CtrlHeroEquip!.isShowPlay;
  }
}
