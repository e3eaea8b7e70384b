import { ChatShareParamType, ChatShareType } from '../../../script/model/chat/shares';
import type { SharePiece } from '../../../script/model/chat/shares';
import { askToTearDown } from '../../../script/controller/worldCommon/works';
import { Game } from '../../../script/Game';
import type { Text } from '../../../uikit';
import { FieldCard } from './FieldCard';

/** Base of the cards of what players have built on fields. When something has changed there, another card takes their place. */
export abstract class WorksCard extends FieldCard {
  static override readonly __cname: string = 'WorksCard';

  override _explainKey = 'ziyuansheshi';

  /** Its card is chosen anew, also from within `init`, for which closing has to wait. */
  protected async reOpenPanelWorldResourceInfo(): Promise<void> {
    const { _param } = this;
    await this.closePanel();
    await Game.CtrlMgr.CtrlWorld?.checkShowPanelWorldResourceInfo(_param);
  }

  /** Names it after its builder, who is known once the server has answered. */
  protected showName(): void {
    const title = this.body.tm('文本_名字') as Text<'name' | 'player'>;
    title.fill({ name: this._refWorldTypeSkin.name, player: this.builderName });
    this._name = title.text;
  }

  private get builderName(): string {
    return this.collect?.cmdBasePlayer?.name ?? '';
  }

  protected override getDataShareParam(): readonly SharePiece[] {
    const type = ChatShareParamType.worldBuildResBuild;
    return [{ shareType: ChatShareType.worldBuild, type }, { key: this.builderName }, { type, key: this._refWorldTypeSkin.key }];
  }

  /** Gives up what is being built, or destroys what stands there. */
  protected tearDown(isBuilding: boolean): void {
    const works = { worldType: this._worldType, x: this._x, y: this._y };
    askToTearDown(works, isBuilding, () => !this.isDestroyed() && this.closePanel());
  }
}
