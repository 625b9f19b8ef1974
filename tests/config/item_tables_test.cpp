/*
 * Pins down the lookups and small rules of the item tables against rows that ship. The tests call
 * the same functions and indexes that features use and compare the results with known ids, so a
 * change of the data can fail them as well as a change of the code. Only the shop test builds its
 * own row, to try many time limits without depending on the offers that ship.
 */
#include <gmock/gmock.h>

#include "gamecore/config/attributes.h"
#include "gamecore/config/tables/achieve_medal.h"
#include "gamecore/config/tables/compose.h"
#include "gamecore/config/tables/every_recharge.h"
#include "gamecore/config/tables/fashions_activate.h"
#include "gamecore/config/tables/gift.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/jinjie_skill.h"
#include "gamecore/config/tables/mount.h"
#include "gamecore/config/tables/pay_rebate.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/config/tables/skill_vo.h"

using namespace gameconfig;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

TEST(ItemTables, GiftsHoldWhatEveryoneAndTheClassGets) {
  const auto contents = [](int gift, int category) {
    std::vector<std::pair<int, std::int64_t>> found;
    for (const Reward& reward : giftItems(gift, category)) found.emplace_back(reward.item, reward.num);
    return found;
  };
  using Item = std::pair<int, std::int64_t>;
  // Class 2 gets the three items that class 0 gets as well, and two of its own, in this order. An
  // unknown gift yields an empty list, not an error.
  EXPECT_THAT(contents(2500011, 2), ElementsAre(Item{24000102, 20}, Item{20200101, 5}, Item{1110041, 20},
                                                Item{1062002, 1}, Item{1092002, 1}));
  EXPECT_THAT(contents(2500011, 0), SizeIs(3));
  EXPECT_THAT(contents(-1, 1), IsEmpty());
}

TEST(ItemTables, ShopsListOffersByTheDay) {
  // The row is zeroed once and only timeLimit changes between the cases, so no other field can
  // sway the result.
  Shop2Row offer{};
  // "5|7" lists the offer on day 7 but not on day 8, and not on day 3 once servers are merged.
  // "6|14" turns that round: day 14 is still too early, day 15 is listed, and so is day 1 after a
  // merge. "7|8,9" ends after day 9, and "0" holds even on day 400.
  const struct {
    const char* limit;
    int day;
    bool merged, listed;
  } cases[] = {
      {"0", 400, true, true},    {"5|7", 7, false, true},    {"5|7", 8, false, false},
      {"5|7", 3, true, false},   {"6|14", 14, false, false}, {"6|14", 15, false, true},
      {"6|14", 1, true, true},   {"7|8,9", 9, false, true},  {"7|8,9", 10, false, false},
      {"7|8,9", 8, true, false}, {"1|8", 8, false, false},   {"5", 1, false, false},
  };
  for (const auto& test : cases) {
    offer.timeLimit = test.limit;
    EXPECT_EQ(isListed(offer, test.day, test.merged), test.listed) << test.limit << " on day " << test.day;
  }
}

TEST(ItemTables, ASkillWithoutTheLevelIsThatOfTheFirst) {
  const auto* first = skillLevelVO(101, 1);
  ASSERT_NE(first, nullptr);
  EXPECT_EQ(first->cd, 400);
  // Comparing pointers proves that the fallback hands out the very row of level 1, both above the
  // known levels and at 0. Skill 14101 has a second level of its own, so there the rows must
  // differ; an unknown skill has nothing to fall back on and gives null.
  EXPECT_EQ(skillLevelVO(101, 500), first);
  EXPECT_EQ(skillLevelVO(101, 0), first);
  EXPECT_NE(skillLevelVO(14101, 2), skillLevelVO(14101, 1));
  EXPECT_EQ(skillLevelVO(-1, 1), nullptr);
}

TEST(ItemTables, LaddersKnowTheirTop) {
  EXPECT_EQ(achieve_medal.highest(), 15);
  EXPECT_EQ(achieve_medal[3].highest(), 10);
  EXPECT_EQ(achieve_medal[15][10]->medal_id, 11100159);
  // Nothing lies under 16, yet indexing further is allowed and ends in null, so callers need to
  // check only the last step.
  EXPECT_EQ(achieve_medal[16][1], nullptr);
  EXPECT_EQ(mount[2][1]->max_bless, 20);
}

TEST(ItemTables, LookupsGroupRowsForFeatures) {
  EXPECT_EQ(skillOfBook[2110203]->sid, 203);
  EXPECT_EQ(getSkillTypeByLoadposition(140), 4);
  EXPECT_EQ(getSkillTypeByLoadposition(101), 0);
  EXPECT_EQ(jinjie_skill2[2][2]->skill_name, "百鸟朝凤");
  EXPECT_EQ(payRebate2[2][3]->serial, 4);
  EXPECT_EQ(fashions_activate[503][5030001][3]->id, 3);
  EXPECT_EQ(everyRecharge_info[8][12800]->week, 1);
  EXPECT_THAT(everyRecharge_title, SizeIs(5));
  // Both views must hold equally many rows; the next line pins which one compose3 puts first.
  EXPECT_THAT(compose3, SizeIs(compose2.size()));
  EXPECT_EQ(compose3[0]->id, 1);
}

TEST(ItemTables, AttackAndLifeFollowTheClass) {
  const ItemVoRow& staff = *itemVO[1012007];
  // For the staff's own class the attack is read from the magic columns; asked for class 1, the
  // same staff gives 0.
  EXPECT_EQ(attackOf(staff, staff.category_limit).max, staff.max_magic);
  EXPECT_EQ(attackOf(staff, 1).max, 0);
  const ItemVoRow& clothes = *itemVO[1021007];
  EXPECT_GT(clothes.hp[1], clothes.hp[2]);
}

}  // namespace
