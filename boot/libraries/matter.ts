export { Bodies, Body, Composite, Engine, Events, Vertices } from 'matter-js';
