/** Milliseconds before what has failed is tried again. The boot uses it too, which has no tasks yet. */
export const RETRY_PAUSE = 666;
