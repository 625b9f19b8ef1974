#include <gtest/gtest.h>

#include "practice/family/family.h"
#include "practice/server.h"

namespace {

TEST(PeopledServer, TheVeteranHasAFamilyAndTheCompanionsAreFreeToApply) {
  practice::Server server({.seed = 1, .veteran = true, .companionsInTown = true});
  server.createCharacter("tester", {.veteran = true, .name = "云长风"});

  const p_family_member_info& newest = practice::allFamilies(server).at(0).info.members.back();
  EXPECT_EQ(newest.role_name, "云长风");
  EXPECT_GT(newest.family_contribution, 0);
  for (practice::Player* companion : server.companions()) EXPECT_EQ(companion->role().base.family_id, 0);
}

}  // namespace
