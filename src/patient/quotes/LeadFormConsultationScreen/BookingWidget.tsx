/*
 * Shows the calendar of the booking service inside the page and records what is booked there. Once
 * the script has loaded, an effect lets it draw into an element that React leaves empty; from then
 * on the calendar speaks through window messages. A message of a new booking is read and stored
 * with the consultation by `save`. If that fails, the booking is kept in state, so that the notice
 * can send the same one again.
 */
import { useApolloClient, useMutation } from "@apollo/client/react";
import { useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { buildConfig } from "@/core/config/buildConfig";
import { reportError } from "@/core/errorReporting/reportError";
import { reportMessage } from "@/core/errorReporting/reportMessage";
import { outsideAddresses } from "@/core/outsideAddresses";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { formatName } from "@/core/utilities/formatName";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useMessagesFrom } from "@/kit/data/useMessagesFrom";
import { useScript } from "@/kit/data/useScript";
import { FatalErrorNotice } from "@/kit/feedback/FatalErrorNotice";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import { WaitingForQuestionnaire } from "../../consultations/questionnaire/WaitingForQuestionnaire";
import styles from "./BookingWidget.module.css";
import { getBookingAddress } from "./getBookingAddress";
import type { LeadConsultation } from "./getLeadFormState";
import { InsertBookingEventDocument, LeadDataDocument } from "./LeadFormConsultationScreen.generated";
import { type Booking, readBooking } from "./readBooking";

/** What the partner told of the person. */
interface LeadPayload {
  first_name?: string | null;
  last_name?: string | null;
  phone_number?: string | null;
  email?: string | null;
}

interface BookingWidgetProps {
  consultation: LeadConsultation;
  payload: unknown;
}

/** The calendar of the booking service. A booking made there is stored with the consultation. */
export function BookingWidget({ consultation, payload }: BookingWidgetProps) {
  const { t } = useTranslation("consultations");
  const language = useLanguage();
  const [isLoaded, hasFailedToLoad] = useScript("calendly", outsideAddresses.bookingScript);
  const [insertBookingEvent] = useMutation(InsertBookingEventDocument);
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const [unsavedBooking, setUnsavedBooking] = useState<Booking>();
  const element = useRef<HTMLDivElement>(null);
  const { first_name, last_name, phone_number, email } = (payload ?? {}) as LeadPayload;
  const name = formatName({ first_name, last_name });
  const address = getBookingAddress(buildConfig.calendly, language, phone_number);

  // Depends on plain strings rather than on the payload object, so a new payload with the same
  // content doesn't draw the calendar again.
  useEffect(() => {
    if (!isLoaded || hasFailedToLoad || !element.current) return;
    const prefill = { name, email: email ?? undefined };
    window.Calendly?.initInlineWidget({ url: address, parentElement: element.current, prefill, utm: {} });
  }, [isLoaded, hasFailedToLoad, address, name, email]);

  // Asks the server whether this consultation has a booking already. A booking may have been
  // stored although its answer got lost, and the cache couldn't know of it.
  const findBooking = async () => {
    const { account_uid: leadUid, consultation_program } = consultation;
    // The program is there: `getLeadFormState` gives "booking", the state that shows this widget,
    // only when the program is "RX_RENEWAL".
    const variables = { leadUid, programName: consultation_program!.program };
    const { data } = await client.query({ query: LeadDataDocument, variables, fetchPolicy: "network-only" });
    return data?.form_consultation.some(({ id, booking_event_id }) => id === consultation.id && booking_event_id);
  };

  const save = async (booking: Booking) => {
    // Takes the notice away during a new try; it comes back if that one fails, too.
    setUnsavedBooking(undefined);
    const send = async () => {
      // The consultation exists, so its id conflicts with the primary key and the insert becomes
      // an update. Only the two columns under `update_columns` change; the nested booking event is
      // inserted and its id lands in `booking_event_id`.
      const { data } = await insertBookingEvent({
        variables: {
          parentFormConsultation: {
            id: consultation.id,
            seq_id: consultation.seq_id,
            account_uid: consultation.account_uid,
            program_id: consultation.program_id,
            contact_status: "BOOKED",
            booking_event: { data: { type: "CALENDLY", ...booking } },
          },
          onConflict: { constraint: "form_consultation_pkey", update_columns: ["booking_event_id", "contact_status"] },
        },
      });
      // An answer without a row counts as a failure as well, so the booking is kept for another
      // try.
      if (!data?.insert_form_consultation_one) fail("The booking wasn't stored");
    };
    try {
      await sendOnce(send, findBooking);
    } catch (error) {
      reportError(error);
      setUnsavedBooking(booking);
    }
  };

  useMessagesFrom(buildConfig.calendly.baseUrl, (data) => {
    // The calendar also tells of steps before the booking, such as a chosen time. Those are passed
    // over, as is a message that is null.
    if ((data as { event?: unknown } | null)?.event !== "calendly.event_scheduled") return;
    const booking = readBooking(data);
    if (booking) void save(booking);
    else reportMessage("Calendly uri is missing. Cannot infer patient's Calendly id.");
  });

  if (hasFailedToLoad) return <FatalErrorNotice />;
  return (
    <>
      {unsavedBooking && <RetryNotice onRetry={() => save(unsavedBooking)}>{t("notRecorded.booking")}</RetryNotice>}
      {!isLoaded && <WaitingForQuestionnaire />}
      <div ref={element} id="calendly-inline-widget" className={styles.widget} />
    </>
  );
}

declare global {
  interface Window {
    /**
     * Optional, because the global is absent until the script has run.
     */
    Calendly?: {
      initInlineWidget: (options: {
        url: string;
        parentElement: HTMLElement;
        prefill: { name?: string; email?: string };
        utm: object;
      }) => void;
    };
  }
}
