import { useState } from "react";
import { useLocation, useNavigate } from "react-router-dom";
import { readQueryString, writeQueryString } from "./queryString";

export interface PaginationProps {
  activePage: number;
  totalPages: number;
  onPageChange: (event: unknown, change: { activePage: number }) => void;
  disabled: boolean;
}

interface PaginationState extends PaginationProps {
  /** Tells the total number of rows of the query, page or not. */
  setRowCount: (count: number) => void;
  limit: number;
  offset: number;
}

/** Keeps the page of a list in the address. */
export function usePagination(limit = 50): PaginationState {
  const { pathname, search } = useLocation();
  const navigate = useNavigate();
  const [rowCount, setRowCount] = useState(0);

  const query = readQueryString(search);
  const activePage = readPage(query.page);

  return {
    activePage,
    totalPages: Math.ceil(rowCount / limit),
    disabled: rowCount <= limit,
    limit,
    offset: (activePage - 1) * limit,
    setRowCount,
    onPageChange: (_, change) => {
      const page = change.activePage > 1 ? change.activePage : undefined;
      navigate({ pathname, search: writeQueryString({ ...query, page }) });
      window.scrollTo(0, 0);
    },
  };
}

function readPage(page: unknown) {
  const number = typeof page === "string" ? Number.parseInt(page, 10) : 1;
  return number > 0 ? number : 1;
}
