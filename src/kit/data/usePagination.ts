import { useLocation, useNavigate } from "react-router-dom";
import { readQueryString, writeQueryString } from "./queryString";

export interface PaginationProps {
  activePage: number;
  totalPages: number;
  onPageChange: (event: unknown, change: { activePage: number }) => void;
  disabled: boolean;
}

/** Keeps the page of a list in the address. */
export function usePagination(limit = 50) {
  const { pathname, search } = useLocation();
  const navigate = useNavigate();

  const query = readQueryString(search);
  const activePage = readPage(query.page);

  const goToPage = (page: number, { replace = false } = {}) =>
    navigate({ pathname, search: writeQueryString({ ...query, page: page > 1 ? page : undefined }) }, { replace });

  return {
    limit,
    offset: (activePage - 1) * limit,
    goToPage,
    /** The props of `Pagination` for a list of so many rows, on this page or others. */
    paginate: (rowCount: number): PaginationProps => ({
      activePage,
      totalPages: Math.max(Math.ceil(rowCount / limit), 1),
      disabled: rowCount <= limit,
      onPageChange: (_, change) => {
        goToPage(change.activePage);
        window.scrollTo(0, 0);
      },
    }),
  };
}

function readPage(page: unknown) {
  const number = typeof page === "string" ? Number.parseInt(page, 10) : 1;
  return number > 0 ? number : 1;
}
