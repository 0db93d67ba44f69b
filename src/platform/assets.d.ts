declare module '*.png' {
  const picture: import('react-native').ImageRequireSource;
  export default picture;
}

declare module '*.ttf' {
  const address: string;
  export default address;
}

/** It becomes its address as text. */
declare module '*.wasm' {
  const program: { toString: () => string };
  export default program;
}
