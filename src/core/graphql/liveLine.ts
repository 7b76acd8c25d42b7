/** Whether the websocket of live queries is connected, so that their answers come as fast as those of requests. */
export const liveLine = { isOpen: false };
