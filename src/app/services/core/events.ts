import { Injectable } from '@angular/core';
import { Subject, type Subscription } from 'rxjs';

/** The app's topics: "network:offline", "network:online" and "notification:opened", with the notification's type. */
@Injectable({ providedIn: 'root' })
export class Events {
  private readonly channels = new Map<string, Subject<unknown>>();

  subscribe(topic: string, observer: (data: unknown) => void): Subscription {
    const channel = this.channels.get(topic) ?? new Subject<unknown>();
    this.channels.set(topic, channel);
    return channel.subscribe(observer);
  }

  publish(topic: string, data?: unknown): void {
    this.channels.get(topic)?.next(data);
  }

  destroy(topic: string): void {
    this.channels.get(topic)?.complete();
    this.channels.delete(topic);
  }
}
