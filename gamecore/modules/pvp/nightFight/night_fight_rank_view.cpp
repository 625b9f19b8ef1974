// The final ranking of the night battle, with what each place earns.
#include "gamecore/common/feature.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/great_war_rewards.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/pvp/nightFight/night_fight_events.h"
#include "gamecore/modules/pvp/nightFight/night_fight_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/race.h"

namespace {

// The table asks for its rows by place, and fill looks them up in list_. The two must agree, so
// reopen replaces the list before it sets the count.
class NightFightRankView : public ui::BasePanel {
 public:
  explicit NightFightRankView(const OpenClose& how) : BasePanel({.title = "夜战排行榜"}) {
    const ui::Form form(*this, "NightFightRankView");
    form.box("background", {1120, 494});
    table_ = form.add("list", ui::newColumnTable({.size = {1104, 478},
                                                  .columns = {{"排名", 80},
                                                              {"玩家名称", 260},
                                                              {"等级", 440},
                                                              {"职业", 590},
                                                              {"积分", 740},
                                                              {"排名奖励", 950}},
                                                  .fill = [this](auto& row, int place) { fill(row, place); },
                                                  .rowHeight = 58,
                                                  .selectable = true}));
    form.button("okBtn", ui::newBlueButton("确认"), [this] { onCloseClickedHandler(); });

    // The player's own line comes from the score kept in the model, not from the ranking that
    // opens the window. Without a score, plain words stand in for the numbers and no reward is
    // added.
    const auto& mine = NightFightModel::getInstance().raceScore;
    form.picture("myRankCaption", "#ranking/myRank.png");
    form.line("myRank", mine ? Text(mine->rank) : "我的排名", {.color = ui::color::green});
    form.picture("myScoreCaption", "#ranking/myScore.png");
    form.line("myScore", mine ? Text(mine->score) : "我的积分", {.color = ui::color::green});
    form.picture("myRewardCaption", "#ranking/myReward.png");
    if (mine) form.add("myReward", newRewardsOf(mine->rank), anchored(0, 0.5f));
    // The first opening fills the table in the same way as a later one. It has to come after
    // table_ is set.
    reopen(how);
  }

  void reopen(const OpenClose& how) {
    // Opened without a ranking, the window keeps the list it already has.
    if (const auto* list = how.get<std::vector<p_race_score2>>()) list_ = *list;
    table_->setCount(list_.size());
  }

 private:
  static Own<Node> newRewardsOf(int place) {
    constexpr int rowBeforeFirstPlace = 30;
    // The table's rows for this battle follow row 30: place 1 reads row 31 and place 10 reads row
    // 40. A place of 0 or less would land on rows before them, so it is turned away, and a missing
    // row gives an empty reward text.
    const auto* row = place > 0 ? gameconfig::great_war_rewards[place + rowBeforeFirstPlace] : nullptr;
    return newSmallRewardRow(goodsOf(GameUtil::parseReward(row ? row->rewards : "")), 0.6f);
  }

  void fill(ui::ColumnTable::Row& row, int place) const {
    // Places count from 1 and the list from 0. The place is the position in the list, so the list
    // has to arrive in the order of the ranks.
    const p_race_score2& entry = list_[place - 1];
    row.place(place, "#common/title_")
        .text(entry.role_name)
        .text(entry.lv)
        .text(GameConstants::categoryName(entry.category));
    // The cells are added from left to right, in the order of the columns declared in the
    // constructor.
    row.text(entry.score, ui::color::green).put(newRewardsOf(place));
  }

  std::vector<p_race_score2> list_;
  Ref<ui::ColumnTable> table_;
};

struct NightRankWindow : Feature {
  void init() override {
    window<NightFightRankView>(EventType::OPEN_CLOSE_NIGHT_FIGHT_RANK_VIEW,
                               {.sheets = {"allPlist/ranking.plist"}});
  }
};
const FeatureOf<NightRankWindow> nightRankWindow{"nightFight"};

}  // namespace
