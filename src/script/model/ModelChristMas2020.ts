/*
 * Answers for one activity type by passing that type to ModelActivity, both for the activity's
 * record and for whether it is open. Nothing is stored here, so each call asks ModelActivity anew.
 */
import { only } from '../../framework/base/only';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivitySimple } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

const TYPE = CmdActivityTypeEnum.chrismas_2020;

/** The Christmas activity, with which a button of the city comes and goes. */
export class ModelChristMas2020 extends ModelImpl {
  static override readonly __cname: string = 'ModelChristMas2020';

  static get instance(): ModelChristMas2020 {
    return only(ModelChristMas2020);
  }

  getCmdActivity(): CmdActivitySimple | undefined {
    // Undefined when ModelActivity has no record of this type, so callers have to check before
    // they read from it.
    return Game.ModelMgr.ModelActivity.getCmdAcivityByType(TYPE);
  }

  checkIsOpen(): boolean {
    // ModelActivity gets an event type and a flag along with the question, so this call hands over
    // more than a plain read would.
    const turn = { centerType: EventCenterEventType.updateMainUIRight, isNeedEnd: true } as const;
    return Game.ModelMgr.ModelActivity.checkActivityOpenTimerByType(TYPE, turn);
  }
}

export const model = ModelChristMas2020;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelChristMas2020: ModelChristMas2020;
  }
}
