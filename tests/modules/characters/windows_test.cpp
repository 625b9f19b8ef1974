/*
 * Opens the character windows in a running world and checks what they show, what they ask the
 * server and how they close. Data reaches them in two ways: through the stores and mainRole, which
 * the tests set directly, and through replies passed to say(), as for another player, a
 * leaderboard, a death or a summary. Time moves only by pass(), so countdowns and delayed
 * refreshes are checked at chosen moments. Tables of cases run in one world, so each round has to
 * clear what it left on screen, in the bag or among the sent messages.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/characters/otherRoleInfo/other_role_info_events.h"
#include "gamecore/modules/characters/ranking/ranking_events.h"
#include "gamecore/modules/characters/ranking/ranking_model.h"
#include "gamecore/modules/characters/role/role_controller.h"
#include "gamecore/modules/characters/role/role_equip_item.h"
#include "gamecore/modules/collections/chuanshi/heirloom_suits.h"
#include "gamecore/modules/collections/college/college_model.h"
#include "gamecore/modules/growth/guanWei/guan_wei.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/proto/battle_summary_info.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"
#include "tests/modules/characters/characters_fixture.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

using namespace EventType;
using testing::ElementsAre;

namespace {

// The bag is emptied because the plus signs depend on its contents: goods from the login could
// light them unasked.
struct CharacterWindows : InWorld {
  CharacterWindows() : InWorld({.veteran = true}) {
    silence();
    BagModel::getInstance().removeAllGoods();
  }

  // A reply about player 77 with one character of category 2. Its hero_seq stays 0, which marks
  // the main character.
  static m_role2_getroleattr_toc someone(std::string name, std::vector<p_goods> equips = {}) {
    return {.role_id = 77,
            .info_list = {{.role_attr = {.level = 50, .category = 2, .sex = 1, .role_name = std::move(name)},
                           .equips = std::move(equips)}}};
  }
  // Puts each piece into the same cell, 100, so callers remove one before they add the next.
  static void intoBag(int id, int typeId) {
    BagModel::getInstance().addGoods({.id = id, .typeid_ = typeId, .bagid = 1, .position = 100, .num = 1},
                                     {.isFill = true});
  }
};

// --- The own role window ---

TEST_F(CharacterWindows, PlusButtonsFollowTheBag) {
  RoleModel::getInstance().unloadEquip(103);
  openRoleWindow(*this);
  EXPECT_FALSE(sees(byPicture("#common/8_10.png")));
  intoBag(1, 1031001);
  pass(0.1);
  EXPECT_TRUE(sees(byPicture("#common/8_10.png")));
  EXPECT_FALSE(sees("一键穿戴"));
  BagModel::getInstance().removeGoods(1);
  pass(0.1);
  EXPECT_FALSE(sees(byPicture("#common/8_10.png")));
}

TEST_F(CharacterWindows, MythAndPurgatorySlotsOfferOnlyWhatSuitsTheGrade) {
  // Piece 31010001 is withheld at grade 3 and offered at 8. In slot 2101 the grade works
  // differently: 1011501 is withheld even at 8, while 1011509 is offered at 0.
  const struct {
    int grade, slot, typeId;
    bool offered;
  } cases[] = {{3, 3101, 31010001, false},
               {8, 3101, 31010001, true},
               {8, 2101, 1011501, false},
               {0, 2101, 1011509, true}};
  for (const auto& [grade, slot, typeId, offered] : cases) {
    mainRole.grade = static_cast<std::uint8_t>(grade);
    intoBag(1, typeId);
    EXPECT_EQ(newRoleEquipItem(ShownCharacter(), slot)->hasAddIcon(), offered)
        << typeId << " at grade " << grade;
    BagModel::getInstance().removeGoods(1);
  }
}

TEST_F(CharacterWindows, OnlyAnActiveFurnaceSlotShowsItsStep) {
  // Slot 602 has a level and a star but no status, so its model must stay empty, with id 0. Slot
  // 601 has status 1 and can be pressed.
  const p_school_info slots[] = {{.type = 601, .level = 3, .star = 7, .status = 1},
                                 {.type = 602, .level = 1, .star = 1}};
  CollegeModel::getInstance().setCollegeInfoList(slots);
  EXPECT_EQ(ShownCharacter().getModel(602)->id, 0);
  openRoleWindow(*this);
  press(byKey("equip601"));
  // The way to the upgrade leads out of the role window, which must be closed afterwards.
  press("升 级");
  EXPECT_FALSE(RoleController::isRoleViewExist());
}

TEST_F(CharacterWindows, SharesAreShownAsPerCentAndKeepTheirTab) {
  openRoleWindow(*this);
  EXPECT_TRUE(RoleController::isRoleViewExist());
  press("其他属性");
  // Shares arrive in hundredths of a per cent: 1234 becomes 12.34% and 1500 becomes 15%, without
  // trailing zeros. Both are on the second tab, so seeing them after the flush also proves that
  // the window did not go back to its first tab.
  say(m_role2_fight_reload_toc{.type = 1,
                               .role_fight = {.hp = 1, .max_hp = 1, .crit = 1234, .pk_amplify = 1500}});
  Dispatcher::dispatchEvent(FLUSH_ROLE_ATTR_VIEW, 1);
  EXPECT_TRUE(sees("12.34%") && sees("15%"));
}

TEST_F(CharacterWindows, AHerosRevivalIsCountedDown) {
  openRoleWindow(*this, 2);
  EXPECT_FALSE(sees("复活倒计时"));
  RoleModel::getInstance(2).updateHeroCD(2);
  // The text outlasts its two seconds a little: it is still there after 2.1 s and gone after 3.1
  // s.
  pass(2.1);
  EXPECT_TRUE(sees("复活倒计时"));
  pass(1);
  EXPECT_FALSE(sees("复活倒计时"));
}

TEST_F(CharacterWindows, TheTipsKnowTheEndsOfRankAndGrade) {
  const struct {
    int level, star, grade;
    const char *button, *says;
  } cases[] = {{0, 0, 0, "buffBtn2", "(无)"},
               {0, 0, 0, "buffBtn2", "(未激活)"},
               {15, 10, 0, "buffBtn2", "(已满级)"},
               {0, 0, 0, "buffBtn3", "下一级等级:1级"},
               {0, 0, 12, "buffBtn3", "12级(已满级)"}};
  openRoleWindow(*this);
  for (const auto& [level, star, grade, button, says] : cases) {
    mainRole.guanwei_level = static_cast<std::uint8_t>(level);
    mainRole.guanwei_star = static_cast<std::uint8_t>(star);
    mainRole.grade = static_cast<std::uint8_t>(grade);
    press(byKey(button));
    EXPECT_TRUE(sees(says)) << says;
    // A touch outside closes the tip. It has to be gone before the next round, whose tip may
    // belong to the same button.
    touch({640, 660});
    EXPECT_FALSE(sees(says));
  }
}

TEST_F(CharacterWindows, TheMenuNeverLeavesThePlayerWithoutAWindow) {
  mainRole.level = 1;
  mainRole.grade = 0;
  openRoleWindow(*this);
  press("装 扮");
  EXPECT_TRUE(sees("80级开启"));
  press("炼狱");
  // A count of exactly one rules out both a screen left without the window and a second copy of
  // it.
  EXPECT_EQ(count("异火"), 1);
}

// --- Another player ---

TEST_F(CharacterWindows, ASecondLookupReplacesTheFirstAndLeavesTheOwnWindow) {
  openRoleWindow(*this);
  say(someone("甲"));
  press("神装");
  say(someone("乙"));
  EXPECT_FALSE(sees("甲"));
  EXPECT_TRUE(sees("乙"));
  press("装 扮");
  EXPECT_TRUE(sees("玩家未开启时装"));
  // Closing the lookup uncovers the player's own window, which must have stayed open beneath both
  // replies.
  press(byPicture("#common/close1.png"));
  EXPECT_FALSE(sees("乙"));
  EXPECT_TRUE(sees("称 号"));
}

TEST_F(CharacterWindows, TheTabOfAMissingHeroIsRefused) {
  m_role2_getroleattr_toc reply = someone("甲");
  // The hero is placed before the main character, so the window must choose whom to show first by
  // hero_seq and not by position. No character of category 1 exists, which is why its tab is
  // refused and the first name stays.
  reply.info_list.insert(reply.info_list.begin(),
                         {.hero_seq = 2, .wing_level = 999, .role_attr = {.category = 3, .role_name = "丙"}});
  say(reply);
  press("侠客");
  EXPECT_TRUE(sees("该玩家未开启此角色") && sees("甲"));
  press("魔剑士");
  EXPECT_TRUE(sees("丙"));
  press("光翼");
  press("魔剑士");
  // Even a wing level as high as 999 must lead to a picture and a stage.
  EXPECT_TRUE(sees(byPicture("#guangyi/21.png")) && sees(byPicture("#common/stage.png")));
}

TEST_F(CharacterWindows, OnePageIsOpenAtATimeAndLeavesTheLookupAsItCame) {
  p_goods bound = wornPiece(1012501, 2101);
  bound.bind = true;
  const OtherAttr player = OtherPlayer::from(someone("甲", {bound}));
  for (const auto page :
       {OtherRoleInfoConstant::MOUNT, OtherRoleInfoConstant::SHEN_ZHUANG, OtherRoleInfoConstant::ROLE}) {
    Dispatcher::dispatchEvent(OPEN_CLOSE_OTHER_ROLE_VIEW, {.data = OtherRoleRequest{page, player}});
    // The first two pages show this heading once and the role page not at all. A page left open
    // behind the next would raise the count.
    EXPECT_EQ(count("主要属性"), page == OtherRoleInfoConstant::ROLE ? 0 : 1);
  }
  // The pages share the lookup's data, so a page that cleared the mark for its own display would
  // be noticed here.
  EXPECT_TRUE(player->mainCharacter().equips[0].bind);
}

TEST_F(CharacterWindows, HeirloomSuitsCountTheBetterOfAPairAndNameHighGrades) {
  const auto suit = [](int number, std::vector<p_goods> equips) {
    const auto info =
        Heirlooms::getTaoInfo(number, ShownCharacter(1, OtherPlayer::from(someone("甲", std::move(equips)))));
    return fmt::format("{} {} {}/{}", info.taolevel, info.taoname, info.curnum, info.totalnum);
  };
  const int first = Heirlooms::getFirstTypeid(2, 1101), levelSeven = 1230007;
  ASSERT_EQ(GoodsModel(levelSeven).itemConfig->level, 7);
  // One piece of two leaves the level at 0, yet the name already speaks of the first grade. With
  // both pieces at level 7 the suit has level 7 and the name follows.
  EXPECT_EQ(suit(1, {wornPiece(first, 1101)}), "0 一阶☆神兵神甲 1/2");
  EXPECT_EQ(suit(1, {wornPiece(levelSeven, 1101), wornPiece(levelSeven, 1102)}), "7 七阶☆神兵神甲 2/2");
  EXPECT_EQ(suit(2, {wornPiece(first, 1108)}), "0 一阶☆饰品之魂 1/6");
}

TEST_F(CharacterWindows, PurgatorySkillsNeedAllTenSlots) {
  std::vector<p_goods> equips;
  for (std::int16_t slot = 3101; slot <= 3110; ++slot) equips.push_back(wornPiece(31010004, slot));
  for (const int active : {2, 0}) {
    say(someone("甲", equips));
    press("炼狱");
    EXPECT_EQ(count("(已激活)"), active);
    // Takes off the piece in slot 3110, so the second round has nine pieces and no active skill.
    equips.pop_back();
  }
}

// --- Leaderboards ---

TEST_F(CharacterWindows, GroupsAndClassTabsAskForTheirBoards) {
  open(OPEN_CLOSE_RANKING_VIEW);
  // Opening the window asks for board 100. A class tab adds its number to the group's base, so the
  // mage tab gives 102. The second press on the same group asks for nothing, and a new group
  // starts at its base again: 200, then 203 for a class, then back to 100.
  for (const char* choice : {"幻术师榜", "光翼", "光翼", "战力", "魔剑士榜", "等级"})
    press(choice, beside(byKey("leftBg")));
  std::vector<int> keys;
  for (const auto& ask : sent<m_ranking_list_tos>()) keys.push_back(ask.rank_key);
  EXPECT_THAT(keys, ElementsAre(100, 102, 301, 200, 203, 100));
  EXPECT_EQ(RankingModel::getRankingNameById(201), "战力侠客榜");
}

TEST_F(CharacterWindows, OnlyTheChosenBoardFillsTheWindow) {
  open(OPEN_CLOSE_RANKING_VIEW);
  press("官位");
  // A row holds name, class, star and rank level, so "3" and "7" lead to the step {7, 3}. The row
  // with the unknown class "9" is left out whole, and values that are missing are shown as 无.
  say(m_ranking_list_toc{
      .rank_key = 305,
      .self_ranking = 51,
      .ranking_list = {
          {4, 77, {"甲", "2", "3", "7"}}, {5, 78, {"乙", "9"}}, {6, myRole.role_id, {"我", "1"}}}});
  // Board 310 is not the chosen one: neither its row nor its ranking of 1 may replace what is
  // shown.
  say(m_ranking_list_toc{.rank_key = 310, .self_ranking = 1, .ranking_list = {{1, 79, {"丙"}}}});
  EXPECT_THAT(texts(byKey("list")),
              ElementsAre("4", "甲", "幻术师", "3", GuanWeiSteps::getConfigById({7, 3})->name, "6", "我",
                          "侠客", "无", "无"));
  EXPECT_TRUE(sees("你的排名在50名之外"));
  press("我");
  EXPECT_FALSE(sees("查看信息"));
  press("甲");
  press("查看信息");
  EXPECT_EQ(sent<m_role2_getroleattr_tos>().at(0).role_id, 77);
}

// --- Death and summaries ---

TEST_F(CharacterWindows, TheWaysOfRevivalDecideDialogAndCountdown) {
  // The ways decide two things separately. {1, 6} opens the dialog but sends nothing when time
  // runs out, {1, 2} does both, and {5} sends the request without a dialog.
  const struct {
    std::vector<std::uint8_t> ways;
    bool dialog;
    std::size_t requests;
  } cases[] = {{{7, 1}, false, 0}, {{}, false, 0}, {{1, 6}, true, 0}, {{1, 2}, true, 1}, {{5}, false, 1}};
  for (const auto& [ways, dialog, requests] : cases) {
    SCOPED_TRACE(testing::PrintToString(ways));
    // Requests are counted for each case, so those of the round before must go first.
    forgetSent();
    // The killer's name contains markup, which has to appear letter by letter and not be
    // interpreted.
    say(m_role2_dead_toc{.killer_type = 1, .killer = "<b>甲</b>", .relive_types = ways});
    EXPECT_TRUE(ElementsManager::getMyPlayer().isDead);
    pass(20.5);
    EXPECT_TRUE(sent<m_role2_relive_tos>().empty());
    pass(2);
    EXPECT_EQ(sent<m_role2_relive_tos>().size(), requests);
    EXPECT_EQ(sees("你被玩家<b>甲</b>杀害了"), dialog);  // also after the countdown, until the answer
    say(m_role2_relive_toc{.return_self = true,
                           .map_role = {.role_id = myRole.role_id, .hp = 10, .max_hp = 10}});
    EXPECT_FALSE(sees("杀害了") || ElementsManager::getMyPlayer().isDead);
  }
}

TEST_F(CharacterWindows, TheWarningOfARedNameBeginsAbove190) {
  // The silent value comes first, since a warning raised by 191 might still be on screen when 190
  // is checked.
  for (const int points : {190, 191}) {
    say(myChange(49, points));
    say(m_role2_kill_toc{});
    pass(1.5);
    EXPECT_EQ(sees("PK值即将达到200"), points == 191);
  }
}

TEST_F(CharacterWindows, ALongRowOfRewardsInASummaryIsScrolledByTouch) {
  m_battle_summary_info_toc summary;
  // The amounts run from 41 to 48. The last starts beyond the visible row, and dragging 300 to the
  // left from the fourth brings it in.
  for (int i = 1; i <= 8; ++i) summary.reward_list.push_back({24000101, 40 + i});
  say(summary);
  EXPECT_FALSE(sees("48"));
  const Vec2 row = find("44")->convertToWorldSpace({});
  player::drags(row, row - Vec2{300, 0});
  pass(1);
  EXPECT_TRUE(sees("48"));
}

TEST_F(CharacterWindows, OnlyTheButtonOfASummaryLeavesAnInstance) {
  int quits = 0;
  const auto quit = REQUEST_COMMON_FB_QUIT.listen([&] { ++quits; });
  // Only the entry named "exp" is shown; one with an unknown name is left out.
  const m_battle_summary_info_toc summary = {.countdown = 3, .extra = {{5000, "exp"}, {7777, "luck"}}};
  say(summary);
  EXPECT_TRUE(sees("5000") && !sees("7777"));
  press("确定(3)");
  GameGlobal.map.mapId = 710001;
  say(summary);
  // The countdown of 3 runs out and closes the summary, but that alone must not quit the instance.
  pass(3.1);
  EXPECT_FALSE(sees("确定"));
  EXPECT_EQ(quits, 0);
  say(summary);
  press("确定");
  EXPECT_EQ(quits, 1);

  // The summary arrives on one map and is answered on another. It remembers where it came up, so
  // its button no longer quits.
  GameGlobal.map.mapId = 100001;
  say(summary);
  GameGlobal.map.mapId = 710001;
  press("确定");
  EXPECT_EQ(quits, 1) << "it is about another map";
}

}  // namespace
