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

/** Has the labels drawn. Fails with the request's own error. */
export const printItemSkuBarCode = async ({ data }: { data: SkuPrintRequest }): Promise<SkuLabelFile> =>
  itemsApi.printItemSkuBarCode({ companyId: await selectedCompanyId(), data });
