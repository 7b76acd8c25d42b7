import type { ReactNode } from "react";
import type { PaginationProps } from "@/kit/data/usePagination";
import { Pagination } from "@/kit/table/Pagination";
import { AdminPageLayout } from "./AdminPageLayout";
import { usePageTitle } from "./usePageTitle";

interface AdminListLayoutProps {
  title: string;
  /** The table has the same one at its end. */
  pagination: PaginationProps;
  /** In place of the pages, where the head has room for one only. */
  actions?: ReactNode;
  children: ReactNode;
}

/** The frame of a back-office screen that is one list. */
export function AdminListLayout({ title, pagination, actions, children }: AdminListLayoutProps) {
  usePageTitle(title);
  return (
    <AdminPageLayout title={title} actions={actions ?? <Pagination {...pagination} />}>
      {children}
    </AdminPageLayout>
  );
}
