#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/system_open_level.h"
#include "tests/support/game_test.h"

namespace {

struct Artifacts : GameTest {};

TEST_F(Artifacts, TheVeteranHasEverySystemOfAnArtifactOpen) {
  enter({.veteran = true});
  for (const SystemOpenLevelRow& system : gameconfig::systemOpenLevel)
    EXPECT_TRUE(!system.shenqi_id || GameUtil::checkSystemOpen(system.macro)) << system.macro;
}

}  // namespace
