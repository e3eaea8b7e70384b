import { Game } from '../../../Game';

/** From the city to the world and back. */
export const openers = {
  /** Opens the map of the world at a cell, or at the player's city. */
  async goToWorld(gx?: number, gy?: number): Promise<void> {
    await (await Game.CtrlMgr.getCtrlWorld())?.checkLoadScene(gx, gy);
  },

  worldToMainCity(): Promise<void> {
    return Game.CtrlMgr.CtrlUI.changeScene(
      'ui_onClickMainCity',
      () => Game.onMainCity,
      async () => {
        const { CtrlMainCity } = Game.CtrlMgr;
        await CtrlMainCity.loadSceneMainCity();
        const leaveWorld = async (): Promise<void> => (await Game.CtrlMgr.getCtrlWorld())?.exitScene();
        await Promise.all([leaveWorld(), CtrlMainCity.awaitLoadMapImage()]);
      },
    );
  },
};

type Trips = typeof openers;

declare module '../CtrlUI' {
  interface CtrlUI extends Trips {}
}
