/** The one instance has the questions that the player doesn't want to hear again until the client starts anew. */
export class Told extends Set<string> {}
