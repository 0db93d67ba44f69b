import { App } from '@/app/App';
import { startApp } from '@/platform/startApp';

// A debugger replaces the form-data builder by its own; uploads need the original.
const { originalFormData } = globalThis as { originalFormData?: typeof FormData };
if (originalFormData) globalThis.FormData = originalFormData;

startApp('pavoraapp', App);
