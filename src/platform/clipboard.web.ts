export const copyToClipboard = (text = ''): void => {
  // Browsers give the clipboard only to pages that came over a safe connection, and only after a press.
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
