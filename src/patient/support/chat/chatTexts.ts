/** What the labelling of messages may find a conversation to be about, as support knows it. */
export const CHAT_INTENT_TAGS = [
  "Parler_a_qqn__chatbot_",
  "Infos_generales",
  "Commande_annulation",
  "Commande_renouvellements",
  "Commande_modification",
  "Commande_livraison",
  "Commande_ajout",
  "Commande_status",
  "Medicament_details_posologie",
  "Paiement_facture",
];

/** Buttons of the answer bot, which then stand in the chat as if the patient had written them. */
export const CHAT_CANNED_REPLIES = [
  "Contactez notre équipe",
  "Oui",
  "Non, j’ai besoin d’aide",
  "Il y a un rapport, mais ma question est restée sans réponse.",
  "Sans rapport avec ma question",
  "Get in touch",
  "Yes",
  "No, I need help",
  "It's related, but it didn't answer my question",
  "It's not related to my question",
];
