export { Clock, clock } from './Clock';
export type { Ticking } from './Clock';
export { Emitter } from './Emitter';
export { complain, faults, forgetComplaints, guarded, reportFault } from './faults';
export { dispatch, StageEvent } from './pointer';
export type { Finger, PointerEvents, PointerKind, PointerTarget } from './pointer';
export { isOnStage } from './display';
