/*
 * Checks the tables behind texts, notices, rewards and settings by the keys through which features
 * reach them. Most of the work is done by plain lookups of known ids, with the helper missing for
 * long lists of them. The expected values are those of the shipped rows, so edits to the tables
 * may call for edits here.
 */
#include <gmock/gmock.h>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/config/tables/family_skill2.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/config/tables/hero_mission.h"
#include "gamecore/config/tables/level_notice3.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/misc_config.h"
#include "gamecore/config/tables/mission.h"
#include "gamecore/config/tables/show_off.h"
#include "gamecore/config/tables/star_mission.h"
#include "gamecore/config/tables/sys_config.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/config/tables/tipsview.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// Both ends included.
struct Span {
  int first, last;
  // Left implicit on purpose of the lists below: a bare 52 becomes the span 52 to 52 and can stand
  // beside {0, 35}.
  Span(int id) : first(id), last(id) {}
  Span(int first, int last) : first(first), last(last) {}
};

// Returns the absent ids instead of failing at the first, so the test's message names them
// together. {23, 26} asks for 23, 24, 25 and 26; a span whose first exceeds its last asks for
// nothing.
std::vector<int> missing(const auto& table, std::initializer_list<Span> ids) {
  std::vector<int> found;
  for (const Span& span : ids) {
    for (int id = span.first; id <= span.last; ++id) {
      if (!table[id]) found.push_back(id);
    }
  }
  return found;
}

TEST(SocialTables, HaveTheTextsThatFeaturesNameById) {
  using namespace gameconfig;
  EXPECT_THAT(
      missing(errorCode, {{0, 35}, 52,     204,    999,    1105,   1108,   3003,   5002,   5004,   7401,
                          7402,    19402,  19412,  19419,  19420,  181001, 188012, 276001, 300010, 308008,
                          308009,  308015, 340008, 342009, 343100, 345005, 345006, 351001, 353004}),
      IsEmpty());
  EXPECT_THAT(
      missing(gameDesc,
              {1,          {23, 26},   58,         69,         72,         74,  75,         78,
               79,         84,         91,         {94, 96},   104,        107, 109,        115,
               {117, 120}, 124,        125,        128,        131,        132, 134,        136,
               137,        {139, 143}, {147, 161}, {163, 171}, {174, 179}, 182, {184, 197}, {199, 211}}),
      IsEmpty());
  EXPECT_THAT(
      missing(showOff, {85, 102, 105, 150, 164, 240, {244, 246}, 249, 273, {280, 282}, 288, 367, 384}),
      IsEmpty());
  // The text has to keep this mark, not just exist.
  EXPECT_NE(errorCode[52]->codeReason.find("|item|"), std::string_view::npos);
}

TEST(SocialTables, OrderTheNoticesOfNewFeatures) {
  using namespace gameconfig;
  EXPECT_EQ(newLevelNotice3[0]->id, 1);
  // By day the highest ids lead here, whereas the plain list begins with 1; the two orders must
  // not be mixed up.
  EXPECT_THAT(
      (std::vector{newLevelNotice3ByDay[0]->id, newLevelNotice3ByDay[1]->id, newLevelNotice3ByDay[2]->id}),
      ElementsAre(20, 19, 18));
  EXPECT_TRUE(std::ranges::equal(newLevelNotice3ByGrade, newLevelNotice3));
  // The name and the number must reach the same row, not merely equal ones.
  EXPECT_EQ(systemOpenLevel2["stall"], systemOpenLevel[20]);
  EXPECT_EQ(systemOpenLevel2["no such feature"], nullptr);
}

TEST(SocialTables, FindRewardsAndSettingsByWhatFeaturesKnow) {
  using namespace gameconfig;
  EXPECT_EQ(starRewards[77777005][7]->exp, 2400000);
  // Mission 77777005 has a row for 7 but none for 11, and the gap reads as null.
  EXPECT_EQ(starRewards[77777005][11], nullptr);
  EXPECT_EQ(heroGoals[2][3][5]->id, 30);
  EXPECT_EQ(vipTips[1][510001]->link, 1);
  EXPECT_EQ(settingByName["prot_hp1"]->default_, 401);
  for (int kind = 1; kind <= 8; ++kind) {
    EXPECT_EQ(familyNewSkill2[kind][0]->payvalua, 0) << kind;
    // Steps count from 0, so a ladder without gaps whose highest step is 5 has 6 rows. A missing
    // step in between would make the size too small.
    EXPECT_EQ(familyNewSkill2[kind].size(), familyNewSkill2[kind].highest() + 1u) << kind;
  }
  // Settings are kept as text. std::stoi takes a std::string, hence the copy of the value, and it
  // throws if the text doesn't begin with a number, which fails the test too.
  EXPECT_TRUE(mapClientVO[std::stoi(std::string(misc_config["jingji_kuangdong"]->value))]);
  EXPECT_TRUE(mission[std::stoi(std::string(misc_config["auto_fight_missionid"]->value))]);
}

TEST(SocialTables, RewardMissionsByClassAndSex) {
  // The reward cells are indexed by class. This one holds a single entry with two items, one for
  // each sex; the weapon below is the same kind of cell for class 3.
  const auto clothes = gameconfig::rewards(gameconfig::mission[100003]->reward[1]);
  ASSERT_EQ(clothes.size(), 1u);
  EXPECT_EQ(clothes[0].item, 1021001);
  EXPECT_EQ(clothes[0].itemOfOtherSex, 10210012);
  const auto weapon = gameconfig::rewards(gameconfig::mission[100002]->reward[3]);
  ASSERT_EQ(weapon.size(), 1u);
  // The count is spelled as a 64-bit 1 so that both pairs have the same type.
  EXPECT_EQ(std::pair(weapon[0].item, weapon[0].num), std::pair(1013001, std::int64_t{1}));
}

}  // namespace
