import { platform } from '../platform';
import type { Stage } from './Stage';
import type { Surface } from './Surface';

const MAIN_BUTTON = 1;
/** By how much a notch turns: in pixels, lines or pages, as the event counts. */
const NOTCH = [100, 3, 1];

/** Milliseconds in which a keyboard has surely gone. */
const KEYBOARD_TIME = 1000;

const isField = (element: unknown): boolean => element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement;

/** The page of a browser. */
export const page: Surface = {
  get width() {
    return innerWidth;
  },
  get height() {
    return innerHeight;
  },
  get pixelRatio() {
    return devicePixelRatio;
  },
  get isHidden() {
    return document.hidden;
  },

  openCanvas() {
    const canvas = document.createElement('canvas');
    const { style } = canvas;
    style.position = 'absolute';
    style.left = style.top = style.margin = '0';
    style.transformOrigin = '0 0';
    // No scrolling, zooming or selecting by the browser
    style.touchAction = style.userSelect = 'none';
    style.setProperty('-webkit-user-select', 'none');
    style.setProperty('-webkit-touch-callout', 'none');
    document.body.append(canvas);
    return canvas;
  },

  layCanvas({ style }, width, height, { b, tx, ty }) {
    style.width = `${width}px`;
    style.height = `${height}px`;
    const left = Math.round(tx * devicePixelRatio) / devicePixelRatio;
    const top = Math.round(ty * devicePixelRatio) / devicePixelRatio;
    style.transform = `translate(${left}px, ${top}px)${b > 0 ? ' rotate(90deg)' : ''}`;
  },

  serve(stage, canvas, resized) {
    listenToPointers(canvas, stage);
    listenToRest(stage, resized);
  },

  onTouch(listener) {
    for (const type of ['pointerdown', 'pointerup', 'keydown']) addEventListener(type, listener, true);
  },
};

function listenToRest(stage: Stage, resized: () => void): void {
  let { innerWidth: width, innerHeight: height } = window;
  const resize = (): void => {
    // Some phones give the keyboard a part of the page: the stage stays as it is below it
    if (platform.mobile && innerWidth === width && innerHeight <= height && isField(document.activeElement)) return;
    ({ innerWidth: width, innerHeight: height } = window);
    resized();
  };
  addEventListener('resize', resize);
  // A phone may have been turned meanwhile, and not all tell when their keyboard has gone
  const lookAgain = (): unknown => (innerWidth !== width || innerHeight !== height) && resize();
  addEventListener('blur', () => setTimeout(lookAgain, KEYBOARD_TIME), true);

  addEventListener('keydown', (event) => {
    // One that is held down repeats
    if (!event.repeat && !isField(event.target)) stage.emit('keyDown', { code: event.keyCode });
  });
  addEventListener('keyup', (event) => {
    if (!isField(event.target)) stage.emit('keyUp', { code: event.keyCode });
  });

  let shown = true;
  const show = (now: boolean): void => {
    if (now === shown) return;
    shown = now;
    stage.emit(now ? 'focus' : 'blur');
  };
  document.addEventListener('visibilitychange', () => show(!document.hidden));
  if (!platform.mobile) {
    addEventListener('focus', () => show(true));
    addEventListener('blur', () => show(false));
  }
  addEventListener('online', () => stage.emit('online'));
  document.addEventListener('resume', () => stage.emit('resume'));
  document.addEventListener('pause', () => stage.emit('pause'));
}

/** A press begins on the canvas; from then on the pointer is followed over the whole page. */
function listenToPointers(canvas: HTMLCanvasElement, stage: Stage): void {
  const { fingers, pageTransform } = stage;
  const down = new Set<number>();
  const place = (event: MouseEvent) => pageTransform.applyInverse({ x: event.pageX, y: event.pageY });

  const release = (event: PointerEvent): void => {
    if (!down.delete(event.pointerId)) return;
    const { x, y } = place(event);
    fingers.release(x, y, event.pointerId, event.pointerType === 'mouse');
  };

  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    down.add(event.pointerId);
    const { x, y } = place(event);
    fingers.press(x, y, event.pointerId);
  });
  addEventListener('pointermove', (event) => {
    const { pointerId } = event;
    const isDown = down.has(pointerId);
    // With a second button still down no release is told
    if (isDown && event.pointerType === 'mouse' && !(event.buttons & MAIN_BUTTON)) release(event);
    else if (isDown || (event.pointerType === 'mouse' && event.target === canvas)) {
      const { x, y } = place(event);
      fingers.move(x, y, pointerId);
    } else fingers.lose(pointerId);
  });
  addEventListener('pointerup', release);
  addEventListener('pointercancel', (event) => {
    down.delete(event.pointerId);
    fingers.lose(event.pointerId);
  });
  // A mouse that leaves the window
  document.documentElement.addEventListener('pointerleave', (event) => {
    if (!down.has(event.pointerId)) fingers.lose(event.pointerId);
  });

  canvas.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      const { x, y } = place(event);
      if (event.deltaY) fingers.wheel(x, y, -event.deltaY / NOTCH[event.deltaMode]!);
    },
    { passive: false },
  );
  // A long press is part of the game
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
}
