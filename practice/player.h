// Somebody who plays a character: a client, a companion that the server plays, or a temporary stand-in for a
// character that is offline. Rules treat all three alike; what is sent to a stand-in is dropped.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "gamecore/proto/codec.h"
#include "native/frame.h"
#include "practice/characters.h"
#include "practice/refusal.h"
#include "practice/timers.h"

namespace practice {

class Map;
class Server;
struct Stream;

class Player {
 public:
  Player(Server& server, std::shared_ptr<Stream> stream) : server(server), stream_(std::move(stream)) {}
  Player(Server&, std::shared_ptr<Character>);
  Player(const Player&) = delete;

  template <class Message>
  void send(const Message& message) {
    sendBody(Message::messageKey, encode(message));
  }
  void sendBody(MessageKey, std::string_view body);
  /// Sends m_common_error_toc without ending the answer.
  void sendError(const Refusal&);
  /// Runs the answer to a request as if this player had sent it. This is how companions act.
  template <class Request>
  void ask(const Request& request) {
    askBody(Request::messageKey, encode(request));
  }

  // The character's saved state; see Records.
  template <class Record>
  Record& kept() {
    return character->kept<Record>();
  }
  template <class Record>
  Record& today() {
    return character->today<Record>();
  }
  template <class Record>
  Record& thisWeek() {
    return character->thisWeek<Record>();
  }
  operator Character&() { return *character; }

  p_role& role() { return character->role(); }
  double id() { return role().base.role_id; }
  const std::string& name() { return role().base.role_name; }
  int level() { return role().attr.level; }
  int grade() { return role().attr.grade; }
  int vip() { return role().attr.super_vip_level; }
  int category() { return role().attr.category; }
  int sex() { return role().base.sex; }
  /// The server's time in whole seconds, as messages carry it.
  std::int32_t now() const;

  /// Dropped when the character logs out.
  void after(double seconds, std::function<void(Player&)> work);

  bool isCompanion() const { return companion_; }
  bool connected() const;
  /// Ends the connection behind what was sent.
  void hangUp();
  /// Off the map, and onto none. `sendTo` (travel.h) also leads to another one.
  void leaveMap();
  /// Leaves the world and lets go of the character.
  void logOut();

  Server& server;
  std::string account;                   // empty until it is known
  std::shared_ptr<Character> character;  // null until one is chosen
  Map* map = nullptr;                    // null outside the world and between two maps
  Map* instance = nullptr;               // the private map that the player is on or is travelling to
  bool loggedIn = false;                 // has entered the world with this character

 private:
  friend class Server;
  void listen();
  void askBody(MessageKey, std::string_view body);

  std::shared_ptr<Stream> stream_;
  FrameReader frames_;
  Timers timers_;
  std::size_t greeting_ = 25;  // zero bytes that come before the first message
  std::uint16_t sequence_ = 0;
  bool leaving_ = false, companion_ = false;
};

}  // namespace practice
