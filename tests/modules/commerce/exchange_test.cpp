/*
 * Feeds the exchange shop with score and deal messages and checks what the model answers, what the
 * window shows and which requests go out. The first two tests read the model and the
 * announcements. The last two silence the practice server, open a page and answer in its place, so
 * that what is seen comes from the given messages alone.
 */
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/proto/role_score.h"
#include "tests/support/game_test.h"

namespace {

struct Scores : InWorld {
  Scores() : InWorld({.level = 80, .category = 2}) {}
  ExchangeShopModel& model = ExchangeShopModel::getInstance();
};

TEST_F(Scores, ChangesAddUpAndGainsAreAnnounced) {
  say(m_role_score_list_toc{{{2, 100}}});
  say(m_role_score_change_toc{.type = 2, .score = -30});
  say(m_role_score_change_toc{.type = 29, .score = 5});
  // 100 from the list less 30 is 70, while type 29, missing from the list, starts at 0 and reaches
  // 5.
  EXPECT_EQ(model.getScoreByType(2), 70);
  EXPECT_EQ(model.getScoreByType(29), 5);
  EXPECT_FALSE(sees("获得"));

  const std::pair<std::uint8_t, const char*> gains[] = {
      {2, "获得50宝藏积分"}, {13, "获得50点风雷诀经验"}, {5, "声望50"}};
  for (const auto& [type, text] : gains) {
    say(m_role_score_change_toc{.type = type, .score = 50});
    EXPECT_TRUE(sees(text)) << text;
  }
}

TEST_F(Scores, AnOfferNeedsScoreEquipmentAndACountLeft) {
  EXPECT_FALSE(model.isExitCanDuiHuanCaioLiao());
  say(m_role_score_list_toc{{{2, 600}}});
  EXPECT_TRUE(model.isEquipCanExchange(29301));
  EXPECT_TRUE(model.isExitCanDuiHuanCaioLiao());
  // The score of 600 still suffices, but 0 deals left rules the offer out.
  say(m_exchange_npc_info_toc{.deal_list = {{29301, 0}}});
  EXPECT_FALSE(model.isEquipCanExchange(29301));

  const auto weapon = model.isEquipCanExchange(1011014);
  EXPECT_TRUE(weapon.score);
  EXPECT_FALSE(weapon.equipment);
  EXPECT_TRUE(model.getCategoryData("6_1").empty());  // below their grade
}

TEST_F(Scores, TheGemTabShowsTheAnswerToItsQueryAndSearchesLiterally) {
  silence();
  open(EventType::OPEN_CLOSE_EXCHANGE_VIEW, {.index = 2});
  EXPECT_EQ(sent<m_role_score_query_tos>().back().type, 27);
  say(m_role_score_query_toc{.type = 27, .score = 4321});
  EXPECT_TRUE(sees("4321"));

  type(byKey("searchBox"), " (小) ");
  press("搜 索");
  // The spaces around the text are ignored and its brackets are plain characters, so exactly one
  // offer remains.
  EXPECT_EQ(count("兑 换"), 1);
  press("兑 换");
  press(byPicture("#common/add.png"));
  EXPECT_TRUE(sees("200积分"));
  press(byKey("exchangeBtn"));
  EXPECT_EQ(sent<m_exchange_npc_deal_tos>().at(0).deal_amount, 2);
}

TEST_F(Scores, AWarMeritRewardIsClaimedOnceAndMovesToTheEnd) {
  silence();
  say(m_role_score_list_toc{{{3, 100}}});
  open(EventType::OPEN_CLOSE_EXCHANGE_VIEW, {.index = 3});
  EXPECT_TRUE(model.hasZhangongReward());
  press("领 取", beside("100战功奖励"));
  EXPECT_EQ(sent<m_exchange_npc_deal_tos>().at(0).deal_id, 29201);
  say(m_exchange_4v4_log_update_toc{29201});
  EXPECT_FALSE(model.hasZhangongReward());
  EXPECT_FALSE(sees("100战功奖励"));
  // The claimed row has left the visible part of the list for its end.
  scrollTo("已领取");

  press("获得战功");
  EXPECT_TRUE(sees("跨服战场暂未开放"));
  EXPECT_TRUE(sees("已领取"));
}

}  // namespace
