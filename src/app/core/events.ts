import { Injectable } from '@angular/core';
import type { CashInSplitTarget } from './endpoints/creditcard';

interface AppEvents {
  /** The session has run out. */
  'user:idle': [];
  /** The customer asks to reset the blocked password. */
  'user:maxTriesWrongPassword': [];
  /** Asks the home page to open an area. */
  'dashboard:go': [key: string];
  /** Asks the credit-card menu to open an entry; `split` is the customer whose account gets the money. */
  'cartoes-credito:go': [key: string, split?: CashInSplitTarget];
  /** The session has ended: services delete what they know about the customer. */
  'user:gone': [];
}

/** The app's event bus, for services and pages that do not know each other. */
@Injectable({ providedIn: 'root' })
export class Events {
  private readonly listeners = new Map<string, Set<(...args: never[]) => unknown>>();

  /** Returns the function that ends the subscription. */
  subscribe<K extends keyof AppEvents>(event: K, listener: (...args: AppEvents[K]) => unknown): () => void {
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(listener));
    return () => listeners.delete(listener);
  }

  publish<K extends keyof AppEvents>(event: K, ...args: AppEvents[K]) {
    for (const listener of [...(this.listeners.get(event) ?? [])]) listener(...(args as never[]));
  }
}
