export const copyToClipboard = (text = ''): void => {
  // Browsers allow access to the clipboard only on secure pages, and only after a click or key press.
  const copied = navigator.clipboard?.writeText(text) ?? Promise.reject(new Error('No clipboard'));
  copied.catch(() => copyBySelection(text));
};

const copyBySelection = (text: string) => {
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  document.execCommand('copy');
  field.remove();
};
