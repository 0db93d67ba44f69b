import { partition } from 'es-toolkit';
import { z } from 'zod';

import type { Database } from '../database';
import { notFound } from '../errors';
import { codeFrom, newId } from '../ids';
import { requireRecord } from '../ownership';
import type { Resource } from '../routes';
import { flag, parse, refuseSameName, requiredText, text } from '../validation';

const attributeFields = z.object({ name: requiredText('Attribute name', 100) });

export const valueFields = z.object({
  name: requiredText('Name of the value', 100),
  code: text('Code of the value', 30),
  autoGenerateCode: flag,
  description: text('Description', 2000),
});

interface ValueRow {
  id: string;
  name: string;
  code: string;
  autoGenerateCode: number;
}

export const itemAttributes: Resource = ({ company }, { db }) => {
  company.get('~/item-attributes', ({ companyId }) => listAttributes(db, companyId));

  company.create(
    '~/item-attributes',
    ({ companyId, body }) => {
      const { name } = parse(attributeFields, body);
      refuseSameName(name, listAttributes(db, companyId));
      return addAttribute(db, companyId, name);
    },
    ({ companyId }, id) => listAttributes(db, companyId).find((attribute) => attribute.id === id),
  );

  company.put('~/item-attributes/:id', ({ companyId, params: { id }, body }) => {
    const { name } = parse(attributeFields, body);
    const attributes = listAttributes(db, companyId);
    const before = attributes.find((attribute) => attribute.id === id);
    if (!before) throw notFound('This attribute');
    refuseSameName(name, attributes, before.name);
    db.update('itemAttributes', { name }, { id });
    return { id, name, companyId };
  });

  company.get('~/item-attributes/:attributeId/item-attribute-values', ({ companyId, params: { attributeId } }) => {
    requireRecord(db, companyId, 'itemAttributes', attributeId);
    return listValues(db, attributeId);
  });

  company.create(
    '~/item-attributes/:attributeId/item-attribute-values',
    ({ companyId, params: { attributeId }, body }) => {
      requireRecord(db, companyId, 'itemAttributes', attributeId);
      const fields = parse(valueFields, body);
      refuseSameName(fields.name, listValues(db, attributeId));
      return addValue(db, attributeId, fields);
    },
    ({ params: { attributeId } }, id) => listValues(db, attributeId).find((value) => value.id === id),
  );

  company.put(
    '~/item-attributes/:attributeId/item-attribute-values/:id',
    ({ companyId, params: { attributeId, id }, body }) => {
      requireRecord(db, companyId, 'itemAttributes', attributeId);
      const fields = parse(valueFields, body);
      const [[before], others] = partition(listValues(db, attributeId), (value) => value.id === id);
      if (!before) throw notFound('This value');
      refuseSameName(fields.name, others, before.name);
      const changes = { ...fields, code: codeOf(fields, others) };
      db.update('itemAttributeValues', changes, { id });
      renameItems(db, before, changes.name);
      return { id, itemAttributeId: attributeId, ...changes };
    },
  );
};

/**
 * Items are named after their group and their values, such as "Saree Blue". Replaces a value's former name in the names
 * of its items.
 */
const renameItems = (db: Database, value: { id: string; name: string }, name: string) => {
  const items = db.all<{ id: number; name: string }>(
    'SELECT id, name FROM items WHERE id IN (SELECT itemId FROM itemValues WHERE valueId = ?)',
    [value.id],
  );
  for (const item of items) {
    const start = ` ${item.name} `.lastIndexOf(` ${value.name} `);
    if (start === -1) continue;
    const renamed = item.name.slice(0, start) + name + item.name.slice(start + value.name.length);
    db.update('items', { name: renamed }, { id: item.id });
  }
};

const codeOf = ({ name, code, autoGenerateCode }: z.output<typeof valueFields>, others: { code: string }[]) =>
  autoGenerateCode
    ? codeFrom(
        name,
        others.map((value) => value.code),
      )
    : code;

export const listAttributes = (db: Database, companyId: string) =>
  db.all<{ id: string; name: string; companyId: string }>(
    'SELECT id, name, companyId FROM itemAttributes WHERE companyId = ? ORDER BY rowid',
    [companyId],
  );

export const addAttribute = (db: Database, companyId: string, name: string): string => {
  const id = newId();
  db.insert('itemAttributes', { id, companyId, name, createdAt: new Date().toISOString() });
  return id;
};

export const listValues = (db: Database, attributeId: string) =>
  db
    .all<ValueRow>(
      `SELECT id, attributeId AS itemAttributeId, name, code, autoGenerateCode, description
       FROM itemAttributeValues WHERE attributeId = ? ORDER BY rowid`,
      [attributeId],
    )
    .map((value) => ({ ...value, autoGenerateCode: Boolean(value.autoGenerateCode) }));

export const addValue = (db: Database, attributeId: string, fields: z.output<typeof valueFields>): string => {
  const id = newId();
  db.insert('itemAttributeValues', { id, attributeId, ...fields, code: codeOf(fields, listValues(db, attributeId)) });
  return id;
};
