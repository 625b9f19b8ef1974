// The advancement instances: a list, and for the chosen one its conditions, rewards, entry and sweep.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/instance_entry_view.h"
#include "gamecore/modules/services/systemGuide/system_guide_module.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/value_line.h"

namespace {

// row_ is the chosen instance, and the details on the right follow from it. updateContent() sets
// what depends on the choice alone, then calls showCounts() for what can change while the window
// is open, and that ends with showGuide(). Events about entries, the card or the cost therefore
// only need showCounts().
class EveryDayFBView : public InstanceEntryView {
 public:
  explicit EveryDayFBView(const OpenClose& how)
      : InstanceEntryView({.titleImg = "#everyDayFB/jinjietitle.png", .picture = ""}) {
    const ui::Form form(*this, "EveryDayFBView");
    form.add("listBg", ui::new9Spr("#everyDayFB/bg.png", {320, 550}));
    const auto list =
        form.add("list", ui::newSimpleTableview({.count = rows_.size(),
                                                 .view = {300, 532},
                                                 .cell = {300, 76},
                                                 .fill = [this](Node& cell, int i) { fill(cell, i); }}));
    level_ = addLine("进入条件：");
    costLine_ = addLine("进入消耗：");
    spare_ = addLine("剩余次数：");
    timeLimit_ = addLine("时间限制：");
    openDay_ = form.left("openDay", ui::newLabel("", {.size = 22, .color = ui::color::red}));
    buyBtn_ =
        addButton("购买卷轴", [this] { cost_.item ? cost_.offer(true) : ui::showTip("进入该副本无需卷轴"); });
    sweepBtn_ = addButton("扫荡副本", [this] { sweep(); });
    enterBtn_ = addButton("进入副本", [this] { enter(); });
    cardHint_ =
        form.add("cardHint", ui::newLabel("元宝月卡免费扫荡", {.size = 16, .color = ui::color::yellow}));

    list->setSelectItemHandler([this, list](int index) {
      // The list counts from 1, rows_ from 0. A click on the row already chosen changes nothing.
      if (rows_[index - 1] == row_) return;
      updateContent(index);
      // The highlight is drawn by fill(), which compares each row with row_, so the cells have to
      // be drawn again after the choice.
      list->flushView();
    });
    listen(EventType::UPDATE_COPY_REMAIN_NUM, [this] { showCounts(); });
    listen(EventType::ROLE_YUEKA_VIP_LEVEL_CHANGE, [this] { showCounts(); });
    DungeonController::requestInfoFBEnterNum();
    // Without rows the window stays open but empty; updateContent() would read past the end of
    // rows_.
    if (rows_.empty()) return;
    const int first = firstRow(how.index);
    updateContent(first);
    list->flushView();
    list->scrollToIndex(first);
  }

 private:
  static bool sweepsForFree() { return myRole.yueka_vip > 0; }
  static int entriesOf(const EveryDayFbVoRow& row) {
    return DungeonModel::getInstance().getFBRemainNumByMapId(row.mapId);
  }

  // A valid index from the opener wins. Otherwise the first row with entries left is taken, and
  // row 1 when there is none: with 0, 0 and 2 entries left and no valid wish, the result is 3.
  int firstRow(int wanted) const {
    if (wanted >= 1 && wanted <= std::ssize(rows_)) return wanted;
    const auto open = std::ranges::find_if(rows_, [](auto* row) { return entriesOf(*row) > 0; });
    return open == rows_.end() ? 1 : static_cast<int>(open - rows_.begin()) + 1;
  }

  void fill(Node& cell, int index) const {
    const EveryDayFbVoRow* row = rows_[index - 1];
    ui::addBackground(cell, row == row_ ? "#common/menuBtn2.png" : "#common/menuBtn1.png", 3);
    ui::addChildEx(cell, ui::newSpr(fmt::format("#everyDayFB/{}.png", row->mapId)), {0.5f, 0.5f});
  }

  void updateContent(int index) {
    row_ = rows_[index - 1];
    const auto* map = gameconfig::mapServerVO[row_->mapId];
    // A map without a row counts as open from level 0, and its time limit is shown as 0 minutes.
    neededLevel_ = map ? map->enter_min_level : 0;
    cost_ = Instances::EntryCost::ofMap(row_->mapId);
    // Replaces the watch of the previously chosen row, so that only the current cost refreshes the
    // view.
    costWatch_ = cost_.watch([this] { showCounts(); });
    buyBtn_->setGreyEffect(cost_.item == 0);
    openDay_->setString(waitsFor());
    level_->setString(fmt::format("{}级", neededLevel_));
    level_->setColor(ui::greenOrRed(myRole.level >= neededLevel_));
    // The table holds seconds, and the division drops the rest: 1800 and 1850 both show as 30
    // minutes.
    timeLimit_->setString(fmt::format("{}分钟", map ? map->countdown / 60 : 0));
    showRewards(Instances::newRewardCells(*row_));
    showCounts();
  }

  void showCounts() {
    cardHint_->setVisible(!sweepsForFree());
    // The listeners can fire with an empty list, when no row has been chosen. The hint about the
    // card does not need one and is updated before this.
    if (!row_) return;
    costLine_->setString(cost_.text());
    costLine_->setColor(ui::greenOrRed(cost_.isMet()));
    spare_->setString(entriesOf(*row_));
    spare_->setColor(ui::greenOrRed(entriesOf(*row_) > 0));
    showGuide();
  }

  void showGuide() {
    // The hint may move from one button to another, so it is taken off all three before one is
    // chosen.
    for (const auto& button : {buyBtn_, sweepBtn_, enterBtn_})
      SystemGuideModule::removeGuideOnViewChild(*button);
    // No button is pointed at while the level, the server day or the entries rule the instance
    // out.
    if (myRole.level < neededLevel_ || !waitsFor().empty() || entriesOf(*row_) <= 0) return;
    const auto pointAt = [](Node& button, const char* text) {
      SystemGuideModule::addGuideOnViewChild(
          button, {.text = text, .dir = 6, .offset = {0, 20}, .levelCheck = false});
    };
    // The scroll comes first, since the other two hints assume the cost is met. Sweeping is
    // suggested only where it is free and the level suffices; otherwise the hint goes to entering.
    if (!cost_.isMet())
      pointAt(*buyBtn_, "点击购买");
    else if (row_->sweepLevel <= myRole.level && sweepsForFree())
      pointAt(*sweepBtn_, "点击进行扫荡");
    else
      pointAt(*enterBtn_, "点击开始挑战");
  }

  /// The notice of an instance whose server day has not come; else empty.
  std::string waitsFor() const {
    const auto day = DungeonModel::checkLimitOpenDay(*row_);
    return day ? fmt::format("开服第{}天可挑战", *day) : "";
  }

  void enter() {
    if (!row_) return;
    // Only the server day is tested here. The level and the entries are not, and the window closes
    // as soon as the request is sent.
    if (!waitsFor().empty()) return ui::showTip(waitsFor());
    DungeonController::requestEnterFB(row_->mapId);
    onCloseClickedHandler();
  }

  // The tests run in order and the first that fails shows its tip, so the question about the price
  // comes up only when none of them objects.
  void sweep() {
    if (!row_) return;
    if (!waitsFor().empty()) return ui::showTip(waitsFor());
    if (entriesOf(*row_) == 0) return ui::showTip("你今天不能再进入这个地图了");
    if (row_->sweepLevel > myRole.level)
      return ui::showTip(fmt::format("{}级才可以扫荡副本", row_->sweepLevel));
    if (BagModel::getInstance().getRemainingSpace() < 2) return ui::showTip("背包格子数少于2个不能扫荡副本");

    // Keeps its own copy of the map id. The question may stay open while another row is chosen,
    // and the sweep must still go to the map it was asked for.
    const auto send = [mapId = row_->mapId] { BossController::m_copy_sweep_tos(1, mapId, 1); };
    if (sweepsForFree()) {
      send();
      return;
    }
    // During a celebration both the price and the text change: the price comes from
    // jieri_weituo_gold, and the line about the reward is added.
    const bool celebration = Instances::isCelebration();
    Markup question = fmt::format("确定花费{}元宝扫荡该副本？(优先消耗绑钻)",
                                  celebration ? row_->jieri_weituo_gold : row_->weituo_gold);
    if (celebration) question += HtmlUtil::font("（庆典活动期间，可获5倍奖励）", ui::color::red, 18);
    ui::confirm(*this, question, send);
  }

  const DungeonModel::Instances& rows_ = DungeonModel::getEveryDayFBVO();
  const EveryDayFbVoRow* row_ = nullptr;  // the chosen one
  int neededLevel_ = 0;
  Instances::EntryCost cost_;
  Subscription costWatch_;
  Ref<Label> level_, costLine_, spare_, timeLimit_, openDay_, cardHint_;
  Ref<ui::Button> buyBtn_, sweepBtn_, enterBtn_;
};

struct AdvancementWindow : Feature {
  void init() override { window<EveryDayFBView>(EventType::OPEN_CLOSE_EVERYDAY_FB_VIEW); }
};
const FeatureOf<AdvancementWindow> advancementWindow{"dungeon"};

}  // namespace
