import type { Container } from 'pixi.js';
import { ECS } from '../../../framework/ecs/ECS';
import type { SystemClass } from '../../../framework/ecs/System';
import { Component, Root } from '../../../uikit';
import type { EntityApp } from './EntityApp';
import type { SystemApp } from './SystemApp';

/** Sorting order of a scene that lies above what else its parent shows. */
const ABOVE = 2;

/** A scene made of entities: a stage as large as the screen, which holds the world and above it the UI. */
export class ECSApp<E extends EntityApp = EntityApp> extends ECS<E> {
  static override readonly __cname: string = 'ECSApp';

  declare protected readonly systemList: SystemApp[];
  protected _stageCom: Component | undefined;
  protected _rootCom: Component | undefined;
  protected _uiCom: Component | undefined;

  // oxlint-disable-next-line no-useless-constructor -- takes no other systems
  constructor(classes: readonly SystemClass<SystemApp>[]) {
    super(classes);
  }

  // ---- What it is shown in ----

  createStageCom(): Component {
    return (this._stageCom = screenful());
  }

  /** The world, of any size. */
  createRootCom(width: number, height: number): Component {
    this._rootCom = new Component();
    this._rootCom.setSize(width, height);
    return this._stageCom!.addChild(this._rootCom);
  }

  createUICom(): Component {
    return this._stageCom!.addChild((this._uiCom = screenful()));
  }

  get stageCom(): Component | undefined {
    return this._stageCom;
  }
  get stageNode(): Container | undefined {
    return this._stageCom?.displayObject;
  }
  get rootCom(): Component | undefined {
    return this._rootCom;
  }
  get rootNode(): Container | undefined {
    return this._rootCom?.displayObject;
  }
  get uiCom(): Component | undefined {
    return this._uiCom;
  }
  get uiNode(): Container | undefined {
    return this._uiCom?.displayObject;
  }

  addToParent(parent: Component, above = false): void {
    if (above) this._stageCom!.sortingOrder = ABOVE;
    parent.addChild(this._stageCom!);
  }

  removeFromParent(): void {
    this._stageCom?.removeFromParent();
  }

  /** The systems aren't told: they go on. */
  override setVisible(visible: boolean): void {
    if (this._stageCom) this._stageCom.visible = visible;
  }

  isVisible(): boolean {
    return !!this._stageCom?.visible;
  }

  /** Of the world. */
  getScale(): number {
    return this._rootCom!.scaleX;
  }

  destroyCom(): void {
    for (const com of [this._rootCom, this._uiCom, this._stageCom]) com?.dispose();
    this._rootCom = this._uiCom = this._stageCom = undefined;
  }

  // ---- Life ----

  async initSystem(): Promise<void> {
    for (const system of this.systemList) await system.init();
  }

  updateFrameLoop(): void {
    this.alwaysUpdatePipeline();
    this.defaultPipline();
  }

  /** Entities come and go at the end, so all phases of a frame meet the same ones. */
  override defaultPipline(): void {
    this.beforeUpdatePipeline();
    this.updatePipeline();
    this.lateUpdatePipeline();
    this.addOrRemovePipeline();
  }
}

function screenful(): Component {
  const { width, height } = Root.instance;
  const com = new Component();
  com.setSize(width, height);
  return com;
}
