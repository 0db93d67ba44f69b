import { useEffect, useEffectEvent, useState } from 'react';

interface PdfViewProps {
  address: string;
  label: string;
  onFailure: () => void;
}

/**
 * Shows a PDF in the browser's own viewer. The file is downloaded first, because an iframe does not report that its
 * document could not be loaded.
 */
export const PdfView = ({ address, label, onFailure }: PdfViewProps) => {
  const [shown, setShown] = useState<string>();
  const tellFailure = useEffectEvent(onFailure);
  useEffect(() => {
    const leaving = new AbortController();
    let copy = '';
    const load = async () => {
      const reply = await fetch(address, { mode: 'no-cors', signal: leaving.signal });
      // A server that does not let other websites read its files still lets an iframe show them.
      if (reply.type === 'opaque') return setShown(address);
      if (!reply.ok) throw new Error(`PDF refused with status ${reply.status}`);
      const content = await reply.blob();
      if (leaving.signal.aborted) return;
      copy = URL.createObjectURL(content);
      setShown(copy);
    };
    load().catch(() => !leaving.signal.aborted && tellFailure());
    return () => {
      leaving.abort();
      URL.revokeObjectURL(copy);
    };
  }, [address]);
  return shown && <iframe src={shown} style={{ flex: 1, border: 0 }} title={label} />;
};
