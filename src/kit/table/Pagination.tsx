/*
 * Builds a short row of page buttons between two arrows. listPages picks the numbers, renderButton
 * draws numbers and arrows alike, and a jump between neighbouring numbers is marked with
 * data-after-gap for the stylesheet.
 */
import { useTranslation } from "react-i18next";
import type { PaginationProps } from "@/kit/data/usePagination";
import { ChevronLeftIcon, ChevronRightIcon } from "@/kit/icons/pictures";
import styles from "./Pagination.module.css";

/** The pages of a list: the first, the last, and those around the one shown. */
export function Pagination({ activePage, totalPages, onPageChange, disabled }: PaginationProps) {
  const { t } = useTranslation("common");

  // Only the arrows pass a label, which also keeps them from being marked as the current page. On
  // page 1 the back arrow aims at 0 and is disabled.
  const renderButton = (page: number, content: React.ReactNode, label?: string) => (
    <button
      type="button"
      aria-label={label}
      aria-current={!label && page === activePage ? "page" : undefined}
      disabled={disabled || page < 1 || page > totalPages}
      onClick={(event) => page !== activePage && onPageChange(event, { activePage: page })}
    >
      {content}
    </button>
  );

  return (
    <fieldset className={styles.pagination} aria-label="pagination">
      {renderButton(activePage - 1, <ChevronLeftIcon width={14} height={14} />, t("previous"))}
      {listPages(activePage, totalPages).map((page, index, pages) => (
        <span key={page} className={styles.page} data-after-gap={index > 0 && page - pages[index - 1]! > 1}>
          {renderButton(page, page)}
        </span>
      ))}
      {renderButton(activePage + 1, <ChevronRightIcon width={14} height={14} />, t("next"))}
    </fieldset>
  );
}

function listPages(activePage: number, lastPage: number) {
  // The ends are left out here because they are added below: page 5 of 10 gives 1, 4, 5, 6, 10.
  // With a single page, the Set merges both ends into one.
  const near = [activePage - 1, activePage, activePage + 1].filter((page) => page > 1 && page < lastPage);
  return [...new Set([1, ...near, lastPage])];
}
