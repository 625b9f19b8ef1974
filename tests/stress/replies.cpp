// Replies with extreme values, singly and in bursts, while windows are open and being touched. Most are real
// replies with a few values changed, since those get past the check of an id. Nothing may crash or hang, and
// no exception may reach the border.
#include "gamecore/manager/inspection.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/proto/role.h"
#include "gamecore/proto/system.h"
#include "native/message_dispatcher.h"
#include "tests/stress/random_player.h"
#include "tests/support/checks/odd_bodies.h"

namespace {

constexpr int kReplies = 10'000;

/// These end the login, and with it all that there is to see in a session.
bool endsLogin(MessageKey key) {
  return key == m_system_error_toc::messageKey || key.module == m_role_chose_toc::messageKey.module;
}

class OddServer {
 public:
  explicit OddServer(Session& game) : game_(game) {
    std::erase_if(owned_, endsLogin);
    game.line().onReply = [this](const Message& reply) {
      if (std::ranges::count(owned_, reply.key) == 0) return;
      real_[reply.key.value()] = reply.body;
      if (std::ranges::count(recent_, reply.key) == 0) recent_.push_back(reply.key);
    };
  }
  ~OddServer() { game_.line().onReply = nullptr; }

  void forgetRecent() { recent_.clear(); }

  /// One reply, or a burst of one kind within a frame.
  void speak() {
    const MessageKey key = someKey();
    const StructInfo& type = *findStruct(ccprotoName::justForDebug(key));
    const auto count = game_.oneIn(40) ? 20 + game_.below(200) : 1;
    game_.step(fmt::format("reply {}: {} x {}", said + 1, count, type.name));
    for (std::size_t i = 0; i < count && said < kReplies; ++i, ++said) {
      const auto real = real_.find(key.value());
      const std::string body = real != real_.end() && !game_.oneIn(4)
                                   ? spoiledBody(type, real->second, game_.dice)
                                   : oddBody(type, someOddity(), game_.dice);
      // Past the connection, which a reply may have ended.
      MessageDispatcher::getInstance().handlers.message(key.module, key.method,
                                                        static_cast<int>(kFrameHeader + body.size()), body);
    }
    kinds.insert(key.value());
  }

  int said = 0;
  std::set<std::uint32_t> kinds;

 private:
  /// Mostly what the open windows have asked for, or another reply of the same protocol module.
  MessageKey someKey() {
    if (recent_.empty() || game_.oneIn(3)) return game_.oneOf(owned_);
    const MessageKey recent = game_.oneOf(recent_);
    if (game_.oneIn(2)) return recent;
    return game_.oneOf(std::ranges::equal_range(owned_, recent.module, {}, &MessageKey::module));
  }

  /// Long lists cost a hundred times as much as the others.
  const Oddity& someOddity() {
    const Oddity& oddity = game_.oneOf(allOddities());
    return oddity.lists == Oddity::Lists::longOnes && !game_.oneIn(20) ? someOddity() : oddity;
  }

  Session& game_;
  std::vector<MessageKey> owned_ = ProtoManager::ownedMessages(), recent_;
  std::map<std::uint32_t, std::string> real_;  // the latest body of each kind
};

void sayOddThings(Session& game) {
  game.begin(game.someVeteran());
  // Other errors, such as the missing picture of an unknown item, are the right answer to such a reply.
  game.isFault = [](std::string_view topic) { return topic == "game" || topic == "net"; };
  RandomPlayer player(game);
  OddServer server(game);
  while (server.said < kReplies) {
    server.forgetRecent();
    player.openSomeWindow();
    for (int round = 0; round < 4; ++round) {
      player.touch();
      for (int i = 0; i < 8; ++i) server.speak();
      game.play(1 / 30.0);
    }
    game.paint();
    if (game.oneIn(10)) game.play(1.1);
    if (game.oneIn(3)) continue;
    PanelManager::clearView();
    for (const auto& window : openWindows())
      if (window) window->removeFromParent();
  }
  fmt::print("  {} replies of {} kinds, over {} kinds of window\n", server.said, server.kinds.size(),
             player.touchedWindows.size());
}

}  // namespace

const Run repliesRun{"replies", 100, sayOddThings};
