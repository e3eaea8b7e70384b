/*
 * Describes the hero skill pack for SpecialPackPanel, which does the drawing and selling. The pack
 * has no row of its own: its price is that of the first pay channel with `heroSkill` 1, and its
 * contents are a setting of RefHeroConfig.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { ENDLESS } from '../../script/model/ModelShop';
import { SpecialPackPanel } from './SpecialPackPanel';
import type { SpecialPack } from './SpecialPackPanel';

/** Skills for heroes, once a player may use them. */
export class PanelShopHeroSkillGift extends SpecialPackPanel {
  static override readonly __cname: string = 'PanelShopHeroSkillGift';

  protected readonly cache = 'CmdRecharge';

  protected offered(): SpecialPack | undefined {
    const { ModelShop } = Game.ModelMgr;
    const { RefHeroConfig, RefPayChannel } = Game.RefMgr;
    // Asked before the channel is looked for, so a player without skills causes no warning.
    if (!ModelShop.hasSkills()) return undefined;
    const product = RefPayChannel.getTlRef().find(({ data }) => data.heroSkill === 1)?.data;
    if (!product) {
      this.warn('找不到档位');
      return undefined;
    }
    // With no row to name, `id` and `popupId` are constants. An end time of 0 becomes ENDLESS.
    return {
      offer: { fromType: 'rechargeHeroSkill', id: 0 },
      name: FW.G_W('英雄技能限时特惠'),
      rewards: RefHeroConfig.setting('heroSkillReward') ?? [],
      product,
      until: ModelShop.getHeroSkillGiftEndTime() || ENDLESS,
      figure: 'img_baoxiang_yingxiongjineng.png',
      sign: 'img_yingxiongjinengtuijian_biaoti.png',
      popupId: 1,
    };
  }
}
