/** The browser's own viewer. */
export const PdfView = ({ address, label }: { address: string; label: string }) => (
  <iframe src={address} style={{ flex: 1, border: 0 }} title={label} />
);
