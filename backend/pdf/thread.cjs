/** Where papers are drawn: a thread of its own, which loads TypeScript whatever the main one was started with. */
require('tsx/cjs');
require('./draw.ts');
