/*
 * Shows a list of bonuses in the general buff panel, which it adapts on opening and puts back as
 * it was on release.
 */
import { FW } from '../../framework/FW';
import type { CmdSoldierAttributeValue } from '../../netProto/messages';
import { BuffPanel } from '../box/PanelBuff';
import type { BuffRow } from '../box/PanelBuff';
import { blessing } from './blessing';

/** What the climb has given to the player's army so far. */
export class PanelTowerBuff extends BuffPanel<CmdSoldierAttributeValue> {
  static override readonly __cname: string = 'PanelTowerBuff';
  override isIgnoreCloseToBecomeTopOther = true;

  private former = '';

  override init(bonuses: readonly CmdSoldierAttributeValue[] = []): void {
    const { com } = this;
    // Kept before setTitle replaces it, for release to restore.
    this.former = com.tm('组件_通用_弹窗').text;
    // The first entry is a heading and has just a title; the bonuses follow.
    this.tlDataInfo = [{ title: FW.G_W('我方增益') }, ...bonuses];
    com.tmc('显示保护罩').selectedPage = '否';
    super.init();
    this.setTitle(FW.G_W('增益'));
  }

  override release(): void {
    this.com.tmc('显示保护罩').selectedPage = '是';
    this.setTitle(this.former);
    super.release();
  }

  /**
   * Nothing to ask for, since the opener hands the bonuses to init.
   */
  protected async request(): Promise<void> {}

  protected renderItem(_index: number, item: BuffRow, { attributeRefId, value }: CmdSoldierAttributeValue): void {
    const [name, amount] = blessing(attributeRefId, Number(value));
    item.tmc('类型').selectedPage = '增益';
    item.tm('文本_描述').text = name;
    item.tm('文本_数值').text = amount;
  }
}
