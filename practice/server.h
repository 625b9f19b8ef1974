// A small game server for playing and testing on one machine. It speaks the game's own protocol, keeps
// characters in a file, lets monsters roam, and can be told to misbehave. docs/practice.md tells how to use
// it and how a feature adds its answers.
#pragma once
#include <list>
#include <map>
#include <memory>
#include <random>
#include <string>

#include "practice/calendar.h"
#include "practice/characters.h"
#include "practice/profile.h"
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
  int serverDay = 0;              // the first is 1; 0 as saved, or 3 on a new server
  bool veteran = false;           // an account without characters is given a veteran
  bool companionsInTown = false;  // else they are online but on no map until they are sent to one
};

/// What clients have to live with while it is set.
struct Mischief {
  bool refuseConnections = false;
  bool refuseLogin = false;
  std::string refusal = "账号验证失败";
  bool stall = false;  // connections stay open, nothing is read and nothing answered
  double delay = 0;    // seconds by which everything that is sent comes late, as on a slow line
};

class Server {
 public:
  explicit Server(Options = {});
  ~Server();

  /// Reads, answers and lets so many seconds pass. Everything happens in here, on the caller's thread.
  void poll(double seconds);
  /// Happens every ten seconds and at the end.
  void save();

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
  /// Makes the account the player's, who lets go of his character; another client that uses it is told and
  /// cut off.
  void takeOver(Player&, const std::string& account);

  /// Runs a line such as "cut" or "level 80"; see commands.h. False when it is unknown or refused.
  bool command(const std::string& line);

  // Time.
  double now() const { return now_; }
  /// Jumps there and tells the clients. Timers that are overdue run at the next poll.
  void setClock(double time);
  void after(double seconds, std::function<void()> work) { timers_.at(now_ + seconds, std::move(work)); }
  std::int32_t openedTime();
  /// The day of the opening is 1.
  int serverDay();
  /// Moves the opening, not the clock. Clients learn of it, and of a merge, when they log in.
  void setServerDay(int day);
  bool merged();
  void setMerged(bool);

  // People.
  Character& createCharacter(const std::string& account, const Profile& = {});
  /// Every connection, with or without a character.
  std::list<Player>& players() { return players_; }
  /// The clients that have chosen a character.
  std::vector<Player*> clients();
  std::vector<Player*> companions();
  Player& companion(std::size_t index = 0) { return *companions().at(index); }
  /// Clients and companions.
  std::vector<Player*> online();
  /// Null when that character is not online.
  Player* online(double roleId);
  Player* online(std::string_view name);
  /// Runs work for a character, online or not. False when there is none.
  bool visit(double roleId, const std::function<void(Player&)>& work);
  void visitAll(const std::function<void(Player&)>& work);
  /// To everybody who has entered the world.
  template <class Message>
  void tell(const Message& message) {
    for (Player* player : online()) {
      if (player->loggedIn) player->send(message);
    }
  }

  /// Saved state of the whole server: `shared().kept<Market>()`, `shared().today<Stock>()`.
  Records& shared() { return characters.shared; }
  std::mt19937& dice() { return dice_; }
  /// Both ends included.
  int roll(int least, int most) { return std::uniform_int_distribution(least, std::max(least, most))(dice_); }
  /// The public map of that id.
  Map& map(int id);
  /// See openInstance.
  Map& addPrivateMap(int id);
  std::list<Map>& privateMaps() { return privateMaps_; }

  const Options options;
  Characters characters;
  Web web;

 private:
  void seatCompanions();
  void turnRecords();
  void endDays();
  void turnDay();
  void makeRoomAtTheDoor();
  void passTime(double seconds);
  void cleanUp();

  double now_;
  int day_ = 0;
  std::mt19937 dice_;
  Door door_;
  Timers timers_;
  std::map<int, std::unique_ptr<Map>> maps_;
  std::list<Map> privateMaps_;
  std::list<Player> players_, companions_;
  double second_ = 0, unsaved_ = 0;
};

}  // namespace practice
