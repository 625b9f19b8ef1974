// Every reply that a feature owns may hold anything, with its windows closed or open: the client neither
// crashes nor hangs, and no exception reaches the border.
#include <ctime>
#include <set>

#include "gamecore/log/log.h"
#include "native/frame.h"
#include "native/message_dispatcher.h"
#include "tests/support/checks/checks.h"
#include "tests/support/checks/odd_bodies.h"
#include "tests/support/own_process.h"
#include "tests/support/slowness.h"

namespace {

class ReplyCheck : public FeatureCheck {
 public:
  explicit ReplyCheck(std::string folder) : FeatureCheck(std::move(folder)) {}

  void TestBody() override {
    limitProcess();
    enterAwake({.veteran = true});
    if (replies.empty()) return;
    silence();
    Log::setLevel(Log::Level::error);
    for (const Oddity& oddity : allOddities()) {
      sayAll(oddity, "closed");
      for (const ListedWindow& window : windows)
        run(fmt::format("opening {} after {}", window.event->name(), oddity.name),
            [&] { openWindow(window); });
      sayAll(oddity, "open");
      run(fmt::format("a second after {}", oddity.name), [&] {
        pass(1.1);
        for (const ListedWindow& window : windows)
          Dispatcher::dispatchEvent(*window.event, {.tag = OpenClose::close});
        PanelManager::clearView();
      });
    }
  }

 private:
  void sayAll(const Oddity& oddity, const char* state) {
    for (const MessageKey key : replies) {
      const StructInfo* message = findStruct(ccprotoName::justForDebug(key));
      ASSERT_TRUE(message) << "no reply has the key " << +key.module << "," << key.method;
      // Seeded for each message, so that a failure stays when the feature gains another reply.
      std::mt19937 dice(key.value() + std::hash<std::string>()(std::string(oddity.name) + state));
      const std::string body = oddBody(*message, oddity, dice);
      run(fmt::format("{} with {}, windows {}", message->name, oddity.name, state), [&] {
        // Past the connection, which a reply may have ended.
        const std::clock_t before = std::clock();
        MessageDispatcher::getInstance().handlers.message(key.module, key.method,
                                                          static_cast<int>(kFrameHeader + body.size()), body);
        pass(1 / 30.0);
        if (*oddity.manyTimes) {
          const double seconds = double(std::clock() - before) / CLOCKS_PER_SEC;
          EXPECT_LT(seconds, 0.1 * kSlower)
              << message->name << " with " << oddity.name << ", windows " << state;
        }
      });
    }
  }

  /// An example's steps expect sound data, so only its argument is used.
  static void openWindow(const ListedWindow& window) {
    const auto example = std::ranges::find(Examples::all(), window.event, &Example::window);
    if (example == Examples::all().end())
      Dispatcher::dispatchEvent(*window.event);
    else if (!example->show)
      Dispatcher::dispatchEvent(*window.event, example->how);
  }

  /// Other errors, such as the missing picture of an unknown item, are the right answer to such a reply.
  void run(const std::string& activity, const std::function<void()>& work) {
    setActivity(activity);
    Log::guard("check", work);
    pass(1 / 30.0);
    for (const std::string& error : takeErrors())
      if ((error.starts_with("game: ") || error.starts_with("net: ")) && reported_.insert(error).second)
        ADD_FAILURE() << activity << ": " << error;
  }

  std::set<std::string> reported_;
};

}  // namespace

FeatureCheck* newReplyCheck(std::string folder) { return new ReplyCheck(std::move(folder)); }
