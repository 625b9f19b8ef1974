// A small game server for playing and testing on one machine. It speaks the game's own protocol, keeps
// characters in a file, lets monsters roam, and can be told to misbehave. docs/practice.md tells how to use
// it and how a feature adds its answers.
#pragma once
#include <list>
#include <map>
#include <memory>
#include <random>
#include <string>

#include "practice/characters.h"
#include "practice/stream.h"
#include "practice/web.h"
#include "practice/world.h"

namespace practice {

struct Options {
  int gamePort = 0, webPort = 0;  // 0 takes any free one
  std::string saveFile;           // characters; empty keeps them in memory
  std::string webFolder;          // patch and package archives, served as they lie there
  double now = 0;                 // seconds since 1970 at the start; 0 as the clock says
  unsigned seed = 0;              // of everything left to chance; 0 another one each time
};

/// What clients have to live with while it is set.
struct Mischief {
  bool refuseConnections = false;
  bool refuseLogin = false;
  std::string refusal = "账号验证失败";
  bool stall = false;  // connections stay open, nothing is read and nothing answered
};

class Server {
 public:
  explicit Server(Options = {});
  ~Server();

  /// Reads, answers and lets so many seconds pass. Everything happens in here, on the caller's thread.
  void poll(double seconds);

  int gamePort() const { return door_.port(); }
  /// "http://127.0.0.1:<port>"
  std::string webAddress() const { return web.address(); }
  /// A way in for a client of this process, without a socket.
  std::unique_ptr<ServerLink> link() { return door_.link(); }

  // Misbehaviour.
  Mischief mischief;
  void cutLines();
  /// Sends every client the first half of a message.
  void stopMidMessage();
  /// Sends every client a system error. Most of them end the connection.
  void systemError(int number, const std::string& text, bool hangUp = true);
  /// Sends the players out and marks the server in the list, or takes the mark back.
  void announceMaintenance(bool on);
  /// Misbehaviour by a word of docs/practice.md, such as "cut"; "behave" ends what lasts. False for words
  /// that it doesn't know.
  bool command(const std::string& name);

  // For answers.
  double now() const { return now_; }
  std::int32_t openedTime() const { return openedTime_; }
  std::mt19937& dice() { return dice_; }
  Map& map(int id);
  std::list<Player>& players() { return players_; }
  /// Makes the account the player's; another client that uses it is told and cut off.
  void takeOver(Player&, const std::string& account);

  Characters characters;
  Web web;

 private:
  void cleanUp();

  double now_;
  std::int32_t openedTime_;
  std::mt19937 dice_;
  Door door_;
  std::map<int, std::unique_ptr<Map>> maps_;
  std::list<Player> players_;
  double second_ = 0, unsaved_ = 0;
};

}  // namespace practice
