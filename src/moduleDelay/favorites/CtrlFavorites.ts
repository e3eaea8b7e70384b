/*
 * Opens the panel with noted places, and the one that notes a new place. The three ways to note
 * one differ in where the name comes from, and meet in note, which passes name, picture, level and
 * position to the panel.
 */
import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelFavorites } from './PanelFavorites';
import { PanelFavoritesOperate } from './PanelFavoritesOperate';

/**
 * Adds this controller to the shared Built interface by declaration merging.
 */
declare module '../../script/controller/bundles' {
  interface Built {
    CtrlFavorites: CtrlFavorites;
  }
}

/** The places on the map that the player has noted. */
export class CtrlFavorites extends CtrlImpl {
  static override readonly __cname: string = 'CtrlFavorites';

  static get instance(): CtrlFavorites {
    return only(CtrlFavorites);
  }

  showPanelFavorites = opens(PanelFavorites);

  // ---- Noting a place. Those of the world have the names of their rows, in each player's language ----

  async showPanelFavoritesOperateByMajor(zone: number, img: string, level: number, x: number, y: number): Promise<void> {
    await this.note(keyedName('worldZone', zone), img, level, x, y);
  }

  async showPanelFavoritesOperateByWordItem(worldType: number, img: string, level: number, x: number, y: number): Promise<void> {
    await this.note(keyedName('worldType', worldType), img, level, x, y);
  }

  async showPanelFavoritesOperateByPlayer(name: string, img: string, level: number, x: number, y: number): Promise<void> {
    // A player's name goes through as it is, without a key.
    await this.note(name, img, level, x, y);
  }

  private async note(name: string, img: string, level: number, x: number, y: number): Promise<void> {
    // The kind of bookmark is missing here on purpose: the panel adds it when the player confirms.
    await FW.GamePanelMgr.addGamePanel(PanelFavoritesOperate, { name, img, level, cmdBookmarkLocation: { x, y } });
  }
}

/**
 * Zone 3 becomes {"content":{"key":3,"fileName":"worldZone"}}. This text is stored as the
 * bookmark's name, and PanelFavorites turns it into words when it draws the row.
 */
const keyedName = (fileName: string, key: number): string => JSON.stringify({ content: { key, fileName } });
