/** What the pharmacy management system asks for one fill, in cents. `coverage` is the insurer's share, 0 to 1. */
export function priceService(drug: { id: number; isOverTheCounter: boolean }, quantity: number, coverage: number) {
  const cost = Math.round(quantity * (9 + ((drug.id * 37) % 83)));
  const fee = drug.isOverTheCounter ? 0 : 1095;
  const price = cost + fee;
  const charged = Math.round(price * (1 - coverage));
  const deductible = coverage > 0 ? Math.min(charged, 400) : 0;
  return {
    cost,
    fee,
    price,
    charged,
    deductible,
    copay: coverage > 0 ? charged - deductible : 0,
    rgam_price: Math.round(price * 0.94),
    gross_margin: fee + Math.round(cost * 0.08),
    gst: drug.isOverTheCounter ? Math.round(charged * 0.05) : 0,
    qst: drug.isOverTheCounter ? Math.round(charged * 0.09975) : 0,
    insurance_company: coverage > 0 ? "RAMQ" : null,
    type: "PRODUCT",
  };
}
