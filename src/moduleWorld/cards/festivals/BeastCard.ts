import { Game } from '../../../script/Game';
import { ModelJungleAttackLevel } from '../../../script/model/ModelJungleAttackLevel';
import type { Goods } from '../../../script/ref/rows/goods';
import { RefGame } from '../../../script/ref/RefGame';
import { PanelWorldFightInfo } from '../monsters/PanelWorldFightInfo';
import type { Enemy } from '../monsters/PanelWorldFightInfo';

/** Base of the cards of beasts that come with festivals, and grow with the player. */
export abstract class BeastCard<E extends Enemy> extends PanelWorldFightInfo<E> {
  static override readonly __cname: string = 'BeastCard';

  /** The lowest and the highest that it can have. */
  protected abstract get levels(): readonly [low: number, high: number];

  /** What a rally takes in place of stamina. */
  protected get price(): Goods | undefined {
    return undefined;
  }

  protected override setLevel(): number {
    return ModelJungleAttackLevel.instance.levelOfStep(this.levels);
  }

  protected override getFavoritesLevel(): number {
    return this.levels[0];
  }

  protected override setAttackConsumeStamina(): number {
    return this.price?.number ?? super.setAttackConsumeStamina();
  }

  protected override getConsumeIcon(): string {
    const icon = this.price && Game.RefMgr.RefItemDaoJu.getData(this.price.refId)?.icon;
    return icon ? RefGame.urlOf(icon) : super.getConsumeIcon();
  }
}
