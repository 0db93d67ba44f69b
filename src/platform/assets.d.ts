declare module '*.png' {
  const picture: import('react-native').ImageRequireSource;
  export default picture;
}

declare module '*.ttf' {
  const address: string;
  export default address;
}

/** An imported `.wasm` file is an object whose `toString` returns the file's URL. */
declare module '*.wasm' {
  const program: { toString: () => string };
  export default program;
}
