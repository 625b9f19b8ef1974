/*
 * Passes facts between the native layer and the game: captureBuild() stores the channel and the
 * debug flag and installs handlers for the native layer, while the other functions ask it afresh
 * on each call.
 */
#include "gamecore/manager/native_facts.h"

#include <SDL2/SDL_misc.h>

#include <fstream>

#include "gamecore/manager/channel.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace {

int askNumber(NativeQuery query) {
  return wholeNumber(MessageDispatcher::getInstance().callBackForScript(query));
}

std::int64_t residentKilobytes() {
  std::int64_t all = 0, resident = 0;
  // The file counts memory pages, the second number being the resident ones; times 4 gives
  // kilobytes for pages of 4 KB. If it cannot be read, the result is 0.
  std::ifstream("/proc/self/statm") >> all >> resident;
  return resident * 4;
}

}  // namespace

void captureBuild() {
  MessageDispatcher& native = MessageDispatcher::getInstance();
  Channel::setIdentifier(native.callBackForScript(NativeQuery::channel));
  GameGlobal.isDebug = native.isDebug();
  // An Android phone has told already how it opens a page.
  if (!GameGlobal.isAndroid) native.device.openUrl = [](const std::string& url) { SDL_OpenURL(url.c_str()); };
  native.handlers.memoryInUse = residentKilobytes;
  native.handlers.netDelay = [] { return GameGlobal.netDelay; };
}

int get_net_status() { return MessageDispatcher::getInstance().device.isWifiConnected() ? 1 : 2; }

int getCppVersion() { return askNumber(NativeQuery::cppVersion); }
int getWiVersion() { return askNumber(NativeQuery::libraryVersion); }
// Version 0.2.7 is 2 * 1000 + 7 = 2007; an unknown version, 0, fails this test.
bool largeThenVersion_0_2_7() { return getWiVersion() >= 2007; }
bool largeThenVersion_0_2_8() { return getWiVersion() >= 2008; }
bool largeThenVersion_0_3_2() { return getWiVersion() >= 3002; }
