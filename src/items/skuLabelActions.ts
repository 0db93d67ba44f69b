import { ActionTypes } from '@/services/ActionTypes';
import { selectedCompanyId } from '@/services/task';
import { itemsApi } from './itemsApi';
import { listLoader } from './listLoader';
import type { SkuLabelFile, SkuPrintRequest, SkuTemplate } from './types';

export const skuLabelActions = {
  getItemSkuTemplate: listLoader<SkuTemplate>({
    ask: itemsApi.getItemPrintSkuTemplates,
    success: ActionTypes.items.GET_ITEMS_SKU_TEMPLATE_LIST_SUCCESS,
    failure: ActionTypes.items.GET_ITEMS_SKU_TEMPLATE_LIST_FAILURE,
  }),
};

/** Requests a PDF with the labels. Rejects with the error of the request. */
export const printItemSkuBarCode = async ({ data }: { data: SkuPrintRequest }): Promise<SkuLabelFile> =>
  itemsApi.printItemSkuBarCode({ companyId: await selectedCompanyId(), data });
