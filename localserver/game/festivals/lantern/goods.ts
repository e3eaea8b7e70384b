export const LANTERN_FESTIVAL = 6;

/** Envoys hand them out. */
export const RIDDLE_TICKET = 503_207;
