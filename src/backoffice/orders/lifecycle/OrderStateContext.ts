/*
 * Hands the running order machine to components; null without a provider.
 */
import { createContext } from "react";
import type { ActorRefFrom } from "xstate";
import type { orderMachine } from "./orderMachine";

export const OrderStateContext = createContext<ActorRefFrom<typeof orderMachine> | null>(null);
