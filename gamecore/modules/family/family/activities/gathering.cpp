// Gathering chests: the panel on the map, the ranking at the end, and the banner of a kill.
#include "gamecore/common/portraits.h"
#include "gamecore/common/travel.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/family/family/activities/activity_views.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/proto/race.h"
#include "gamecore/stores/my_role.h"

namespace {

// Draws the chest-gathering activity: a map panel with the players' ranking and the own score, a
// dialog that ranks the families at the end, and a short banner for a kill. The panel is fed from
// outside through updateRankListInfor and updateMyInfor, while the dialog and the banner are built
// from a server message by the free functions at the bottom. Tables ask for rows by an index that
// starts at 1 and read a stored vector, so the vector has to be in place before the table gets its
// count.
const std::vector<ui::ColumnTable::Column>& gatheringColumns() {
  static const std::vector<ui::ColumnTable::Column> columns = {
      {"排名", 23}, {"玩家名", 102}, {"积分", 187}, {"击杀", 239}};
  return columns;
}

// The answer comes from the role's buffs, not from the bag, and is worked out anew on each call,
// so the leaving question and the hand-in button both see the current state.
bool carriesFamilyChest() {
  return !MainUIModel::getInstance().getActorBuffsByType(MainUIModel::carriedChestBuffType).empty();
}

class FamilyColectRewardView : public FamilyUi::Dialog {
 public:
  explicit FamilyColectRewardView(std::vector<p_fml_collect2> ranks)
      : Dialog("FamilyColectRewardView", "帮会采集", {800, 530}), ranks_(std::move(ranks)) {
    keep(ui::addPlist("allPlist/ranking.plist"));
    // Rows are picked by position, so the order must be settled before the table is filled.
    // Families with an equal rank keep the order in which they came.
    std::ranges::stable_sort(ranks_, {}, &p_fml_collect2::rank);
    form_
        .add("table",
             ui::newColumnTable({.size = {755, 448},
                                 .columns = {{"排名", 47.5f},
                                             {"帮会名称", 195},
                                             {"总积分", 360},
                                             {"最佳表现", 525},
                                             {"贡献积分", 690}},
                                 .fill = [this](auto& row, int index) { fill(row, ranks_[index - 1]); },
                                 .rowHeight = 58,
                                 .skin = ui::ColumnTable::faint}))
        ->setCount(ranks_.size());
  }

 private:
  static void fill(ui::ColumnTable::Row& row, const p_fml_collect2& family) {
    constexpr Color medalColors[] = {ui::color::orange, ui::color::purple, ui::color::blue};
    // Guards the array access below: rank 2 takes medalColors[1], purple, while 0 or 4 would fall
    // outside the array and gets white instead.
    const bool hasMedal = family.rank >= 1 && family.rank <= 3;
    row.color = hasMedal ? medalColors[family.rank - 1] : ui::color::white;
    row.place(family.rank)
        .text(family.family_name)
        .text(family.score)
        .text(family.role_name)
        .text(family.role_score);
  }

  std::vector<p_fml_collect2> ranks_;
};

class PkNoticePanel : public ui::BaseLayer {
 public:
  explicit PkNoticePanel(const m_race_kill_notify_toc& kill) : BaseLayer(ui::Touches::ignored, {420, 84}) {
    keep(ui::addPlist("allPlist/nightFight.plist"));
    keep(ui::addPlist("allPlist/familyActivily.plist"));
    // The picture depends only on the killer's side: a kill by the player's own family gets one
    // background, any other kill the second.
    ui::addBackground(*this,
                      kill.killer_side == myRole.family_id ? "#familyActivily/killOwn.png"
                                                           : "#familyActivily/killOther.png",
                      -12);
    ui::Form form(*this, "PkNoticePanel");
    form.add("killer", ui::newPortrait(kill.killer_category, kill.killer_sex, 3))->setScale(0.8f);
    form.add("victim", ui::newPortrait(kill.killed_category, kill.killed_sex, 3))->setScale(0.8f);
    form.label("name", kill.killer_name, {.size = 16, .color = ui::color::white});
    form.picture("line", "#common/titleLine.png");
    form.picture("kind", fmt::format("#nightFight/killtype_{}.png", kill.type));
    // Moves right by the same distance that showPkNoticePanel shifts the start to the left: -55 +
    // 55 = 0, so the banner comes to rest on the centre line.
    runAction(action::moveBy(0.1f, {slide, 0}));
    // The banner removes itself, so whoever showed it needn't close it.
    after(5, [this] { removeFromParent(); });
  }

  static constexpr float slide = 55;
};

}  // namespace

FamilyColectView::FamilyColectView() : MapPanel("FamilyColectView", "帮会采集", {278, 262}, 163) {
  // Row 1 reads ranks_[0]. The lambda looks at the member, not at a copy, so a new ranking is
  // picked up without rebuilding the table.
  const auto fill = [this](ui::ColumnTable::Row& row, int index) {
    const p_fml_collect& player = ranks_[index - 1];
    row.text(player.rank).text(player.role_name).text(player.score).text(player.total_kill_times);
  };
  table_ = form_.add("table", ui::newColumnTable({.size = {262, 104},
                                                  .columns = gatheringColumns(),
                                                  .fill = fill,
                                                  .rowHeight = 25,
                                                  .headHeight = 27,
                                                  .fontSize = 16,
                                                  .skin = ui::ColumnTable::faint}));
  own_ = form_.add("own", ui::newNode({262, 25}));
  // Draws the own row from a default score, so that it isn't blank until the first update. own_
  // must exist by now.
  updateMyInfor({});
  followMapTime("time", "活动倒计时：");
  form_.button("quitBtn", ui::newBlueButtonSmall("退 出"),
               [this] { Instances::askToLeave(*this, ActivityController::m_activity_quit_tos); });
  // The listener writes into the event's Loss by reference and leaves the question untouched when
  // no chest is carried.
  listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) {
    if (carriesFamilyChest()) loss.question = "您的背包中有宝箱未提交，退出地图系统回收后无法获得奖励";
  });
  form_.button("handInBtn", ui::newRedSmallButton("提交宝箱"), [] {
    constexpr int chestCollector = 500001001;
    if (!carriesFamilyChest()) return ui::showTip(FamilyUi::red("请先去采集宝箱"));
    GameUtil::findNpcAndOpen(chestCollector, {}, true);
  });
}

void FamilyColectView::updateMyInfor(const p_fml_collect& score) {
  // The row is built from scratch each time; without this the new texts would lie on top of the
  // old ones.
  own_->removeAllChildren();
  ui::ColumnTable::Row row(*own_, gatheringColumns(), 16);
  row.color = ui::color::green;
  // A rank of 0 or less means no place in the ranking and shows as a dash.
  row.text(score.rank > 0 ? Text(score.rank) : Text("-"));
  row.text(myRole.role_name).text(score.score).text(score.total_kill_times);
}

void FamilyColectView::updateRankListInfor(std::vector<p_fml_collect> ranks) {
  // Replace the data first: the count set next must match the vector that the row callback
  // indexes.
  ranks_ = std::move(ranks);
  table_->setCount(ranks_.size());
}

// Only builds the dialog and hands it to the caller, who has to show it. The ranks are copied, so
// the message needn't outlive the call.
Own<StackView> newFamilyCollectRewardView(const m_family_collect_end_toc& end) {
  return make<FamilyColectRewardView>(end.family_ranks);
}

// Unlike the function above, this one also pushes the view and returns just a reference to it.
Ref<StackView> showPkNoticePanel(const m_race_kill_notify_toc& kill) {
  return PanelManager::pushView(
      make<PkNoticePanel>(kill),
      {.position = ui::pointIn(*LayerManager::windowLayer, {0.5f, 1}, {-PkNoticePanel::slide, -220})});
}
