import * as PIXI from 'pixi.js';

// The kit and the client share this one copy
Object.assign(globalThis, { PIXI });

export * from '../src/engine';
