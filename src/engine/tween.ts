export type Ease = (share: number) => number;

export type EaseName =
  | 'linear'
  | `${'quad' | 'cubic' | 'strong' | 'sine' | 'circ' | 'back' | 'bounce' | 'elastic'}${'In' | 'Out' | 'InOut'}`;

/** The properties of an object that are numbers. */
export type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

export interface TweenOptions {
  ease?: Ease | EaseName;
  /** Milliseconds before it begins; the values to start from are read then. */
  delay?: number;
  done?: () => void;
  /** Stops the other tweens of the object first. */
  replace?: boolean;
}

export interface Tween {
  readonly running: boolean;
  /** Leaves the object as it is; the completion doesn't run. */
  stop(): void;
}

/** Moves numbers of an object to new values within some milliseconds of the clock. */
export function tween<T extends object>(_target: T, _to: Numbers<T>, _milliseconds: number, _options?: TweenOptions): Tween {
  throw new Error('not built yet');
}

export function stopTweens(_target: object): void {
  throw new Error('not built yet');
}

export function runningTweens(): number {
  throw new Error('not built yet');
}

export function easing(_name: EaseName): Ease {
  throw new Error('not built yet');
}
