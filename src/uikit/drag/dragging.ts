import { stage } from '../../engine';
import type { StageEvent } from '../../engine';
import { SHAKE, takeFinger } from '../list/fingers';
import type { UIObject } from '../UIObject';
import { FingerWatch } from './FingerWatch';

/** Owner of the listeners that draggable objects have. */
const DRAGGING = {};

interface Drag {
  readonly object: UIObject;
  readonly watch: FingerWatch;
  /** Where the finger was last, in the object's surroundings. */
  x: number;
  y: number;
  begun: boolean;
}

/** One object is dragged at a time. */
let drag: Drag | undefined;

export function setDraggable(object: UIObject, draggable: boolean): void {
  object.off('press', DRAGGING, pressed);
  if (draggable) object.on('press', DRAGGING, pressed, object);
}

/** Lets an object follow a finger that is down, without waiting for it to move. */
export function startDrag(object: UIObject, touchId = 0): void {
  const finger = stage.fingers.find(touchId);
  if (!finger) return;
  seize(object, touchId, finger.x, finger.y);
  begin(drag!);
}

/** Leaves it where it is. */
export function stopDrag(object: UIObject): void {
  if (drag?.object !== object) return;
  drag.watch.stop();
  drag = undefined;
}

function pressed(object: UIObject, event: StageEvent): void {
  // Of draggable objects within each other the innermost hears it first
  if (!drag) seize(object, event.touchId, event.x, event.y);
}

function seize(object: UIObject, touchId: number, x: number, y: number): void {
  drag?.watch.stop();
  drag = { object, watch: new FingerWatch(touchId, moved, ended), ...placeAround(object, x, y), begun: false };
}

function begin(begun: Drag): void {
  begun.begun = true;
  takeFinger(begun.watch.id);
  stage.fingers.cancelClick(begun.watch.id);
}

function moved(event: StageEvent): void {
  const { object, x, y } = drag!;
  if (!object.onStage) {
    stopDrag(object);
    return;
  }
  const place = placeAround(object, event.x, event.y);
  if (!drag!.begun) {
    if (Math.hypot(place.x - x, place.y - y) <= SHAKE) return;
    begin(drag!);
    object.emit('dragStart', event);
    // Whoever hears of it may drag something else instead
    if (drag?.object !== object) return;
  }
  drag!.x = place.x;
  drag!.y = place.y;
  object.setXY(object.x + place.x - x, object.y + place.y - y);
  object.emit('dragMove', event);
}

function ended(event: StageEvent): void {
  const { object, begun } = drag!;
  drag = undefined;
  if (begun) object.emit('dragEnd', event);
}

const placeAround = (object: UIObject, x: number, y: number): { x: number; y: number } =>
  object.parent ? object.parent.globalToLocal(x, y) : { x, y };
