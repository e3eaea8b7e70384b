/*
 * Fills the two tables of `creators` with functions that make a new object at each call. This
 * happens on import, so a bare import of the module is enough, but it must run before a table is
 * used.
 */
import { Component } from './Component';
import { creators } from './creators';
import { List } from './list/List';
import { Button } from './parts/Button';
import { Clip } from './parts/Clip';
import { Graph } from './parts/Graph';
import { Label } from './parts/Label';
import { Loader } from './parts/Loader';
import { Picture } from './parts/Picture';
import { ProgressBar } from './parts/ProgressBar';
import { Slider } from './parts/Slider';
import { RichText } from './text/RichText';
import { Text } from './text/Text';
import { TextInput } from './text/TextInput';

creators.child = {
  picture: () => new Picture(),
  loader: () => new Loader(),
  text: (data) => (data.rich ? new RichText() : new Text()),
  input: () => new TextInput(),
  graph: () => new Graph(),
  clip: () => new Clip(),
  list: (data) => new List(data),
};

// `plain` is no kind that a design's `as` can name; the other four are.
creators.component = {
  plain: () => new Component(),
  label: () => new Label(),
  button: () => new Button(),
  progress: () => new ProgressBar(),
  slider: () => new Slider(),
};
