// The ways in which the server can be told to misbehave.
#include "gamecore/proto/system.h"
#include "practice/commands.h"
#include "practice/server.h"

namespace practice {
namespace {

constexpr int kKicked = 10003, kLoggedInElsewhere = 10002, kMaintenance = 10014;
constexpr const char* kElsewhereText = "该帐号已在其它地方登录";

// The message goes out ahead of hanging up, so that the client can show the reason.
void sendSystemError(Player& player, int number, const std::string& text, bool hangUp = true) {
  player.send(m_system_error_toc{.if_close_connect = hangUp, .error_no = number, .error_info = text});
  if (hangUp) player.hangUp();
}

Answer misbehaviour(std::string name, void (*work)(Server&)) {
  return serverCommand(std::move(name), [work](Server& server, const Words&) { work(server); });
}

const Answers mischiefCommands = {
    misbehaviour("refuse", [](Server& server) { server.mischief.refuseConnections = true; }),
    misbehaviour("refuse-login", [](Server& server) { server.mischief.refuseLogin = true; }),
    misbehaviour("stall", [](Server& server) { server.mischief.stall = true; }),
    serverCommand("slow MILLISECONDS",
                  [](Server& server, const Words& words) {
                    // Checked before the setting changes, so a refused command leaves the old
                    // delay.
                    require(words.number(0) >= 0, "a delay can't be negative");
                    // Commands count in milliseconds, the server in seconds: 250 becomes 0.25.
                    server.mischief.delay = words.number(0) / 1000.0;
                  }),
    misbehaviour("cut", [](Server& server) { server.cutLines(); }),
    command("hang-up", [](Player& player, const Words&) { player.hangUp(); }),
    misbehaviour("half", [](Server& server) { server.stopMidMessage(); }),
    misbehaviour("maintenance", [](Server& server) { server.announceMaintenance(true); }),
    misbehaviour("elsewhere", [](Server& server) { server.systemError(kLoggedInElsewhere, kElsewhereText); }),
    misbehaviour("kick", [](Server& server) { server.systemError(kKicked, "你已经被踢下线"); }),
    misbehaviour("behave",
                 [](Server& server) {
                   // Puts back all switches and the status page. Lines that were cut or hung up
                   // stay so; those clients have to connect again.
                   server.mischief = {};
                   server.announceMaintenance(false);
                 }),
};

}  // namespace

// Closes the streams without a word to the clients, unlike `systemError`, which sends a message
// first.
void Server::cutLines() {
  for (Player& player : players_) player.stream_->open = false;
}

void Server::stopMidMessage() {
  const std::string whole = packFrame({.module = 34, .method = 4354, .body = "never whole"});
  // Put straight into the outgoing bytes, because sending normally would add a complete frame. The
  // client gets the first half and waits for the rest.
  for (Player& player : players_) player.stream_->toSend += whole.substr(0, whole.size() / 2);
  // Stays on until `behave` resets it. The streams are moved by hand below so that the half goes
  // out now.
  mischief.stall = true;
  for (Player& player : players_) player.stream_->move();
}

void Server::systemError(int number, const std::string& text, bool hangUp) {
  for (Player& player : players_) sendSystemError(player, number, text, hangUp);
}

// The page changes before the players are sent off, so a client that looks at it right afterwards
// finds the new status. Ending maintenance changes only the page.
void Server::announceMaintenance(bool on) {
  Pages pages = web.pages();
  pages.serverStatus = on ? "1" : "0";
  web.serve(pages);
  if (on) systemError(kMaintenance, "服务器即将停机维护");
}

void Server::takeOver(Player& player, const std::string& account) {
  player.logOut();  // or he would go on playing a character of his last account
  for (Player& other : players_) {
    if (&other == &player || other.account != account) continue;
    // The other connection gives up its character before the account passes on, so no two players
    // use the same one.
    other.logOut();
    sendSystemError(other, kLoggedInElsewhere, kElsewhereText);
    // Without an account it no longer matches when the same account is taken over again, and it
    // can't choose or create a role until it logs in anew.
    other.account.clear();
  }
  player.account = account;
}

}  // namespace practice
