// The ladder's page in the arena hub, and the window with the result of a fight.
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/mirror_race_etc.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/pvp/wangZheFight/ladder_widgets.h"
#include "gamecore/modules/pvp/wangZheFight/wang_zhe_fight_events.h"
#include "gamecore/modules/pvp/wangZheFight/wang_zhe_fight_model.h"
#include "gamecore/proto/mirror_race.h"

namespace {

// Shows a player's ladder standing beside this week's ranking, and after a fight the result with
// its rewards. The page's constructor lays out the fixed parts, subscribes to the model and then
// asks the server for the state. When the model signals a change, flushView redraws the standing
// and both weeks' rankings are requested again; this week's list sets the row count of the table.
// The buttons for matching and buying check map, time and counts locally before they send a
// request. The result window draws the message it was opened with and keeps no state of its own.
class WangZheFightView : public ui::BaseLayer {
  using Model = WangZheFightModel;

 public:
  WangZheFightView() : BaseLayer(ui::Touches::swallowed, Pvp::pageSize) {
    form_.box("listBg", {540, 518});
    // The fill callback reads the model each time a row is drawn, so the row count has to match
    // the list held there. Rows count from 1: row 1 shows rank_list element 0, and at() throws for
    // a row beyond the end.
    list_ = form_.add(
        "list", ui::newColumnTable({.size = {524, 410},
                                    .columns = {{"本周排名:", 70}, {"玩家名字:", 262}, {"获胜场次:", 444}},
                                    .fill = [](auto& row, int index) {
                                      Ladder::fillRankRow(
                                          row, Model::getInstance().nowRankData->rank_list.at(index - 1));
                                    }}));
    form_.box("myBar", {524, 44}, "#wangzhefight/42.png");
    form_.link("pastRanks", "上周排名", [this] { Ladder::showPastRankView(*this); });
    form_.link("bestFive", "查看至尊前五奖励", [this] { Ladder::showZhiZunListView(*this); });

    form_.box("gradeBg", {572, 242});
    form_.line("gradeCaption", "我的段位:", {.color = ui::color::orange});
    form_.centred("helpBtn", ui::newWenHaoButton(196));
    form_.box("rewardsBg", {572, 142});
    for (int tier = 1; tier <= Model::topTier; ++tier) showTierReward(tier);
    form_.box("matchBg", {572, 122});
    form_.richLine("hours", Pvp::tinted("竞技时间:", ui::color::green) + "周一10:00——周日:22:00");
    form_.line("settlement", "(周日22:30分结算奖励)", {.size = 16, .color = ui::color::grey});
    form_.link("buy", "购买匹配次数", [this] { buy(); });
    matchBtn_ = form_.button("matchBtn", ui::newYellowButton("匹配对手"), [this] { match(); });
    if (PlayerGuideModule::getInstance().isGuideWangZheJieTi)
      ui::newGuideTip(*matchBtn_, {.touchType = GuideTouch::onTarget, .type = GuideSide::left});

    auto& ladder = Model::getInstance();
    // The listeners are in place before the request at the end of the constructor, so its reply
    // finds them. They use list_ and matchBtn_, which therefore have to exist by now.
    keep(ladder.stateChanged.listen([this] {
      flushView();
      // A fight or the end of the week has changed the lists as well.
      ProtoManager::send(m_mirror_race_rank_info_tos{Model::thisWeek});
      ProtoManager::send(m_mirror_race_rank_info_tos{Model::lastWeek});
    }));
    keep(ladder.nowRankData.watch(
        [this](const m_mirror_race_rank_info_toc& week) { list_->setCount(week.rank_list.size()); }));
    // A second reply replaces the window of the first, so two opponents are not stacked on the
    // page.
    keep(ladder.matched.listen([this](const m_mirror_race_match_toc& opponent) {
      ui::removeSelf(matchView_);
      matchView_ = Ladder::showMatchView(*this, opponent);
    }));
    ProtoManager::send(m_mirror_race_info_tos{});
  }

 private:
  // Uses the first reward of the tier and ignores the rest. A tier without rewards leaves its
  // place, "tier1" to "tier4" in the layout, empty.
  void showTierReward(int tier) {
    const auto rewards = Model::getDuanWeiRewards(tier);
    if (rewards.empty()) return;
    const int item = rewards.front().item;
    const auto cell = form_.centred(fmt::format("tier{}", tier), newRewardRow(goodsOf({rewards.front()})));
    // The name hangs 18 units under the middle of the cell's bottom edge, in the colour of the
    // item's quality.
    ui::addChildEx(
        cell, ui::newLabel(GameUtil::getItemName(item), {.size = 16, .color = GameUtil::qualityColor(item)}),
        {0.5f, 0}, {0, -18});
  }

  // Dereferences the state without a check, so it may run only once the model holds one; the
  // stateChanged listener is its one caller. What the previous call drew is held in state_ and
  // renewed first, or old texts would stay under the new ones.
  void flushView() {
    const m_mirror_race_info_toc& state = *Model::getInstance().getWangZheFightData();
    const ui::Form form = form_.renew(state_);
    form.add("grade", Ladder::newGradeDisplay(state.level, state.segment_level, state.star_level));
    form.line("gradeText", Ladder::gradeText(state.level, state.segment_level), {.color = ui::color::yellow});
    if (state.streaking) form.picture("streak", "#wangzhefight/29.png");
    // Rank 0 means that the player is not on the list and gives a red text instead of a number.
    const Markup rank = "排名:" + (state.rank == 0 ? Pvp::tinted("未上榜", ui::color::red)
                                                   : Pvp::tinted(state.rank, ui::color::green));
    const Markup wins = "获胜场次:" + Pvp::tinted(fmt::format("{}次", state.total_win),
                                                  state.total_win == 0 ? ui::color::red : ui::color::green);
    // The same two texts appear twice, in the bar under the table and beside the grade.
    for (const char* key : {"barRank", "rank"}) form.richLine(key, rank);
    for (const char* key : {"barWins", "wins"}) form.richLine(key, wins);

    // With 3 fights left and a daily setting of 5 the line ends in 3/5. It turns red at 0, when
    // the red dot on the match button goes out too.
    form.richLine("times", Pvp::tinted("剩余次数:", ui::color::green) +
                               Pvp::tinted(fmt::format("{}/{}", state.times, Model::setting("daily_times")),
                                           state.times == 0 ? ui::color::red : ui::color::green));
    matchBtn_->redPoint().show(state.times > 0);
    // Without a running recovery there is nothing to count down. This return leaves the method, so
    // anything to be drawn in both cases has to come before it.
    if (state.recover_time <= 0) return;
    const auto recovery = form.line("recovery", "", {.size = 16, .color = ui::color::red});
    // The end is a point in time: a recover_time of 1000 and an interval of 600 count down to
    // 1600. Widening to 64 bits before the addition keeps the sum from overflowing an int.
    ui::countDownTo(
        *recovery, std::int64_t{state.recover_time} + Model::setting("recover_interval"),
        {.show = [](int left) { return fmt::format("(恢复倒计时：{})", GameUtil::getFormatTimes2(left)); },
         .done = [recovery] { recovery->setVisible(false); }});
  }

  // Refuses with a tip on the ladder's own map, and silently within three seconds of the last
  // request. After a request at server time 1000, a press at 1002 does nothing and one at 1003
  // sends again.
  void match() {
    if (Model::isInMap(GameGlobal.map.mapId)) return ui::showTip("正在挑战中");
    if (GameGlobal.serverTime < nextMatchTime_) return;
    ProtoManager::send(m_mirror_race_match_tos{});
    nextMatchTime_ = GameGlobal.serverTime + 3;
  }

  // Does nothing until the state has arrived. Full attempts are tested before the purchase limit,
  // so a player with both sees the tip about full attempts. Nothing is changed locally: confirming
  // just sends the request.
  void buy() {
    const auto& state = Model::getInstance().getWangZheFightData();
    if (!state) return;
    const int mostBought = Model::setting("max_buy_times");
    if (state->times >= Model::setting("daily_times")) return ui::showTip("挑战次数已满！");
    if (state->buy_times >= mostBought) return ui::showTip("购买次数已用完！");
    ui::confirm(
        *this,
        markup("确定花费{}元宝购买一次挑战次数吗?<br/>{}",
               HtmlUtil::font(Model::setting("buy_gold"), "#e5d508", 18),
               Pvp::tinted(fmt::format("今日已购买：{}/{}", state->buy_times, mostBought), ui::color::grey)),
        [] { ProtoManager::send(m_mirror_race_buy_times_tos{}); });
  }

  ui::Form form_{*this, "WangZheFightView"};
  Ref<ui::ColumnTable> list_;
  Ref<ui::Button> matchBtn_;
  // Both are empty at first: state_ until the first flushView, matchView_ until an opponent
  // arrives.
  Ref<> state_, matchView_;
  // In server time; 0 lets the first press through.
  std::int64_t nextMatchTime_ = 0;
};

class WangZheFightResultView : public ui::BasePanel {
 public:
  // Dereferences the payload unchecked and relies on the mayOpen test at the window's
  // registration. It delegates so that the base panel can already choose background and title by
  // the result.
  explicit WangZheFightResultView(const OpenClose& how)
      : WangZheFightResultView(*how.get<m_mirror_race_result_toc>()) {}

  bool onTouchBegan(const Touch&) override { return true; }

 private:
  explicit WangZheFightResultView(const m_mirror_race_result_toc& result)
      : BasePanel({.style = ui::PanelStyle::plain,
                   .size = {569, 410},
                   .bgImg = result.win_status ? "#wangzhefight/40.png" : "#wangzhefight/41.png",
                   .title = result.win_status ? "挑战胜利" : "挑战失败"}) {
    const ui::Form form(*this, "WangZheFightResultView");
    ui::addDimming(*this);
    form.add("grade", Ladder::newGradeDisplay(result.level, result.segment_level, result.star_level));
    form.line("stars", fmt::format("{}星", result.add_star), {.size = 26, .color = ui::color::yellow});

    // Experience, one item with its count, coins.
    const auto* row = gameconfig::mirror_race_etc[result.win_status ? "win" : "fail"];
    // The setting has to hold exactly four numbers. 100, 5, 2, 300 would show 100 experience, two
    // of item 5 and 300 coins. A missing row becomes an empty text, which fails the size test, and
    // the window opens without reward cells.
    if (const auto reward = gameconfig::numbers(row ? row->value : ""); reward.size() == 4) {
      form.centred("experience", newAmountCell("#common/icon_exp.png", reward[0]));
      form.centred("item",
                   newRewardRow({goodsFrom(static_cast<int>(reward[1]), static_cast<double>(reward[2]))}));
      form.centred("coins", newAmountCell("#common/icon_jb.png", reward[3]));
    }

    // Asks to leave the instance before closing, but just while the player is still on the
    // ladder's map; elsewhere the button merely closes the window.
    const auto button = form.button("okBtn", ui::newBlueButton(), [this] {
      if (WangZheFightModel::isInMap(GameGlobal.map.mapId))
        Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_QUIT);
      onCloseClickedHandler();
    });
    // Counts from 10, and the caption stops at 1 even when the count reaches 0.
    ui::createCountDown(*button, 10,
                        {.show = [](int left) { return fmt::format("确定({})", std::max(left, 1)); }});
  }
};

struct LadderWindows : Feature {
  void init() override {
    window<WangZheFightView>(EventType::OPEN_CLOSE_WANGZHEFIGHT_PAGE,
                             {.sheets = {Ladder::sheet, "allPlist/ranking.plist"}});
    window<WangZheFightResultView>(EventType::OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW,
                                   {.sheets = {Ladder::sheet}, .mayOpen = [](const OpenClose& how) {
                                      // Opening without a result is refused here, because the
                                      // constructor could not cope with a null payload.
                                      return how.get<m_mirror_race_result_toc>() != nullptr;
                                    }});
  }
};
const FeatureOf<LadderWindows> ladderWindows{"wangZheFight"};

}  // namespace
