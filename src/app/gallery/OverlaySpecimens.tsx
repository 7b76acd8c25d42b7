/*
 * Shows the widgets that open over a page, such as menus, popovers, dialogs and side panels, along
 * with a filter pill and folding panels. The three large windows share one state value that names
 * the open one, and one function that closes it. The popovers and the dialog button get no open
 * state from here and pass a closing function to their content where it needs one. A chosen day is
 * the only other state, and confirming or saving merely closes the window.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { TextButton } from "@/kit/buttons/TextButton";
import { Tag } from "@/kit/feedback/Tag";
import { DayCalendar } from "@/kit/fields/DayCalendar";
import { InputField } from "@/kit/fields/InputField";
import { NamedIcon } from "@/kit/icons/NamedIcon";
import { AccordionPanel } from "@/kit/layout/AccordionPanel";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { DialogButton } from "@/kit/modals/DialogButton";
import { DropdownMenu } from "@/kit/modals/DropdownMenu";
import { Modal } from "@/kit/modals/Modal";
import { Popover } from "@/kit/modals/Popover";
import { SidePanel } from "@/kit/modals/SidePanel";
import { FilterPill } from "@/kit/table/FilterPill";
import { Specimen, SpecimenGroup } from "./Specimen";

/** All of them close by the Escape key and by a press elsewhere, give the focus back, and may open from one another. */
export function OverlaySpecimens() {
  const { t } = useTranslation("common");
  // A single value instead of three booleans, so at most one of the three windows can be open, and
  // undefined means none. With "modal", the dialog's comparison gives false, the modal's gives
  // true and the side panel isn't rendered. A further window of this kind needs its name in the
  // union and a comparison of its own below.
  const [openWindow, setOpenWindow] = useState<"dialog" | "modal" | "panel">();
  // Starts at the current moment, so the pill has a value at first. Clearing sets undefined, and
  // then both value and onClear become undefined too, because each is guarded by day. Picking a
  // day in the calendar sets the state again and brings both back. The calendar may also hand over
  // undefined, which has the same effect as clearing.
  const [day, setDay] = useState<Date | undefined>(new Date());
  // Closes whichever of the three windows is open, so no caller has to say which. The confirm
  // dialog uses it both for dismissing and for confirming, so either answer ends in the same
  // state.
  const close = () => setOpenWindow(undefined);

  // The windows are closed in two ways. ConfirmDialog and Modal are rendered all the time and told
  // by open whether to show, while SidePanel has no open prop here and is mounted only while its
  // name is set, so any state inside it starts afresh. The Modal in DialogButton has a fixed open,
  // so it goes away only when closeModal makes the button stop rendering it. In the outer popover,
  // the close button uses the function given to the render callback, and the second popover is
  // nested in that same content.
  return (
    <SpecimenGroup title="What opens over a page, and what folds">
      <Specimen name="DropdownMenu" from="buttons">
        <DropdownMenu
          label={t("select")}
          items={[
            { key: "next", label: t("next"), onClick: () => undefined },
            { key: "skip", label: t("skip"), onClick: () => undefined, disabled: true },
          ]}
        />
      </Specimen>
      <Specimen name="Popover, AskBeforeLeaving" from="modals">
        <Popover trigger={<Button compact>click</Button>} width={260} placement="bottom-start">
          {(closePopover) => (
            <>
              <p>{t("completeProfileFlow.introText")}</p>
              <Popover trigger={<Button compact>{t("modify")}</Button>} placement="left" aria-label={t("modify")}>
                <AskBeforeLeaving>
                  <InputField name="reason" label={t("email")} />
                </AskBeforeLeaving>
              </Popover>
              <Button compact onClick={closePopover}>
                {t("close")}
              </Button>
            </>
          )}
        </Popover>
        <Popover trigger={<NamedIcon name="cold" />} opensOn="hover" placement="top" width={160} inverted>
          {t("adminOrders:drugProperties.refrigerated")}
        </Popover>
      </Specimen>
      <Specimen name="FilterPill" from="table">
        <FilterPill
          label={t("dateFilter.on")}
          value={day && <span>{day.toLocaleDateString()}</span>}
          onClear={day && (() => setDay(undefined))}
          onClose={() => undefined}
        >
          <DayCalendar fontSize={14} selected={day} onSelect={setDay} />
        </FilterPill>
      </Specimen>
      <Specimen name="Dialog, ConfirmDialog, Modal, FormModal, SidePanel, DialogButton" from="modals">
        <Button onClick={() => setOpenWindow("dialog")}>Dialog</Button>
        <Button onClick={() => setOpenWindow("modal")}>Modal</Button>
        <Button onClick={() => setOpenWindow("panel")}>SidePanel</Button>
        <DialogButton dialog={(closeModal) => <Modal open title={t("close")} onClose={closeModal} />}>
          {t("select")}
        </DialogButton>
        <ConfirmDialog
          open={openWindow === "dialog"}
          title={t("paymentMethods:deleteCreditCard")}
          dismissLabel={t("paymentMethods:actions.keep")}
          confirmLabel={t("paymentMethods:actions.remove")}
          onDismiss={close}
          onConfirm={close}
        >
          {t("paymentMethods:deleteCreditCardDetails")}
        </ConfirmDialog>
        <Modal
          open={openWindow === "modal"}
          title={t("completeProfileFlow.titles.intro")}
          onClose={close}
          actions={
            <Button primary onClick={close}>
              {t("save")}
            </Button>
          }
        >
          {t("completeProfileFlow.introText")}
        </Modal>
        {openWindow === "panel" && (
          <SidePanel title={t("completeProfileFlow.titles.intro")} onClose={close}>
            {t("completeProfileFlow.introText")}
          </SidePanel>
        )}
      </Specimen>
      <Specimen name="AccordionPanel" from="layout" stacked wide>
        <div>
          <AccordionPanel title="2026" defaultOpen rightContent={<TextButton>{t("select")}</TextButton>}>
            {t("completeProfileFlow.introText")}
          </AccordionPanel>
          <AccordionPanel title="2025" rightContent={<Tag type="success">{t("complete")}</Tag>}>
            {t("completeProfileFlow.introText")}
          </AccordionPanel>
        </div>
      </Specimen>
    </SpecimenGroup>
  );
}
