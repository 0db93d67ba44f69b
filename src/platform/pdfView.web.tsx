/** The browser's own viewer, which tells of a failure by itself. */
export const PdfView = ({ address, label }: { address: string; label: string; onFailure: () => void }) => (
  <iframe src={address} style={{ flex: 1, border: 0 }} title={label} />
);
