/*
 * Drives the practice server on its own, without a client, and reads its families and companions
 * directly. The options choose what the world holds at the start; commands and polls then move it
 * on. The last test hands a save file from one server to the next, so the first must be gone
 * before the second is built.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "gamecore/modules/family/family/family_model.h"
#include "practice/family/family.h"
#include "practice/server.h"

namespace {

TEST(PeopledServer, TheVeteranHasAFamilyWithACompanionAndTheOthersAreFreeToApply) {
  practice::Server server({.seed = 1, .veteran = true, .companionsInTown = true});
  practice::Character& veteran = server.createCharacter("tester", {.veteran = true, .name = "云长风"});

  const auto& members = practice::allFamilies(server).at(0).info.members;
  const auto member = std::ranges::find(members, "云长风", &p_family_member_info::role_name);
  ASSERT_NE(member, members.end());
  EXPECT_GT(member->family_contribution, 0);
  EXPECT_FALSE(member->online) << "he has yet to log in";
  EXPECT_EQ(std::ranges::count(server.companions(), veteran.role().base.family_id,
                               [](practice::Player* companion) { return companion->role().base.family_id; }),
            1);
  // Together with the count above this accounts for every companion: one shares the veteran's
  // family_id and the rest have 0, so none is in some other family.
  EXPECT_EQ(std::ranges::count(server.companions(), 0,
                               [](practice::Player* companion) { return companion->role().base.family_id; }),
            std::ssize(server.companions()) - 1);
}

TEST(PeopledServer, ItsFamiliesStayOutOfDebt) {
  practice::Server server({.seed = 1});
  server.poll(1);
  server.command("skip 8640000");
  server.poll(1);
  for (const practice::Family& family : practice::allFamilies(server)) EXPECT_GE(family.info.money, 0);
}

TEST(PeopledServer, AnEscortCanStartAgainAfterARestart) {
  const std::string saveFile = testing::TempDir() + "interrupted_escort.json";
  std::filesystem::remove(saveFile);
  double now = 0;
  {
    // The inner scope destroys this server before the next one reads the same file. Its clock is
    // copied to now because the next server has to start later than this one stopped, here by 60.
    practice::Server server({.saveFile = saveFile, .seed = 1});
    server.command("family-start 4");
    practice::allFamilies(server).at(0).escortStatus = FamilyActivity::underWay;
    now = server.now();
  }
  practice::Server next({.saveFile = saveFile, .now = now + 60});
  EXPECT_EQ(practice::allFamilies(next).at(0).escortStatus, FamilyActivity::waiting);
  std::filesystem::remove(saveFile);
}

}  // namespace
