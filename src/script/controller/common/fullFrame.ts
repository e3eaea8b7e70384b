import type { Component } from '../../../uikit';
import type { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { autoFitLiuHai, framesOf } from '../../base/panelView';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import { ViewCommonFrame } from '../../view/ViewCommonFrame';

// oxlint-disable-next-line typescript/no-explicit-any -- what a mixin must take
type PanelBase = (abstract new (...args: any[]) => AppGamePanelUsePool) & { readonly __cname: string };

/** Adds to a base of panels what full screens have in common: title, grounds, and the player's diamonds in the title bar. */
export function withFullFrame<B extends PanelBase>(Base: B) {
  abstract class FullFrame extends Base {
    // Subclasses set these as fields of their own

    /** Stands in place of the title that the table has for the panel. */
    _title: string | undefined;
    /** Shows where the table has none. */
    defaultTitle: string | undefined;
    /** Lays a board below content that brings none. */
    isImgDi = false;
    /** Lays a picture below all. */
    isComBg = false;
    isShowDiamond = false;

    /** The frame is ready before `init`, which may change it. */
    protected override placeView(view: Component): void {
      view.toFull();
      super.placeView(view);
      const frames = framesOf(view);
      const title = this._title ?? this.getTitle();
      // Many panels share the windows of this package, which come with the title of the last one
      if (title !== undefined || view.resourcePkgName === 'common') this.setTitle(title ?? '');
      for (const frame of frames) {
        frame.tmc('底')?.select(this.isImgDi ? 'yes' : 'no');
        frame.tmc('通用背景')?.select(this.isComBg ? 'yes' : 'no');
        autoFitLiuHai(frame);
      }
      this.showDiamond(this.isShowDiamond);
    }

    /** Of the panel, or of one of its variants if that has a title of its own. */
    getTitle(variant?: number): string | undefined {
      const row = Game.RefMgr.RefPanelConfig.getData(this.className, false);
      return (variant !== undefined && row?.[`title${variant}`]) || row?.title || this.defaultTitle;
    }

    loadTitle(variant?: number): void {
      const title = this.getTitle(variant);
      if (title) this.setTitle(title);
    }

    /** Shows a title that is a picture. */
    loadTitleUrl(picture: string): void {
      if (this.frame) this.frame.icon = RefGame.urlOf(picture);
    }

    showDiamond(shown: boolean): void {
      this.frame?.showDiamond(shown);
    }

    private get frame(): ViewCommonFrame | undefined {
      return framesOf(this.com).find((frame) => frame instanceof ViewCommonFrame);
    }
  }
  return FullFrame;
}
