import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { HeroEquip, HeroEquipQuality } from '../../script/ref/rows/equipment';
import { ForgeWork } from './ForgeWork';
import { Work } from './work';

/** Makes new pieces. */
export class PanelHeroEquipZhizuo extends ForgeWork<HeroEquip> {
  static override readonly __cname: string = 'PanelHeroEquipZhizuo';

  override defaultTitle = FW.G_W('锻造');
  protected override readonly work = Work.make;

  getPoolUrl() {
    return 'ui://heroEquip/组件_英雄装备_制作' as const;
  }

  protected override get isPlan(): boolean {
    return true;
  }

  protected override entriesOf(type: number): HeroEquip[] {
    const rows = Game.RefMgr.RefHeroEquip.getTlRef().map(({ data }) => data);
    return rows.filter((row) => row.type === type && row.make === 1);
  }

  protected override recipeOf({ id }: HeroEquip): HeroEquipQuality | undefined {
    return Game.ModelMgr.ModelItem.getRefDataHeroEquipZhizuo(id);
  }

  protected override start({ id: refId }: HeroEquip, baseBuildingId: number): Promise<unknown> {
    return Game.AppNetwork.send('CmdEquipMakeReqMsg', { refId, baseBuildingId }, this);
  }
}
