/*
 * Draws the ladder's grades, ranking rows and popups from the model's data and the reply that
 * names an opponent. showMatchView puts a MatchAnimation into a popup, and from there timers drive
 * it: portraits roll until the opponent is revealed, then a countdown runs. The two ranking popups
 * take a list from the model, answer an empty one with a tip, and otherwise fill a table through
 * fillRankRow. Tiers and grades count from 1 throughout.
 */
#include "gamecore/modules/pvp/wangZheFight/ladder_widgets.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "gamecore/common/formats.h"
#include "gamecore/common/portraits.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/mirror_race_level.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/pvp/wangZheFight/wang_zhe_fight_model.h"
#include "gamecore/stores/my_role.h"

namespace {

// Runs in two stages on timers of its own. rollIn repeats until reveal sets revealed_, after which
// the opponent stays in the frame and title_ counts down.
class MatchAnimation : public Node {
 public:
  MatchAnimation(Size size, const m_mirror_race_match_toc& opponent) : Node(size), opponent_(opponent) {
    title_ = form_.label("title", "", {.size = 21, .color = ui::color::red});
    status_ = form_.label("status", "匹配中.", {.color = ui::color::green});
    form_.picture("versus", "#wangzhefight/vs.png");
    form_.box("myFrame", frame);
    form_.centred("myPortrait", newLargePortrait(DataGlobal.myCategory, DataGlobal.mySex));
    form_.label("myName", myRole.role_name, {.color = ui::color::yellow});
    // The player's own state may not have arrived yet, in which case the grade is left out.
    if (const auto& mine = WangZheFightModel::getInstance().getWangZheFightData())
      form_.label("myGrade", Ladder::gradeText(mine->level, mine->segment_level));
    form_.box("reel", frame);
    auto reel = ui::newScrollview(ui::Dir::VER, ui::newNode(frame), frame);
    reel_ = form_.add("reel", std::move(reel), anchored(0, 0))->content();

    // Called once directly so that the frame isn't empty for the half second before the timer
    // first fires.
    rollIn();
    every(0.5f, [this] { rollIn(); });
    after(static_cast<float>(WangZheFightModel::setting("pipei_time")), [this] { reveal(); });
  }

 private:
  static constexpr Size frame{130, 162};

  static Own<Sprite> newLargePortrait(int category, int sex) {
    auto portrait = ui::newPortrait(category, sex);
    portrait->setScale(1.5f);
    return portrait;
  }

  void rollIn() {
    // The half-second timer goes on running after the reveal. Without this check it would send
    // more portraits across the opponent's and write the status text again.
    if (revealed_) return;
    static std::minstd_rand dice;
    // The remainders 0 to 2 and 0 to 1 are moved up by one, giving categories 1 to 3 and sexes 1
    // to 2. The draw is for show and has no bearing on who the opponent is.
    const int category = 1 + dice() % 3, sex = 1 + dice() % 2;
    const auto portrait = ui::addChild(reel_, newLargePortrait(category, sex), at(frame.width / 2, -60));
    // Each portrait climbs from 60 below the frame to 60 above it, from -60 to 222, in one second.
    // As a new one starts every half second, about two are under way at a time. It removes itself
    // at the top, or the reel would keep filling up.
    portrait->runAction(action::sequence(action::moveTo(1, {frame.width / 2, frame.height + 60}),
                                         action::call([portrait] { ui::removeSelf(portrait); })));
    constexpr const char* dots[] = {"...", "", ".."};
    status_->setString(std::string("匹配中.") + dots[++rolled_ % 3]);
  }

  void reveal() {
    // Set before the reel is cleared, so that no later rollIn adds to it. The clearing also takes
    // the portraits that are still on their way.
    revealed_ = true;
    reel_->removeAllChildren();
    ui::addChildEx(reel_, newLargePortrait(opponent_.category, opponent_.sex), {0.5f, 0.5f});
    form_.label("otherName", opponent_.role_name, {.color = ui::color::yellow});
    form_.label("otherGrade", Ladder::gradeText(opponent_.level, opponent_.segment_level));
    status_->setString("");
    // The count shows 1 as its lowest number, so a remaining time of 0 still reads 1 and not 0.
    ui::createCountDown(*title_, WangZheFightModel::setting("start_countdown"),
                        {.before = "进入倒计时：", .show = [](int left) { return std::max(left, 1); }});
  }

  m_mirror_race_match_toc opponent_;
  ui::Form form_{*this, "WangZheMatchView"};
  Ref<Label> title_, status_;
  Ref<> reel_;
  int rolled_ = 0;
  bool revealed_ = false;
};

}  // namespace

namespace Ladder {

std::string gradeText(int tier, int grade) {
  constexpr std::array tiers = {"青铜", "白银", "黄金", "至尊"};
  // Tier 1 is the first name, so tier 3 reads index 2. A tier outside 1 to 4 makes at() throw; the
  // controller's withKnownGrade brings the levels of its replies into range before they get this
  // far.
  return fmt::format("{}{}段", tiers.at(tier - 1), GameUtil::numToChinese(grade));
}

Own<Node> newGradeDisplay(int tier, int grade, int stars) {
  auto display = ui::newNode();
  ui::addChild(*display, ui::newSpr(fmt::format("#wangzhefight/head_{}.png", tier)));
  ui::addChild(*display, ui::newLabelAtlas(grade, "number/wangZheLevelNum.png", {23, 32}),
               at(0, -46).anchor(0.5f, 0.5f));
  const auto* row = gameconfig::mirror_race_level[tier];
  constexpr float radius = 84, radiansApart = 0.42f;
  constexpr int fullCircle = 14;
  // At 0.42 radians apart, 14 places take 5.88 of the 6.28 in a full circle. A fifteenth would
  // need 6.3 and crowd the first, hence the limit. A tier without a row gets no stars.
  const int places = row ? std::min(row->max_star, fullCircle) : 0;
  for (int place = 1; place <= places; ++place) {
    // The angle is measured from the top, positive to the right, and the arc is centred there.
    // With 5 places the middle one is 3, so they stand at -0.84, -0.42, 0, 0.42 and 0.84. With 4
    // the middle is 2.5, and the inner two stand at -0.21 and 0.21.
    const float angle = (place - (places + 1) / 2.f) * radiansApart;
    // The first places get the lit stars and the rest grey ones. Each tier above the first lowers
    // the arc by 2.5, which makes 7.5 for tier 4.
    ui::addChild(*display, ui::newSpr(place <= stars ? "#common/star.png" : "#common/star_grey.png"),
                 at(radius * std::sin(angle), radius * std::cos(angle) - 2.5f * (tier - 1)));
  }
  return display;
}

void fillRankRow(ui::ColumnTable::Row& row, const p_mirror_race_rank& entry) {
  row.color = Pvp::colorOfRank(entry.rank);
  row.place(entry.rank).text(entry.role_name).text(fmt::format("{}次", entry.total_win));
}

Ref<> showMatchView(Node& page, const m_mirror_race_match_toc& opponent) {
  constexpr Size size{598, 400};
  const auto popup = ui::createBlockView(page, size, {.closesOutside = false});
  ui::addChild(popup, make<MatchAnimation>(size, opponent));
  // The page goes when the fight begins, and this with it. One that never begins must not keep the screen.
  const int wait = WangZheFightModel::setting("pipei_time") + WangZheFightModel::setting("start_countdown");
  // With settings of 3 and 5 seconds, the popup would close itself after 13.
  popup->after(static_cast<float>(wait + 5), [popup] { popup->onCloseClickedHandler(); });
  return popup;
}

void showPastRankView(Node& page) {
  // A copy, which the fill function below copies again. The table may ask for rows after this
  // function has returned, and a new reply may have replaced the model's list by then.
  const auto list = WangZheFightModel::getInstance().pastRankData;
  if (list.empty()) return ui::showTip("暂无数据");
  const ui::Form form(*Pvp::showPopup(page, {598, 598}, "上周排名"), "WangZheRankPopup");
  form.add("pastList",
           ui::newColumnTable({.size = {558, 472},
                               .columns = {{"上周排名", 80}, {"玩家名字", 279}, {"获胜场次", 470}},
                               .fill = [list](auto& row, int index) { fillRankRow(row, list[index - 1]); }}))
      ->setCount(list.size());
  // The player is looked up by role id. If he isn't in the list, mine is the end iterator and must
  // not be read, so both lines below ask listed first and show him as unranked with 0 wins.
  const auto mine = std::ranges::find(list, myRole.role_id, &p_mirror_race_rank::role_id);
  const bool listed = mine != list.end();
  form.box("myBar", {558, 44}, "#wangzhefight/42.png");
  form.richLine("myRank", "排名:" + (listed ? Pvp::tinted(mine->rank, ui::color::green)
                                            : Pvp::tinted("未排名", ui::color::red)));
  form.richLine("myWins", "获胜场次:" + Pvp::tinted(fmt::format("{}次", listed ? mine->total_win : 0),
                                                    ui::color::green));
}

void showZhiZunListView(Node& page) {
  const auto list = WangZheFightModel::getInstance().getZhiZunList();
  if (list.empty()) return ui::showTip("暂无至尊段位玩家");
  const auto fill = [list](ui::ColumnTable::Row& row, int index) {
    fillRankRow(row, list[index - 1]);
    // The reward goes by the entry's own rank, not by its row. The cell has room for the first
    // item alone, and a rank without rewards leaves it empty.
    const auto rewards = WangZheFightModel::getZhiZunDuanWeiRewards(list[index - 1].rank);
    if (!rewards.empty()) row.put(newSmallRewardRow(goodsOf({rewards.front()}), 0.6f));
  };
  const ui::Form form(*Pvp::showPopup(page, {598, 400}, {}, "#wangzhefight/43.png"), "WangZheRankPopup");
  form.add("bestList", ui::newColumnTable({.size = {558, 304},
                                           .columns = {{"", 60}, {"", 200}, {"", 350}, {"", 480}},
                                           .fill = fill,
                                           .rowHeight = 60}))
      ->setCount(list.size());
}

}  // namespace Ladder
