/*
 * Puts a face, a frame, a background and an effect together for a player. updateHead sets the face
 * and then leaves the rest to updateHeadFrame, which finds the ornament, or goes straight to the
 * usual frame. Both ways end in showFrame, the one place that writes the parts of a frame.
 */
import { Component } from '../../uikit';
import type { ShapeAt } from '../../uikit';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';
import { showPortrait } from './showPortrait';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_玩家头像圆': ViewPlayerHead;
  }
}

/** Stands for the usual frame. */
const USUAL = '0';

/** A player's face. */
export class ViewPlayerHead extends Component<ShapeAt<'ui://common/组件_通用_玩家头像圆'>> {
  /** The frame is an ornament; 0 is the one that the viewer himself has put on. Whoever has none is shown without. */
  updateHead(address: string | null | undefined, _gender = 2, withFrame = true, frameId = 0): void {
    const face = this.tm('组件_头像');
    if (address) void showPortrait(face, address);
    else face.url = '';
    if (withFrame) this.updateHeadFrame(frameId);
    else this.showFrame();
  }

  /** Nobody's face. */
  updateHeadBg(withFrame = false, frameId = 0): void {
    this.updateHead('img_tx_di.png', 2, withFrame, frameId);
  }

  updateHeadFrame(frameId: number): void {
    // The given id comes first, then the viewer's own frame. If neither gives an id, or the row is
    // missing, showFrame falls back on its defaults.
    const id = frameId || Game.ModelMgr.ModelPlayer.getCmdOrnamentUse_headFrame()?.refId;
    const frame = id ? Game.RefMgr.RefOrnament.getData(id) : undefined;
    this.showFrame(frame?.icon, frame?.icon2);
  }

  private showFrame(icon = USUAL, effect = ''): void {
    // The default covers only undefined; an empty icon has to be caught here.
    const isUsual = !icon || icon === USUAL;
    this.tmc('默认头像框').isOn = isUsual;
    this.tm('头像框').url = isUsual ? '' : RefGame.urlOf(icon);
    // The prefix goes before the whole path: frames/laurel.webp has its background at
    // bg_frames/laurel.webp.
    this.tm('背景').url = isUsual ? '' : `${RefGame.resPath}bg_${icon}`;
    this.tm('头像框_特效').url = isUsual ? '' : effect;
  }
}

export const classes: Classes = { 'ui://common/组件_通用_玩家头像圆': ViewPlayerHead };
