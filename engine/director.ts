/** Runs one scene at a time, keeps a node that outlives them, and carries events between them. */
import { EventBus } from './events.ts';
import { alignNode, settle } from './layout.ts';
import { loop } from './loop.ts';
import { Node } from './node.ts';
import { type Answer, resources } from './resources.ts';
import { instantiate, type Template } from './template.ts';
import { touches } from './touch.ts';
import { view } from './view.ts';

/** Seconds until a scene that did not load is asked for again. */
const RETRY = 3;

class Director {
  /** Everything on the screen hangs below it; its origin is the frame's lower left corner. */
  world = new Node('world');
  scene?: Node;
  sceneName = '';
  /** The scene to which players come back again and again: its pictures are kept for them. */
  home = '';
  /** The bus on which panels and scenes call to each other. */
  readonly events = new EventBus();
  private wanted = 0;

  constructor() {
    view.events.on('resize', () => this.fitFrame());
  }

  /** Brings up the empty world. */
  start(): void {
    this.world.destroy();
    this.world = new Node('world');
    this.world.setAnchor(0, 0);
    this.world.becomeRoot();
    touches.root = this.world;
    this.fitFrame();
  }

  /**
   * The scene's root node is named "Canvas". A second call before the first has arrived replaces it. `done` hears of each
   * try that failed, too.
   */
  loadScene(name: string, done: (error: Error | null) => void = () => {}): void {
    const request = ++this.wanted;
    resources.load<Template>(scenePath(name), (error, template) => {
      if (request !== this.wanted) return;
      if (error || !template) {
        console.error(`[director] scene "${name}" did not load`, error);
        done(error ?? new Error(name));
        loop.after(RETRY, () => request === this.wanted && this.loadScene(name, done));
        return;
      }
      this.leaveScene();
      const scene = instantiate(template, scenePath(name));
      scene.name = 'Canvas';
      this.scene = scene;
      this.sceneName = name;
      this.placeScene();
      this.world.add(scene, 0);
      done(null);
    });
  }

  preloadScene(name: string, done?: Answer<unknown>): void {
    resources.preload(scenePath(name), done);
  }

  /** Keeps a node through all changes of scene, drawn over them. */
  keep(node: Node): void {
    node.position = this.world.ownBox.center;
    if (node.parent) node.moveInto(this.world);
    else this.world.add(node);
  }

  private leaveScene(): void {
    touches.cancel();
    this.scene?.destroy();
    this.scene = undefined;
  }

  private placeScene(): void {
    if (!this.scene) return;
    this.scene.setSize(view.width, view.height);
    this.scene.position = this.world.ownBox.center;
  }

  private fitFrame(): void {
    this.world.setSize(view.width, view.height);
    this.placeScene();
    for (const child of this.world.children) {
      if (child !== this.scene) child.position = this.world.ownBox.center;
      for (const node of child.all()) alignNode(node);
    }
    if (this.scene) settle(this.scene);
  }

  reset(): void {
    this.wanted++;
    this.scene = undefined;
    this.sceneName = '';
    this.events.clear();
  }
}

const scenePath = (name: string): string => `kwibo_vut/prefab/scene/${name}`;

export const director = new Director();
