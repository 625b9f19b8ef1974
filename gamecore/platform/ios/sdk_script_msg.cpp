/*
 * Turns the texts of the phone's service into messages and passes them on in step with the
 * player's presence. `enter` parses a text, and `held` then runs its handling at once or keeps it
 * until a release. Pauses of the app and the payment view both act on that one object. `init` has
 * to come first, since it sets up the handlers and listens for the pauses.
 */
#include "gamecore/platform/ios/sdk_script_msg.h"

#include "gamecore/log/log.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/platform/held_work.h"
#include "gamecore/platform/ios/sdk_script_interface.h"
#include "gamecore/platform/ios/sdk_script_util.h"
#include "gamecore/util/strings.h"

namespace SdkScriptMsg {
namespace {

HeldWork held;

}  // namespace

void init() {
  held = {};
  SdkScriptInterface::init();
  SdkScriptUtil::init();
  // Static, so that the subscriptions last for the whole run and a second call of `init` adds no
  // further listeners.
  static const Subscription listening[] = {
      Dispatcher::addEventListener(EventType::ANDROID_ON_PAUSE, [] { held.hold(); }),
      Dispatcher::addEventListener(EventType::ANDROID_ON_RESUME, [] { held.release(); }),
  };
}

void enter(const std::string& text) {
  const auto message = doParse(text);
  if (!message) return;
  // These two say themselves when the others have to wait, so they can't wait with them.
  if (message->function == "notifyOpenPaymentView") return held.hold();
  if (message->function == "notifyClosePaymentView") return held.release();
  // The message is copied into the work, which may run long after this call and its local
  // `message` are gone.
  held.run([message = *message] { SdkScriptInterface::handle(message); });
}

// Only the first two `#` separate, so those inside the payload stay. In "onLogin#0#[uid:17#]" they
// stand at 7 and 9, which gives "onLogin", 0 and "uid:17#". With fewer than two the text is logged
// and nothing comes back.
std::optional<Message> doParse(std::string_view message) {
  const std::size_t code = message.find('#');
  const std::size_t payload = code == message.npos ? message.npos : message.find('#', code + 1);
  if (payload == message.npos) {
    Log::warn("sdk", "invalid msg from java/ios(check {})", code == message.npos ? "func" : "code");
    return {};
  }
  // The payload stands in brackets.
  const std::string_view rest = message.substr(payload + 1);
  // The first and last characters of the rest are dropped; a rest of up to two characters, such as
  // "[]", gives an empty payload.
  return Message{std::string(message.substr(0, code)),
                 wholeNumber(message.substr(code + 1, payload - code - 1)),
                 std::string(rest.size() > 2 ? rest.substr(1, rest.size() - 2) : "")};
}

// "uid:17#token:ab#" gives uid = 17 and token = ab. A key that comes twice keeps its last value.
Pairs doParseLogin(std::string_view payload) {
  Pairs pairs;
  for (std::size_t end; (end = payload.find('#')) != payload.npos; payload.remove_prefix(end + 1)) {
    const std::string_view pair = payload.substr(0, end);
    // Splits at the first colon, so a value may hold more of them. Without one the whole pair is
    // the key, and the two `min` keep `substr` within the text, leaving the value empty.
    const std::size_t colon = std::min(pair.find(':'), pair.size());
    pairs[std::string(pair.substr(0, colon))] = pair.substr(std::min(colon + 1, pair.size()));
  }
  return pairs;
}

}  // namespace SdkScriptMsg
