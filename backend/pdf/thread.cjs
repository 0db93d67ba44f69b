/** The worker thread that draws papers. It loads tsx itself, whichever way the main thread was started. */
require('tsx/cjs');
require('./draw.ts');
