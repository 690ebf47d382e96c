import { html } from "lit-html";
import type { Service } from "../../../mobile/shared/wire";
import { JsonReader } from "../JsonReader";
import { entered } from "./fields";

const services = Object.values(
  import.meta.glob<Record<string, Service>>("../../../mobile/shared/*Serv*.ts", { eager: true }),
).flatMap((module) => Object.values(module));

const choices = services.flatMap((service) =>
  Object.entries(service.methods).flatMap(([name, methods]) =>
    [methods].flat().map((method, _, { length }) => ({
      service,
      name,
      method,
      label: length > 1 ? `${name} (${method.parameters.length})` : name,
    })),
  ),
);

let choice: (typeof choices)[number] | undefined;
let args = "";
let outcome = "";

function toPlain(_name: string, item: unknown) {
  if (item instanceof Map) return Object.fromEntries(item);
  return typeof item === "bigint" ? String(item) : item;
}

const toText = (value: unknown) => JSON.stringify(value, toPlain, 2);

choose("0");

function choose(index: string) {
  choice = choices[Number(index)];
  if (!choice) return;
  const { service, method } = choice;
  const reader = new JsonReader(service);
  // A record is shown with all its fields
  const blank = method.parameters.map((kind) =>
    reader.readJson(kind, kind.declared.startsWith("com.") ? {} : kind.blank),
  );
  args = toText(blank);
  show("");
}

function show(text: string | undefined) {
  outcome = text ?? "done";
  window.desk?.update();
}

/** Calls the method as the app's own screens do. */
async function call(event: Event) {
  event.preventDefault();
  if (!choice) return;
  const { service, name, method } = choice;
  show("…");
  try {
    const json: unknown[] = JSON.parse(args);
    const reader = new JsonReader(service);
    const values = method.parameters.map((kind, index) => reader.readJson(kind, json[index]));
    const app = document.querySelector("iframe")?.contentWindow as typeof globalThis | undefined;
    const code = await app?.appCode?.();
    if (!code) return show("The app is closed");
    const callback = new code.MyAsyncCallback((result) => show(toText(result)));
    const stub = code.stubOf(service)() as Record<string, (...args: unknown[]) => void>;
    stub[name]?.(...values, {
      onSuccess: (result: unknown) => callback.onSuccess(result),
      onFailure(failure: unknown) {
        show(String(failure));
        callback.onFailure(failure);
      },
    });
  } catch (error) {
    show(String(error));
  }
}

export const remoteCall = () => html`
  <section>
    <h2>Remote call</h2>
    <form @submit=${call}>
      <select aria-label="Method" @change=${(event: Event) => choose(entered(event))}>
        ${services.map(
          (service) => html`
            <optgroup label=${service.name}>
              ${choices.map((item, index) =>
                item.service === service ? html`<option value=${index}>${item.label}</option>` : "",
              )}
            </optgroup>`,
        )}
      </select>
      <textarea aria-label="Arguments" rows="3" .value=${args} @input=${(event: Event) => {
        args = entered(event);
      }}></textarea>
      <button>Call</button>
    </form>
    <pre aria-label="Outcome">${outcome}</pre>
  </section>`;
