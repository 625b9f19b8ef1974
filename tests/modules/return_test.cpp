// Coming back after a lost line asks the server what coming into the world asks.
#include <set>

#include "gamecore/proto/catalogue.h"
#include "gamecore/proto/system.h"
#include "practice/server.h"
#include "tests/support/game_test.h"
#include "tests/support/wiretap.h"

namespace {

struct ComingBack : GameTest {
  /// Each as often as it was asked, since the last time.
  std::multiset<std::string> requests() {
    std::multiset<std::string> names;
    for (const Wiretap::Request& request : Wiretap::current->requests)
      if (request.key != m_system_heartbeat_tos::messageKey)
        names.insert(std::string(ccprotoName::sendjustForDebug(request.key)));
    forgetSent();
    return names;
  }
};

TEST_F(ComingBack, AsksWhatComingInAsks) {
  enter({.veteran = true, .dormant = true});
  pass(5);
  const auto entering = requests();
  server().command("cut");
  ASSERT_TRUE(comesToSee("重连"));
  press("重连");
  pass(8);
  EXPECT_EQ(requests(), entering);
}

}  // namespace
