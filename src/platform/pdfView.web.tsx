import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { isIphone } from './isIphone.web';

interface PdfViewProps {
  address: string;
  label: string;
  onFailure: () => void;
}

/**
 * iPhones show only the first page of a PDF in an iframe, so they get a link that opens the PDF in a tab of its own.
 */
export const PdfView = (props: PdfViewProps) =>
  isIphone() ? (
    <a href={props.address} rel="noreferrer" style={link} target="_blank">
      Tap here to see and print all pages
    </a>
  ) : (
    <PdfFrame {...props} />
  );

const link: CSSProperties = {
  margin: 'auto',
  padding: 20,
  color: AppColors.blueLink,
  fontFamily: AppFonts.ROBOTO_REGULAR,
};

/**
 * Shows a PDF in the browser's own viewer. The file is downloaded first, because an iframe does not report that its
 * document could not be loaded.
 */
const PdfFrame = ({ address, label, onFailure }: PdfViewProps) => {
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
