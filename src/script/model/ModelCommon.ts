import { only } from '../../framework/base/only';
import { settled } from '../../framework/base/result';
import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import { Game } from '../Game';
import { amountText, ATTRIBUTE, effectRow } from '../ref/effects';
import type { Effect } from '../ref/rows/effects';
import { areTablesSigned } from '../ref/signature';
import { ModelImpl } from './ModelImpl';

/** An effect as it is shown. */
export interface EffectInfo {
  readonly desc: string;
  readonly number: string;
  readonly isPer: boolean;
}

/** What models and views of many features share. */
export class ModelCommon extends ModelImpl {
  static override readonly __cname: string = 'ModelCommon';

  static get instance(): ModelCommon {
    return only(ModelCommon);
  }

  private readonly centre = { x: 0, y: 0 };

  /** Repairs that fail keep nobody away. */
  async onEnterGame(): Promise<void> {
    await settled(() => this.runCode());
  }

  getDataEffectInfo(effect: Pick<Effect, 'type' | 'subType'> | undefined, amount: number): EffectInfo | undefined {
    if (!effect) return undefined;
    const row = effectRow(effect);
    if (!row) {
      this.log('not effect ', effect);
      return undefined;
    }
    const desc = (effect.type === ATTRIBUTE ? gathering(row.key) : undefined) ?? row.name;
    return { desc, number: amountText(row, amount), isPer: !!row.isRate };
  }

  /** The middle of a zone of the world, in cells. The next call overwrites the point. */
  getTileMapItemXyByWorldZoneId(zone: number): { readonly x: number; readonly y: number } {
    const { RefWorldConfig } = Game.RefMgr;
    const width = RefWorldConfig.setting('worldZoneX') ?? 0;
    const height = RefWorldConfig.setting('worldZoneY') ?? 0;
    this.centre.x = ((zone % 1000) - 0.5) * width;
    this.centre.y = (Math.floor(zone / 1000) - 0.5) * height;
    return this.centre;
  }

  doCallback<P extends unknown[], R>(callback: ((...values: P) => R) | undefined, caller?: unknown, ...values: P): R | undefined {
    return callback?.apply(caller, values);
  }

  /** Runs the repairs that the operator has put into the tables. They may do anything, so he must have signed them. */
  private async runCode(): Promise<void> {
    const { qs } = boot;
    const type = qs ? 'qs' : 'eval';
    const rows = Game.RefMgr.RefRunCode.get(type, false);
    if (!rows) return;
    if (!(await areTablesSigned())) {
      this.error('RefRunCode: the tables are not signed');
      return;
    }
    Object.assign(globalThis, { FW, Game });
    for (const { data } of rows) {
      this.log(`========================${type}:${data.value}`);
      try {
        if (qs) qs.run(`class Start { constructor() { ${data.value}\n} }`, 'Start', globalThis);
        // oxlint-disable-next-line no-eval -- in the scope of the page
        else (0, eval)(data.value);
      } catch (error) {
        this.error('runFunc error', error);
      }
    }
  }
}

/** Names that the attributes of gathering have everywhere. */
function gathering(key: string): string | undefined {
  switch (key) {
    case 'collect_gold_speed_add':
      return FW.G_W('采集金矿速度');
    case 'collect_supplies_speed_add':
      return FW.G_W('采集农田速度');
    case 'collect_oil_speed_add':
      return FW.G_W('采集石油速度');
    default:
      return undefined;
  }
}

export const model = ModelCommon;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelCommon: ModelCommon;
  }
}
