/** Comes before every command. A Node.js that is too old could not even read the rest. */
const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || major === 21 || (major === 20 && minor < 19) || (major === 22 && minor < 12)) {
  console.error(`This needs Node.js 20.19, 22.12 or newer, and here is ${process.version}.`);
  process.exit(1);
}
import('./install.mjs');
