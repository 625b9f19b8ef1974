// One client and the character that it plays.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "gamecore/proto/codec.h"
#include "native/frame.h"
#include "practice/characters.h"

namespace practice {

class Map;
class Server;
struct Stream;

class Player {
 public:
  Player(Server& server, std::shared_ptr<Stream> stream) : server(server), stream_(std::move(stream)) {}
  ~Player();

  template <class Message>
  void send(const Message& message) {
    sendBody(Message::messageKey, encode(message));
  }
  void sendBody(MessageKey, std::string_view body);
  /// Ends the connection behind what was sent.
  void hangUp();
  bool connected() const;

  /// A record that belongs to the character and is kept with it.
  template <class Record>
  Record& kept() {
    return character->kept<Record>();
  }
  p_role& role() { return character->role(); }
  double id() { return role().base.role_id; }

  /// Takes the player off its map.
  void leaveMap();

  Server& server;
  std::string account;                   // empty until it is known
  std::shared_ptr<Character> character;  // null until one is chosen
  Map* map = nullptr;                    // null outside the world

 private:
  friend class Server;
  void listen();

  std::shared_ptr<Stream> stream_;
  FrameReader frames_;
  std::size_t greeting_ = 25;  // zero bytes that come before the first message
  std::uint16_t sequence_ = 0;
  bool leaving_ = false;
};

}  // namespace practice
