/*
 * Lends the engine the phone's screen: its size, its one canvas, and the touches and changes of
 * visibility that the host reports. `serve` ties these to a stage, turning touches into calls on
 * its fingers and the host's other news into events. The canvas is created on import, through the
 * adapter that environment.ts must have set by then.
 */
import { DOMAdapter } from 'pixi.js';
import type { Surface } from '../stage/Surface';
import { api } from './api';

const { pixelRatio, windowHeight, windowWidth } = api.getSystemInfoSync();
// The first canvas is the screen itself, those after it are seen by nobody
const screen = DOMAdapter.get().createCanvas() as unknown as HTMLCanvasElement;

/** The whole screen of a phone, which the host turns as the game wants it. */
export const surface = {
  width: windowWidth,
  height: windowHeight,
  pixelRatio,
  isHidden: false,

  openCanvas: () => screen,

  // It always fills the screen
  layCanvas() {},

  serve(stage, _canvas, resized) {
    const { fingers, pageTransform } = stage;
    type Tell = (x: number, y: number, id: number) => void;
    // Makes a host's touch listener out of `tell`: each changed touch is taken back through the
    // inverse of the page's transform, so that fingers get coordinates of the stage, not of the
    // window.
    const hand =
      (tell: Tell) =>
      ({ changedTouches }: WechatMinigame.OnTouchStartListenerResult): void => {
        for (const { clientX, clientY, identifier } of changedTouches) {
          const { x, y } = pageTransform.applyInverse({ x: clientX, y: clientY });
          tell(x, y, identifier);
        }
      };
    api.onTouchStart(hand((x, y, id) => fingers.press(x, y, id)));
    api.onTouchMove(hand((x, y, id) => fingers.move(x, y, id)));
    api.onTouchEnd(hand((x, y, id) => fingers.release(x, y, id)));
    api.onTouchCancel(hand((_x, _y, id) => fingers.lose(id)));
    const show = (shown: boolean): void => {
      // Equal values would mean a change, as `isHidden` is the opposite of `shown`; a repeated
      // report thus emits no second 'focus' or 'blur'.
      if (surface.isHidden !== shown) return;
      surface.isHidden = !shown;
      stage.emit(shown ? 'focus' : 'blur');
    };
    api.onShow(() => show(true));
    api.onHide(() => show(false));
    api.onNetworkStatusChange?.(({ isConnected }) => isConnected && stage.emit('online'));
    api.onWindowResize?.((size) => {
      surface.width = size.windowWidth;
      surface.height = size.windowHeight;
      resized();
    });
  },

  onTouch(listener) {
    api.onTouchStart(listener);
    api.onTouchEnd(listener);
  },
} satisfies Surface & Record<string, unknown> as { -readonly [Name in keyof Surface]: Surface[Name] };
