import { useEffect, useEffectEvent, useState } from 'react';

interface PdfViewProps {
  address: string;
  label: string;
  onFailure: () => void;
}

/** The browser's own viewer. It shows a copy: a page hears nothing of a frame that could not load its document. */
export const PdfView = ({ address, label, onFailure }: PdfViewProps) => {
  const [shown, setShown] = useState<string>();
  const tellFailure = useEffectEvent(onFailure);
  useEffect(() => {
    const leaving = new AbortController();
    let copy = '';
    const load = async () => {
      const reply = await fetch(address, { mode: 'no-cors', signal: leaving.signal });
      // A server that keeps its files from other pages lets a frame show them all the same.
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
