/** The process that draws PDFs. It loads tsx itself, whichever way the backend was started. */
process.on('message', (order) => {
  try {
    require('tsx/cjs');
    process.send({ bytes: require('./draw.ts').draw(order) });
  } catch (failure) {
    process.send({ failure });
  }
});

// Ctrl-C in the terminal reaches this process too. It is left to the backend to end it.
process.on('SIGINT', () => {});
