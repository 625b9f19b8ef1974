/*
 * Checks the rules that compare gear, choose the best of the bag and keep pieces for the next
 * hero, and then the smaller helpers for names, prices, rewards, packs, lists, ladders and
 * notices. The gear tests fill the shared stores first: wear goes to RoleModel, put to BagModel
 * and addHero to HeroList. GameUtil then judges from those stores. The steps of a test build on
 * each other, so moving a line changes what later expectations see.
 */
#include "gamecore/common/judgements.h"

#include "gamecore/common/game_names.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/level_star.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/rewards.h"
#include "gamecore/common/smelting.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"
#include "tests/common/common_scene.h"

namespace {

class Judgements : public CommonScene {
 protected:
  // A piece without a grade requirement, so that among these needs only the level can stand in the
  // way.
  static int sword(int category, int level) {
    return typeWith([=](auto& row) {
      return row.kind == 101 && row.category_limit == category && row.levelNeed == level &&
             row.gradeNeed == 0;
    });
  }
  // Role index 1 is the main role and the hero with seq 1 has role index 2. A second piece on the
  // same position takes the place of the first.
  static void wear(int roleIndex, int typeId, int position) {
    RoleModel::getInstance(roleIndex).loadEquip(
        {.id = 1, .typeid_ = typeId, .loadposition = static_cast<std::int16_t>(position)});
  }
  // Overwrites the hero with that seq, so calling it again without faker turns a lent hero into
  // one who stays.
  static void addHero(int seq, int category, bool faker = false) {
    HeroList::getInstance().hero_list[seq].base = {.hero_seq = static_cast<std::uint8_t>(seq),
                                                   .category = static_cast<std::uint8_t>(category),
                                                   .sex = 1,
                                                   .is_faker = faker};
  }
  /// Into the next cell of the bag. Its id is the cell's number.
  static int put(p_goods goods) {
    BagModel& bag = BagModel::getInstance();
    bag.bagGridChanged(20);
    // Counts up from 1, so the ids are 1, 2, 3 in the order of the calls. That holds only while a
    // test takes nothing out of the bag; after a removal an id could come twice.
    goods.id = bag.getCurGoodsNum() + 1;
    goods.bagid = 1, goods.num = 1, goods.position = static_cast<std::int16_t>(goods.id);
    bag.addGoods(goods);
    return goods.id;
  }
  static bool better(int typeId, bool ignoreLevel = false) {
    return GameUtil::isHaveBestEquip({.typeid_ = typeId}, ignoreLevel);
  }
};

TEST_F(Judgements, WhatSomebodyWouldGainByWearing) {
  EXPECT_TRUE(better(sword(1, 40))) << "nothing is worn";
  wear(1, sword(1, 60), 101);
  EXPECT_FALSE(better(sword(1, 40)));
  EXPECT_TRUE(better(sword(1, 80)));
  // One level short of the sword's 80. With ignoreLevel the same sword counts again.
  mainRole.level = 79;
  EXPECT_FALSE(better(sword(1, 80)));
  EXPECT_TRUE(better(sword(1, 80), true));

  // Only a hero may wear it.
  EXPECT_FALSE(better(sword(2, 40)));
  addHero(1, 2, true);
  EXPECT_FALSE(better(sword(2, 40))) << "the hero is not there yet";
  addHero(1, 2);
  EXPECT_TRUE(better(sword(2, 40)));
  EXPECT_FALSE(better(sword(2, 80))) << "the main role's level counts";
  // An equal piece is no gain, so once the hero wears this sword it is no longer better.
  wear(2, sword(2, 40), 101);
  EXPECT_FALSE(better(sword(2, 40)));
}

TEST_F(Judgements, ColourDecidesOnlyBetweenEqualPowers) {
  const auto weapon = [](int power, int colour) {
    return typeWith([=](auto& row) {
      return row.kind == 101 && row.category_limit == 1 && row.combatPower == power &&
             row.colorlndex == colour;
    });
  };
  // Worn is power 11010 in colour 5. Power 3110 loses despite its colour 6, while 11010 in colour
  // 6 wins the tie. The level is ignored because the lookup does not ask for one.
  wear(1, weapon(11010, 5), 101);
  EXPECT_FALSE(better(weapon(3110, 6), true));
  EXPECT_TRUE(better(weapon(11010, 6), true));
}

TEST_F(Judgements, RunesAreForTheMainRoleAlone) {
  addHero(1, 2);
  constexpr int weak = 15100101, strong = 15100201;
  EXPECT_TRUE(better(weak));
  // The hero wears no rune, and his empty slot would make the weak one a gain if heroes were
  // counted.
  wear(1, strong, 151);
  EXPECT_FALSE(better(weak));
}

TEST_F(Judgements, ARingMayGoToTheOtherHand) {
  const auto ring = [](int level) {
    return typeWith(
        [level](auto& row) { return row.kind == 107 && row.category_limit <= 1 && row.levelNeed == level; });
  };
  // The hands hold rings of level 80 and 40. One of 60 loses to the first but beats the second, so
  // it counts as better and belongs in slot 108. With 80 on both hands it has no place.
  wear(1, ring(80), 107);
  wear(1, ring(40), 108);
  EXPECT_TRUE(better(ring(60)));
  // The role is counted from 0 here but from 1 in wear; both calls mean the main role.
  EXPECT_EQ(GameUtil::weakerSlot(0, 107), 108);
  wear(1, ring(80), 108);
  EXPECT_FALSE(better(ring(60)));

  constexpr int purgatoryRing = 31070005;
  // Slot 3108 is still empty, and an empty slot counts as the weaker one.
  wear(1, purgatoryRing, 3107);
  EXPECT_EQ(GameUtil::weakerSlot(0, 3107), 3108) << "the second ring joins the first";
}

TEST_F(Judgements, WarGodsCompareTheTier) {
  p_goods worn[2] = {{.typeid_ = 11070003}, {.typeid_ = 11070001}};  // tiers 3 and 1
  // Gives out pointers into worn, so changing the array below changes what is worn without setting
  // the port again.
  itemPorts.getZhanshenEquip = [&](int position) {
    return position == 1107 ? &worn[0] : position == 1108 ? &worn[1] : nullptr;
  };
  // Tier 2 loses to the 3 in slot 1107 but beats the 1 in slot 1108. After the copy both slots
  // hold tier 3 and nothing is gained.
  EXPECT_TRUE(GameUtil::isHaveBestZhanshenEquip({.type = 1107, .typeid_ = 11070002}));
  worn[1] = worn[0];
  EXPECT_FALSE(GameUtil::isHaveBestZhanshenEquip({.type = 1107, .typeid_ = 11070002}));
}

TEST_F(Judgements, TheBestOfTheBagForEverySlot) {
  const auto ring =
      typeWith([](auto& row) { return row.kind == 107 && row.category_limit <= 1 && row.level == 60; });
  // The level 5 of this record does not lift it above the sword that needs level 80. The ids
  // follow the calls, so strong is 2 and spare is 4.
  put({.typeid_ = sword(1, 40), .level = 5});
  const int strong = put({.typeid_ = sword(1, 80)});
  put({.typeid_ = sword(1, 60)});
  const int spare = put({.typeid_ = ring});
  put({.typeid_ = sword(2, 80)});

  EXPECT_EQ(GameUtil::getBestEquip(101)->id, strong);
  EXPECT_EQ(GameUtil::getBestEquip(108)->id, spare) << "both hands wear the same rings";
  EXPECT_EQ(GameUtil::getBestEquip(102), nullptr);
  const auto slots = [](const GameUtil::BetterEquip& better) {
    std::vector<std::pair<int, int>> found;
    for (const auto& [slot, goods] : better) found.emplace_back(slot, goods->id);
    return found;
  };
  using Slots = std::vector<std::pair<int, int>>;
  // The lists name the ring once, under 107, although getBestEquip finds it for 108 as well. The
  // second-class sword is missing because the main role cannot wear it.
  EXPECT_EQ(slots(GameUtil::getBestEquip2()), (Slots{{101, strong}, {107, spare}}));
  EXPECT_EQ(slots(GameUtil::getBestEquipKindNum()), (Slots{{101, strong}, {107, spare}}));
  // The same type as the best of the bag is now worn. As equal is not better, slot 101 drops out
  // of both lists.
  wear(1, sword(1, 80), 101);
  EXPECT_EQ(slots(GameUtil::getBestEquip2()), (Slots{{107, spare}}));
  EXPECT_EQ(slots(GameUtil::getBestEquipKindNum()), (Slots{{107, spare}}));

  addHero(1, 2, true);
  EXPECT_TRUE(GameUtil::getBestEquipKindNum(2).empty()) << "the hero is not there yet";
  addHero(1, 2);
  EXPECT_EQ(GameUtil::getBestEquipKindNum(2).size(), 1u);
}

TEST_F(Judgements, TheNextHeroFindsTheBestOfTheBag) {
  const auto piece = [](int kind, int category, int sex = 0) {
    return typeWith([=](auto& row) {
      return row.kind == kind && row.category_limit == category && row.sex == sex && row.levelNeed == 40;
    });
  };
  mainRole.level = 60;
  // The ids run from 1 to 13 in this order. At level 60 the hero to come keeps 2, the best sword
  // he can wear at once, and 4 and 5 for later. The weaker 1 and the duplicates 3 and 6 are let
  // go. Two of the three rings stay, one for each hand, and 12 and 13 both stay because his sex is
  // not known yet.
  for (const int type :
       {sword(2, 40), sword(2, 60), sword(2, 60), sword(2, 70), sword(2, 80), sword(2, 80), sword(1, 40),
        sword(3, 40), piece(107, 2), piece(107, 2), piece(107, 2), piece(102, 2, 1), piece(102, 2, 2)})
    put({.typeid_ = type});
  const auto kept = [] {
    std::vector<int> ids;
    for (const GoodsPtr& goods : BagModel::getInstance().getAllBagEquip())
      if (GameUtil::isForNextHero(*goods)) ids.push_back(goods->id);
    // The order in which the bag lists its pieces is not part of the promise.
    std::ranges::sort(ids);
    return ids;
  };
  using testing::ElementsAre;
  EXPECT_THAT(kept(), ElementsAre(2, 4, 5, 9, 10, 12, 13)) << "also what he grows into, and for either sex";
  addHero(1, 2, true);
  EXPECT_EQ(kept().size(), 7u) << "that hero is only lent";
  // Now the second class is taken and the third comes next, which leaves only the sword with id 8.
  // Once that class is there too, nothing is kept.
  addHero(1, 2);
  EXPECT_THAT(kept(), ElementsAre(8)) << "the next one is of the third class";
  addHero(2, 3);
  EXPECT_THAT(kept(), testing::IsEmpty());
}

TEST_F(Judgements, AllCharactersTogether) {
  mainRole.max_attack = 100, mainRole.combat_power = 1000;
  addHero(1, 2), addHero(2, 3, true);
  // Hero 1 gets 10 and 100, hero 2 gets 20 and 200. The lent hero 2 is left out, so the sums are
  // 100 + 10 and 1000 + 100.
  for (const int seq : {1, 2})
    HeroList::getInstance().hero_list[seq].fight = {.max_attack = 10 * seq, .combat_power = 100 * seq};
  EXPECT_EQ(GameUtil::getMyMaxAttack(), 110);
  EXPECT_EQ(GameUtil::getTotalCombatPower(), 1100) << "a lent hero leaves again";
}

TEST_F(Judgements, NamesAndPrices) {
  EXPECT_EQ(GameUtil::getNameWithRonglian("倚天剑", 0), "倚天剑");
  EXPECT_EQ(GameUtil::getNameWithRonglian("倚天剑", 2), "卓越·倚天剑");
  EXPECT_EQ(GameUtil::getNameWithSuit("倚天剑", true), "【神】倚天剑");
  EXPECT_EQ(GameUtil::getMapName(100001), "商业都市");
  EXPECT_EQ(GameUtil::getMapName(1), "");
  for (const auto& [currency, icon] :
       {std::pair{2, "#common/gold.png"}, {5, "#common/bgold.png"}, {7, "#common/silver.png"}})
    EXPECT_EQ(GameUtil::getPriceImage(currency), icon);
  EXPECT_EQ(GameUtil::turnMoneyTypeToStr(3)->name, "绑金");
  // The two functions number the currencies differently: 5 has a picture above but no name here,
  // so a number for one cannot be handed to the other.
  EXPECT_FALSE(GameUtil::turnMoneyTypeToStr(5));
  // Reaching the first value is enough for white; one less gives red.
  EXPECT_EQ(GameUtil::getColorByCompValue(5, 5), ui::color::white);
  EXPECT_EQ(GameUtil::getColorByCompValue(5, 4), ui::color::red);
}

TEST_F(Judgements, SmeltingAndHiddenInlays) {
  const ItemVoRow staff = {.kind = 101, .category_limit = 2, .max_magic = 101};
  GoodsModel goods;
  goods.itemConfig = &staff;
  // Of the names between the bars the one this item has is taken, here magic. A tenth of 101 is
  // 10.1, which becomes 11. For hp, which the item lacks, the 1000 comes back unchanged.
  const auto share = GameUtil::getSmeltAttr(goods, "attack|magic|daoshu", 1000);
  EXPECT_EQ(share.key, "magic");
  EXPECT_EQ(share.amount, 11) << "a tenth, rounded up";
  EXPECT_EQ(GameUtil::getSmeltAttr(goods, "hp", 1000).amount, 1000);

  const p_goods hidden[] = {{.id = 7, .type = 6002}, {.id = 8, .type = 1}};
  // The stones are ids to be looked up in the list. Id 8 is of type 1 and does not count; only id
  // 7, of type 6002, does.
  goods.stones = {8};
  EXPECT_FALSE(GameUtil::isLoadedMoHe(goods, hidden));
  goods.stones = {8, 7};
  EXPECT_TRUE(GameUtil::isLoadedMoHe(goods, hidden));
}

TEST_F(Judgements, KindsOfItems) {
  const int fashion = typeWith([](auto& row) { return row.kind == 502; });
  const int potion = typeWith([](auto& row) { return row.kind == 201; });
  for (const auto& [type, is] : {std::pair{sword(1, 40), true}, {fashion, true}, {potion, false}, {1, false}})
    EXPECT_EQ(GameUtil::isEquipByTypeId(type), is) << type;
  EXPECT_TRUE(GameUtil::isExceptEquipInForge(125));
  EXPECT_FALSE(GameUtil::isExceptEquipInForge(126));
}

TEST_F(Judgements, ColoursRepeatFromTheTenthOn) {
  // Up to 9 the colour is its own index, and from 10 on 9 is taken off: 10 gives 1 and 18 gives 9.
  // For 25 that would be 16, which is held at 9.
  for (const auto& [color, index] : {std::pair{5, 5}, {9, 9}, {10, 1}, {18, 9}, {25, 9}})
    EXPECT_EQ(GameUtil::getIndexByItemColor(color), index);
}

TEST_F(Judgements, ClothesAreChosenForWhoGetsThem) {
  addHero(2, 3);
  HeroList::getInstance().hero_list[2].base.sex = 2;
  struct Case {
    const char* cell;
    int item, category;
  };
  // The number after "clothes" names the hero, so "clothes2" picks the second item for hero 2, who
  // is of class 3 and sex 2. Without a number, or with 1 while no hero has that seq, the first
  // item comes out for class 1. A plain row carries its class in front.
  for (const Case& one : {Case{"{clothes,{1021101,10211012,1}}", 1021101, 1},
                          {"{clothes2,{1021101,10211012,1}}", 10211012, 3},
                          {"{clothes1,{1021101,10211012,1}}", 1021101, 1},
                          {"{2,1110020,5}", 1110020, 2}}) {
    const auto rewards = GameUtil::parseReward(one.cell);
    ASSERT_EQ(rewards.size(), 1u) << one.cell;
    EXPECT_EQ(rewards[0].item, one.item) << one.cell;
    EXPECT_EQ(rewards[0].category, one.category) << one.cell;
  }
}

TEST_F(Judgements, WhatPacksHold) {
  const auto show = [](const std::vector<gameconfig::Reward>& items) {
    std::string text;
    for (const auto& one : items) text += fmt::format("{}x{} ", one.item, one.num);
    return text;
  };
  constexpr int pack = 2061173;
  const std::string all = show(GameUtil::getGiftItem(pack));
  EXPECT_EQ(all.substr(0, 13), "25112003x1 21");
  // An id that is no pack adds nothing, and a pack named twice is listed twice.
  EXPECT_EQ(show(GameUtil::getGiftGoodsIdByGiftId(std::array{pack, 1, pack})), all + all);
  EXPECT_EQ(show(GameUtil::getGiftItem(1)), "");
}

TEST_F(Judgements, ListsInCells) {
  using Rows = std::vector<std::vector<std::int64_t>>;
  EXPECT_EQ(GameUtil::splitConfigTable("[{22800101,20},{21000199,400000}]"),
            (Rows{{22800101, 20}, {21000199, 400000}}));
  // Three pairs come back as two rows of three, so the inner braces do not set the length of a
  // row.
  EXPECT_EQ(GameUtil::splitConfigTable("[{1,2},{3,4},{5,6}]"), (Rows{{1, 2, 3}, {4, 5, 6}}));
  EXPECT_TRUE(GameUtil::isStrNum("123"));
  // Only digits pass; an empty text and a minus sign do not.
  for (const char* text : {"", "12a", "-1"}) EXPECT_FALSE(GameUtil::isStrNum(text)) << text;

  const auto entries = FunctionUtil::changeAwardConfig("{1110040,30},{1110040,30,0}");
  ASSERT_EQ(entries.size(), 2u);
  for (int i : {0, 1}) {
    const GoodsPtr goods = FunctionUtil::createGoodsModel(entries[static_cast<std::size_t>(i)]);
    EXPECT_EQ(goods->typeid_, 1110040);
    EXPECT_EQ(goods->num, 30);
    // The second entry has a third field of 0, which makes the goods bound. Without that field
    // they are free.
    EXPECT_EQ(goods->bind, i == 1);
  }
  EXPECT_EQ(FunctionUtil::changeReward("1110040|7")->num, 7);
}

TEST_F(Judgements, LaddersAreClimbedStarByStar) {
  const auto& wings = gameconfig::wingVO;
  // Read from the table, so the test still holds when wings are added.
  const LevelStar top = {wings.highest(), wings[wings.highest()].highest()};
  // An empty step leads to the first star. After star 10 comes star 1 of the next level, and the
  // top step leads to itself.
  EXPECT_EQ(nextStep(wings, {}), (LevelStar{1, 1}));
  EXPECT_EQ(nextStep(wings, {1, 9}), (LevelStar{1, 10}));
  EXPECT_EQ(nextStep(wings, {1, 10}), (LevelStar{2, 1}));
  EXPECT_EQ(nextStep(wings, top), top);
  EXPECT_TRUE(isTopStep(wings, top));
  EXPECT_FALSE(isTopStep(wings, {}));
}

TEST_F(Judgements, TheMainScreenHearsOfChangesOnly) {
  std::vector<std::string> heard;
  auto button =
      EventType::UPDATE_MAINUI_RED_POINT.listen([&](std::string_view key) { heard.emplace_back(key); });
  auto hint = EventType::ADD_REMOVE_NOTIFY_DATA.listen(
      [&](GrowthHint told) { heard.push_back(fmt::format("{} {}", told.id, told.hasNotice)); });
  MainNotice notice({.button = "role", .hint = 15});
  // A notice starts switched off, so the first false is silent, and so is the repeated true. Each
  // real change is told twice, first to the button and then as a hint.
  for (const bool on : {false, true, true, false}) notice.set(on);
  EXPECT_THAT(heard, testing::ElementsAre("role", "15 true", "role", "15 false"));
}

}  // namespace
