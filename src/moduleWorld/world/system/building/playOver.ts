import { FW } from '../../../../framework/FW';
import type { Component, ViewAddress } from '../../../../uikit';
import type { SubWorldBuilding } from './SubWorldBuilding';
import type { SystemWorldBuilding } from './SystemWorldBuilding';

const once = (view: Component, leave: () => void): void => {
  const transition = view.getTransition('t0');
  if (transition) transition.play(leave);
  else leave();
};

/** Plays an effect over a thing, if that has come into sight. */
export async function playOver(
  system: SystemWorldBuilding,
  thing: SubWorldBuilding | undefined,
  address: ViewAddress,
  play: (view: Component, leave: () => void) => unknown = once,
): Promise<void> {
  if (!thing) return;
  const { x, y } = thing.entity.com;
  const view: Component | undefined = await FW.PackageMgr.getOrCreateCom(address);
  if (!view) return;
  const leave = (): void => {
    if (!view.destroyed) FW.PackageMgr.returnToPool2(view);
  };
  if (system.destroyed) return leave();
  system.getGCompont('showEffectFlag')!.addChild(view);
  view.setXY(x, y);
  play(view, leave);
}
