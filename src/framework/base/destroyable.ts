/** Whoever calls back into an object later looks at its mark first. Any object that carries it serves. */
export interface destroyable {
  readonly destroyed: boolean;
  destroy(): void;
}

/** True for an object that has been destroyed; false for none, and for one without the mark. */
export const isGone = (object: object | null | undefined): boolean => !!(object as Partial<destroyable> | undefined)?.destroyed;
