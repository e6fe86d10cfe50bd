import type { Page } from '@playwright/test';

/** What the methods of a plugin answer. One without an answer fails. */
type Plugin = Record<string, object | null>;

/** Keeps nothing. */
export const secureStorage: Plugin = { internalGetItem: {}, internalSetItem: {}, internalRemoveItem: {} };

interface Phone {
  /** "Plugin.method", oldest first. */
  calls: string[];
  /** Has a plugin report something to the app. */
  emit(plugin: string, event: string, data: object): void;
}

/** Lets the app take the browser for a phone that has these plugins of its own. Call it before the app starts. */
export async function playPhone(
  page: Page,
  plugins: Record<string, Plugin>,
  name: 'android' | 'ios' = 'android',
): Promise<void> {
  const played = { given: plugins, name };
  await page.addInitScript(({ given, name }) => {
    const calls: string[] = [];
    let last = 0;
    const listeners = new Map<number, { name: string; hear: (data: object) => void }>();
    const phone: Phone = {
      calls,
      emit(plugin, event, data) {
        for (const { name, hear } of listeners.values()) if (name === `${plugin}.${event}`) hear(data);
      },
    };
    Object.assign(window, {
      phone,
      CapacitorCustomPlatform: { name },
      Capacitor: {
        PluginHeaders: Object.entries(given).map(([name, methods]) => ({
          name,
          methods: [
            { name: 'addListener', rtype: 'callback' },
            { name: 'removeListener', rtype: 'promise' },
            ...Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' })),
          ],
        })),
        nativeCallback: async (
          plugin: string,
          _: string,
          { eventName }: { eventName: string },
          hear: (data: object) => void,
        ) => {
          const id = ++last;
          listeners.set(id, { name: `${plugin}.${eventName}`, hear });
          return id;
        },
        nativePromise: async (plugin: string, method: string, options: { callbackId: number }) => {
          if (method === 'removeListener') return void listeners.delete(options.callbackId);
          calls.push(`${plugin}.${method}`);
          const answer = given[plugin][method];
          if (!answer) throw new Error(`${plugin}.${method} is broken`);
          return answer;
        },
      },
    });
  }, played);
}

const phoneOf = (page: Page) => page.evaluateHandle(() => (window as unknown as { phone: Phone }).phone);

export const phoneCalls = async (page: Page) => (await phoneOf(page)).evaluate(({ calls }) => calls);

/** Has a plugin report something to the app. */
export const report = async (page: Page, plugin: string, event: string, data: object) =>
  (await phoneOf(page)).evaluate((phone, given) => phone.emit(...given), [plugin, event, data] as const);
