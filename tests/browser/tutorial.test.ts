import { it } from 'vitest';
import { learnAll } from './lessons';

it('leads a new player who follows the finger from the film to the world', () => learnAll());
