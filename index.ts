// Must come first, because React's renderer keeps the `queueMicrotask` that it finds when it is loaded.
import '@/platform/renderNow';
import { App } from '@/app/App';
import { loadFonts } from '@/platform/fonts';
import { startApp } from '@/platform/startApp';

// A debugger replaces the form-data builder by its own; uploads need the original.
const { originalFormData } = globalThis as { originalFormData?: typeof FormData };
if (originalFormData) globalThis.FormData = originalFormData;

loadFonts();
startApp('pavoraapp', App);
