import { FW } from '../../framework/FW';
import type { CmdEquip } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { HeroEquipQuality } from '../../script/ref/rows/equipment';
import { ForgeWork } from './ForgeWork';
import { lines } from './lines';
import { lists } from './lists';
import { Work } from './work';

/** Brings pieces to their next quality, if that succeeds. */
export class PanelHeroEquipTupo extends ForgeWork<CmdEquip> {
  static override readonly __cname: string = 'PanelHeroEquipTupo';

  override defaultTitle = FW.G_W('突破');
  protected override readonly work = Work.evolve;

  getPoolUrl() {
    return 'ui://heroEquip/组件_英雄装备_突破' as const;
  }

  protected override entriesOf(type: number): CmdEquip[] {
    return Game.ModelMgr.ModelItem.getHeroEquipItemByType(type);
  }

  protected override recipeOf({ refId }: CmdEquip): HeroEquipQuality | undefined {
    return Game.ModelMgr.ModelItem.getRefDataHeroEquipZhizuo(refId, true);
  }

  protected override start({ id: equipId }: CmdEquip, baseBuildingId: number): Promise<unknown> {
    return Game.AppNetwork.send('CmdEquipQualityUpReqMsg', { equipId, baseBuildingId }, this);
  }

  protected override showChosen(): void {
    super.showChosen();
    const { chosen, com, recipe } = this;
    const returned = Game.RefMgr.RefHeroEquipConfig.setting('equipQualityFail', false) ?? 0;
    lists.loadListAtt(com, chosen ? lines.getTlDataIntroTupo(chosen) : [], '列表_突破');
    com.tmc('操作').isOn = !!recipe;
    com.tmc('suc100').isOn = !!(recipe && recipe.pro >= 1000);
    com.tm('文本_成功率').fill({ num: (recipe?.pro ?? 0) / 10, num2: returned / 10 });
  }
}
