interface FileRequest {
  /** Media types. Absent for files of any kind. */
  accept?: string;
  multiple?: boolean;
  /** Makes a phone's browser open the camera. */
  fromCamera?: boolean;
}

/**
 * Opens the browser's file dialog; used by the `.web.ts` files only. If the user cancels, the result is an empty list,
 * because the caller would otherwise wait for ever.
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
    // Some browsers send no events to an input that is not part of the page.
    document.body.append(input);
    input.click();
  });
