/*
 * Gives the connection, HTTP and unpacking their turn, in that order.
 */
#include "native/native.h"

#include "native/http.h"
#include "native/message_dispatcher.h"
#include "native/unzip.h"

void pollNative() {
  MessageDispatcher::getInstance().poll();
  pollHttp();
  pollUnzip();
}
