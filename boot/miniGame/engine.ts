import '../../src/engine/miniGame';

export * from '../engine';
