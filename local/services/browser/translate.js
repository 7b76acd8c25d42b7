// Pages of the stand-ins are written in English, with the French text beside it.
{
  const wished = new URLSearchParams(location.search).get("lang");
  const isFrench = wished ? wished === "fr" : /prise-en-charge|\/fr/.test(location.pathname);
  document.documentElement.lang = isFrench ? "fr" : "en";
  if (isFrench) {
    for (const element of document.querySelectorAll("[data-fr]")) element.textContent = element.dataset.fr;
  }
}
