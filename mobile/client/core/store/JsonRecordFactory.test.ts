import { expect, test } from "vitest";
import {
  date,
  decode,
  encode,
  flag,
  innerListOf,
  jsonRecord,
  listOf,
  longId,
  number,
  plainFlag,
  plainNumber,
  recordsOf,
  text,
} from "./JsonRecordFactory";

class Item extends jsonRecord({ count: number, names: innerListOf(text) }) {}

class Everything extends jsonRecord({
  flag,
  plainFlag,
  plainNumber,
  number,
  longId,
  text,
  date,
  texts: listOf(text),
  items: recordsOf(Item),
}) {}

const everything = (values: Partial<Everything>) => Everything.of(values);
const item = (values: Partial<Item>) => Item.of(values);

test.each([
  ["nothing", {}, '{"texts":[],"items":[]}'],
  [
    "zeros and falses that can be missing",
    { flag: false, number: 0, longId: 0n, text: "", date: new Date(0), items: [item({ count: 0, names: [] })] },
    '{"flag":false,"number":0,"longId":"0","text":"","date":"0","texts":[],"items":[{"count":0,"names":[]}]}',
  ],
  [
    "values that can't be missing",
    { plainFlag: true, plainNumber: 1e-7 },
    '{"plainFlag":true,"plainNumber":1e-7,"texts":[],"items":[]}',
  ],
  [
    "great and early ones",
    { longId: -9007199254740993n, number: 114, date: new Date("1969-12-31T23:59:59Z") },
    '{"number":114,"longId":"-9007199254740993","date":"-1000","texts":[],"items":[]}',
  ],
  [
    "characters that JSON escapes",
    { text: '"\\\b\f\n\r\t\u0001/特<' },
    String.raw`{"text":"\"\\\b\f\n\r\t\u0001/特<","texts":[],"items":[]}`,
  ],
  ["a missing text in a list", { texts: ["a", null as unknown as string] }, '{"texts":["a",null],"items":[]}'],
])("%s", (_, values: Partial<Everything>, json) => {
  expect(encode(Everything, everything(values))).toBe(json);
  expect(decode(Everything, json)).toEqual(everything(values));
});

test.each([
  ["null and unknown keys", '{"text":null,"texts":null,"color":"red"}', {}],
  ["dates and long numbers as numbers", '{"date":1000,"longId":12}', { date: new Date(1000), longId: 12n }],
  [
    "values of another type",
    '{"text":5,"number":"5","flag":1,"date":"soon","texts":{},"items":[null,7,{"names":1}]}',
    { items: [new Item()] },
  ],
])("reads over %s", (_, json, values: Partial<Everything>) => {
  expect(decode(Everything, json)).toEqual(everything(values));
});

test.each(["", '{"text":"geheim"', "null", "[]", '"geheim"'])("refuses %s, and doesn't quote it", (json) => {
  expect(() => decode(Everything, json)).toThrow(/^Error parsing JSON: (?!.*geheim)/s);
});
