#include "gamecore/platform/android/android_message_queue.h"

#include "gamecore/log/log.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/platform/android/android_fusion_sdk.h"
#include "gamecore/platform/held_work.h"

namespace AndroidMessageQueue {
namespace {

HeldWork held;

/// The text up to the next "#", which it takes off the front of the rest.
std::string_view takeField(std::string_view& rest) {
  const std::size_t end = std::min(rest.find('#'), rest.size());
  const std::string_view field = rest.substr(0, end);
  rest.remove_prefix(std::min(end + 1, rest.size()));
  return field;
}

}  // namespace

void init() {
  held = {};
  static const Subscription listening[] = {
      Dispatcher::addEventListener(EventType::ANDROID_ON_PAUSE, [] { held.hold(); }),
      Dispatcher::addEventListener(EventType::ANDROID_ON_RESUME, [] { held.release(); }),
  };
}

void enqueue(const std::string& message) {
  held.run([message] { handle(message); });
}

void handle(const std::string& message) {
  std::string_view payload = message;
  const std::string_view function = takeField(payload);
  takeField(payload);  // the code, which tells nothing that the function's name doesn't
  if (auto* sdk = dynamic_cast<AndroidFusionSdk*>(Sdk::getCurSdk()))
    sdk->sdkJavaListener(function, payload);
  else
    Log::info("sdk", "no listener for {}", function);
}

void delayCall(std::function<void()> work) { held.run(std::move(work)); }

}  // namespace AndroidMessageQueue
