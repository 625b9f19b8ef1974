// Other people with a real client, who play on this process's practice server. A client needs a process of
// its own, so a partner's commands travel there; time passes for all of them together.
//
//   struct Trade : GameTest { Partner other; };
//   enter({.veteran = true});
//   other.enter(*this, "顾清歌", {.level = 80});
//   other.press("同意");
//   EXPECT_TRUE(other.sees("交易"));
#pragma once
#include <memory>
#include <string>

#include "tests/support/whole_client.h"

class Partner {
 public:
  /// Begins the process. The client of this one must not have started yet.
  Partner();
  ~Partner();

  /// Logs in with a new character, once the host plays.
  void enter(WholeClient& host, const std::string& name, const WholeClient::Start& = {});
  /// Logs in with the host's own character, as from another phone. The server sends the host's client away.
  void enterAs(WholeClient& host);
  practice::Player& onServer();

  /// Runs this in the partner's process and returns its answer. It may throw, and it can capture nothing.
  /// Errors in the log there are thrown, too.
  using Deed = std::string (*)(WholeClient&, const std::string& words);
  std::string does(Deed, const std::string& words = {});
  void press(const std::string& text);
  bool sees(const std::string& text);

 private:
  void join(practice::Server&, const std::string& account, double role, const WholeClient::Start&);

  struct Inside;
  std::unique_ptr<Inside> in_;
};

/// What WholeClient asks about the other processes.
namespace partners {

/// The server that this client plays on, if another process has it.
struct Elsewhere {
  std::string webAddress, account;
  int gamePort = 0;
  double role = 0;
};
const Elsewhere* elsewhere();
/// The same time passes for everybody else.
void pass(double seconds);

}  // namespace partners

/// Adds a character for a client to log in with, and returns its id.
double addCharacter(practice::Server&, const std::string& account, const std::string& name,
                    const WholeClient::Start&);
