import { useLocation } from "react-router-dom";

/** The open order that the cart is to join, by the page's address: nothing for a new order, `NaN` for no number. */
export function useExtendedOrderId() {
  const id = new URLSearchParams(useLocation().search).get("orderId");
  return id === null ? undefined : Number(id || Number.NaN);
}
