interface FileRequest {
  /** Media types; none for any file. */
  accept?: string;
  multiple?: boolean;
  /** On a phone the browser opens the camera. */
  fromCamera?: boolean;
}

/**
 * Opens the browser's file dialog; only browser files use it. Backing out of it is an answer too, or the caller would
 * wait for ever.
 */
export const chooseFiles = ({ accept = '', multiple = false, fromCamera = false }: FileRequest): Promise<File[]> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    const answer = (files: File[]) => {
      input.remove();
      resolve(files);
    };
    input.type = 'file';
    input.accept = accept;
    input.multiple = multiple;
    input.hidden = true;
    if (fromCamera) input.capture = 'environment';
    input.onchange = () => answer(Array.from(input.files ?? []));
    input.oncancel = () => answer([]);
    // Some browsers tell a loose input nothing.
    document.body.append(input);
    input.click();
  });
