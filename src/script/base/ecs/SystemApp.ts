import type { Container } from 'pixi.js';
import { System } from '../../../framework/ecs/System';
import { Component } from '../../../uikit';
import type { ECSApp } from './ECSApp';

/** A system that shows something. It has layers of its own by name, each in the scene's world or in the UI above that. */
export class SystemApp<W extends ECSApp = ECSApp> extends System<W> {
  static override readonly __cname: string = 'SystemApp';

  private readonly _nodeMap = new Map<string, Component>();

  /** Awaited before the scene is shown, one system after the other. */
  async init(): Promise<void> {}

  override destroy(): void {
    super.destroy();
    for (const layer of this._nodeMap.values()) layer.dispose();
    this._nodeMap.clear();
  }

  /** The layer of the name, made in the world if there is none; it gets the sorting order in any case. */
  createGComponent(sortingOrder: number, name = 'default'): Component {
    return this.layer(this.ecs.rootCom, sortingOrder, name);
  }

  createNode(sortingOrder: number, name?: string): Container {
    return this.createGComponent(sortingOrder, name).displayObject!;
  }

  /** The same, made in the UI above the world. */
  createUIGComponent(sortingOrder: number, name = 'default'): Component {
    return this.layer(this.ecs.uiCom, sortingOrder, name);
  }

  createUINode(sortingOrder: number, name?: string): Container {
    return this.createUIGComponent(sortingOrder, name).displayObject!;
  }

  getGCompont(name = 'default'): Component | undefined {
    return this._nodeMap.get(name);
  }

  getNode(name?: string): Container | undefined {
    return this.getGCompont(name)?.displayObject;
  }

  /** Shows or hides all its layers. */
  setAllNodeVisible(visible: boolean): void {
    for (const layer of this._nodeMap.values()) layer.visible = visible;
  }

  private layer(home: Component | undefined, sortingOrder: number, name: string): Component {
    let layer = this._nodeMap.get(name);
    if (!layer) this._nodeMap.set(name, (layer = home!.addChild(new Component())));
    layer.sortingOrder = sortingOrder;
    return layer;
  }
}
