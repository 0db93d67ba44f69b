import type { ReactNode } from 'react';

export const renderIf = (condition: unknown, element: ReactNode): ReactNode => (condition ? element : null);

export const renderIfelse = (condition: unknown, element: ReactNode, otherwise: ReactNode): ReactNode =>
  condition ? element : otherwise;
