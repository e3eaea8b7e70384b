import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { FW } from '../../framework/FW';
import type { Target } from '../../script/controller/common/floating/placing';
import { PanelWorldFloatWindow } from '../../script/controller/common/floating/PanelWorldFloatWindow';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import type { Piece } from '../../script/view/goods/taps';
import type { ViewAt } from '../../uikit';
import { lists } from './lists';

export interface ShownPiece {
  readonly data: Piece;
  /** False for what nobody has made yet. */
  readonly isHave?: boolean;
  /** Nothing can be done to it. */
  readonly isNoOpt?: boolean;
}

enum HeroEquipOptType {
  tupo,
  xilian,
  qianghua,
  genghuan,
}

const { genghuan, qianghua, tupo, xilian } = HeroEquipOptType;
/** Chinese, by their numbers. */
const WORDS = ['突破', '洗炼', '强化', '更换'];

/** All about a piece, and what the player can do to it. */
export class PanelHeroEquipAttribute extends PanelWorldFloatWindow {
  static override readonly __cname: string = 'PanelHeroEquipAttribute';
  override isIgnoreCloseToBecomeTopOther = true;
  override _isNeedCheckOutH = true;

  private piece!: Piece;

  getPoolUrl() {
    return 'ui://heroEquipAsync/组件_装备_属性' as const;
  }

  override init(target: Target & { readonly params: ShownPiece }): void {
    const { data, isHave = true, isNoOpt } = target.params;
    const card = this.com.tm('组件_弹窗');
    const isOwn = isHave && !isNoOpt;
    this.piece = data;
    Game.CtrlMgr.CtrlCommon.loadHeroEquipName(card.tm('组件_名字'), data, true);
    card.tm('文本_战力').fill({ num: BigNumberUtil.shotNumber(data.fightPower ?? 0) });
    card.tmc('战力').isOn = !!data.fightPower;
    card.tmc('操作').isOn = isOwn;
    lists.loadAttribute(card, data, isHave);
    const options = data.heroId ? [tupo, xilian, qianghua, genghuan] : [tupo, xilian, qianghua];
    card.tm('列表_操作').initVirtualList(this, this.renderListItemOpt)(isOwn ? options : []);
    super.init(target);
  }

  private renderListItemOpt(_index: number, item: ViewAt<'ui://heroEquipAsync/组件_装备_操作'>, option: HeroEquipOptType): void {
    item.tm('按钮_确定').text = FW.G_W(WORDS[option]!);
    item.tm('按钮_确定').setClick(this, this.onClickOpt, [option]);
  }

  private async onClickOpt(option: HeroEquipOptType): Promise<void> {
    const { piece } = this;
    const forge = Game.CtrlMgr.CtrlHeroEquip!;
    await this.closePanel();
    if (option === tupo) await forge.showPanelHeroEquipTupo(piece);
    else if (option === xilian) await forge.showPanelHeroEquipXilian(piece);
    else if (option === qianghua) await forge.showPanelHeroEquipQianghua(piece);
    else await this.replace(piece);
  }

  private async replace({ heroId = 0, id, refId = id }: Piece): Promise<void> {
    const type = Game.RefMgr.RefHeroEquip.getData(refId, false)?.type;
    if (!type) return this.error(`当前配置都找不到：${refId}`);
    const worn = { heroId, type, data: { id, refId } };
    await (await Game.CtrlMgr.getCtrlBag())?.showPanelBag(ITEM_TYPE.HERO_EQUIP, undefined, worn);
  }
}
