/** Messages of errors that browsers, their extensions and other scripts on the page raise. */
export const errorReportIgnorePatterns = [
  /__show__deepen/,
  /_avast_submit/,
  /^No error$/,
  /Access is denied/,
  /anonymous function: captureException/,
  /Blocked a frame with origin/,
  /Cannot read properties of undefined \(reading 'default'\)/,
  /console is not defined/,
  /cordova/,
  /DataCloneError/,
  /does not have web implementation/,
  /Error: AccessDeny/,
  /event is not defined/,
  /feedConf/,
  /ibFindAllVideos/,
  /myGloFrameList/,
  /MyIPhoneApp/,
  /QuotaExceededError/,
  /ResizeObserver loop limit exceeded/,
  /SecurityError/,
  /snapchat.com/,
  /Unexpected token '<'/,
  /vid_mate_check is not defined/,
  /win\.document\.body/,
  /window\._sharedData\.entry_data/,
  /ztePageScrollModule/,
];

/** Scripts whose errors are not ours. */
export const ignoredScripts = [/extensions\//i, /^chrome:\/\//i, /graph\.facebook\.com/i];
