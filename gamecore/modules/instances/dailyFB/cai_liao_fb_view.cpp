// The page of the material instances: the player enters one, or finishes it at once for the doubled reward.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/guide.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/dailyFB/cai_liao_fb_item.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_view.h"
#include "gamecore/modules/instances/dailyFB/daily_page.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/stores/my_role.h"

namespace {

// row_ is the centre of this page. select() changes it together with the cost, price and rewards
// that belong to it, and refresh() redraws everything from that state. The buttons then act on the
// same row, so row_, cost_ and price_ must always be changed together.
class CaiLiaoFBView : public DailyPage {
 public:
  CaiLiaoFBView() : DailyPage("cailiaofuben", "进入消耗:", "副本奖励:") {
    // The cells draw their icons from the activityPlay images, so the sheet is loaded before the
    // list is made and kept with the page.
    keep(ui::addPlist("allPlist/activityPlay.plist"));
    add(ui::newWenHaoButton(), "helpBtn")->onClick([] { ui::showRuleDesc(200); });
    // Leaves row_ null and no list or buttons built. The methods below dereference row_, so
    // nothing that calls them may be connected before this point.
    if (rows_.empty()) return;

    // Starts on the first instance that can be entered now, or on the first row if there is none.
    const auto open = std::ranges::find_if(rows_, canEnter);
    row_ = open == rows_.end() ? rows_.front() : *open;
    const auto fill = [this](Node& cell, int i) {
      fillCaiLiaoFBItem(cell, *rows_[i - 1], rows_[i - 1] == row_);
    };
    list_ = add(ui::newSimpleTableview({.dir = ui::Dir::HOR,
                                        .count = rows_.size(),
                                        .view = {518, 128},
                                        .cell = {cellWidth, 128},
                                        .fill = fill}),
                "list", At());
    leftArrow_ = add(ui::newCustomButton({"#common/arrow_left.png"}), "leftArrow");
    rightArrow_ = add(ui::newCustomButton({"#common/arrow_right.png"}), "rightArrow");
    getLink_ = add(make<ui::LblBtnLineView>(
                       "快速获得", [this] { cost_.offer(true); },
                       ui::LineButtonOptions{.fontSize = 18, .color = ui::color::green}),
                   "getLink");
    quickBtn_ = add(ui::newBlueButton("一键双倍"), "leftBtn");
    enterBtn_ = add(ui::newBlueButton("进入副本"), "rightBtn");
    priceLabel_ = addPrice("leftPrice");
    // Shares the key, and so the place, of the price label. refresh() shows exactly one of the
    // two.
    privilegeHint_ = add(ui::newLabel("(至尊特权)", {.size = 18, .color = ui::color::red}), "leftPrice");
    // Brings the preselected cell to the front: the fifth row is at index 4, so the offset is 4 *
    // 129 = 516.
    if (open != rows_.end()) list_->scrollTo(cellWidth * static_cast<float>(open - rows_.begin()));
    // Comes after every widget has been made, because select() ends in a refresh that touches them
    // all.
    select(*row_);

    list_->setSelectItemHandler([this](int index) {
      // Cell indexes count from 1. Choosing the current row again is ignored, which spares
      // rebuilding its rewards and its watch.
      if (rows_[index - 1] != row_) select(*rows_[index - 1]);
    });
    list_->setMoveCallBack([this] { showArrows(); });
    leftArrow_->onClick([this] { scrollBy(-1); });
    rightArrow_->onClick([this] { scrollBy(1); });
    enterBtn_->onClick([this] { enter(); });
    quickBtn_->onClick([this] { finishAtOnce(); });
    followPrivileges([this] { refresh(); });
    listen(EventType::UPDATE_COPY_REMAIN_NUM, [this] { refresh(); });
    listen(EventType::SUCCESS_SWEEP_REWARD, [this] { refresh(); });
  }

 private:
  // Four cells take 4 * 129 = 516 of the view's 518, which is why cellsInView is 4. Change the two
  // constants and the view's width together.
  static constexpr float cellWidth = 129;
  static constexpr int cellsInView = 4;

  static bool canEnter(const EveryDayFbVoRow* row) {
    return DungeonModel::getInstance().isCaiLiaoMapCanEnter(row->mapId);
  }
  int entries() const { return DungeonModel::getInstance().getFBRemainNumByMapId(row_->mapId); }
  // Only a row whose weituo_item is exactly 1 needs the privilege, and a tequan_vip above 0 grants
  // it.
  bool lacksPrivilege() const { return row_->weituo_item == 1 && myRole.tequan_vip <= 0; }

  void select(const EveryDayFbVoRow& row) {
    row_ = &row;
    cost_ = Instances::EntryCost::ofMap(row.mapId);
    // Replaces the watch on the former row's cost, so the page follows the items of the row now
    // chosen.
    costWatch_ = cost_.watch([this] { refresh(); });
    price_ = Price::of(row.muti_gold);
    showRewards(Instances::newRewardCells(row));
    // Needs row_, cost_ and price_ to be those of the new row already.
    refresh();

    const PlayerGuideModule& guide = PlayerGuideModule::getInstance();
    // The guide names one map. The tip points at the enter button only while that row is chosen
    // and is taken away when the player moves to another.
    if (guide.isGuideCaiLiaoFB && guide.guideNeedValue == row.mapId)
      ui::newGuideTip(*enterBtn_, {.touchType = GuideTouch::onTarget, .type = GuideSide::right});
    else
      ui::removeGuideTip(*enterBtn_);
  }

  void refresh() {
    // Redraws the cells too, since their red points and the selection frame depend on the same
    // state.
    list_->flushView();
    showArrows();
    // An entry cost without an item is shown as none, in green; otherwise the line gives the
    // item's name with the held and needed counts.
    showGoal(cost_.item ? Markup(GameUtil::getItemName(cost_.item)) + progressText(cost_.held(), cost_.num)
                        : HtmlUtil::font("无", "#0edb34", 18));
    getLink_->setVisible(!cost_.isMet());
    showRemaining(entries(), row_->freeNum, DungeonModel::getInstance().getFBRecoverTimeByMapId(row_->mapId),
                  "(恢复倒计时: ");
    showPrice(*priceLabel_, price_);
    priceLabel_->setVisible(!lacksPrivilege());
    privilegeHint_->setVisible(lacksPrivilege());

    // The highlight may move from one button to the other between refreshes, so both are cleared
    // first. An instance that can be entered then lights the double button if the privilege is
    // there and the price is covered, or else the enter button.
    GameUtil::removeLingQuEffToBtn(*enterBtn_);
    GameUtil::removeLingQuEffToBtn(*quickBtn_);
    if (canEnter(row_))
      GameUtil::addLingQuEffToBtn(!lacksPrivilege() && price_.isCovered() ? *quickBtn_ : *enterBtn_);
  }

  /// Counted from 0.
  int firstInView() const {
    // Rounds to the nearest cell and keeps the result in range. With 7 rows the last possible
    // first cell is 3, and an offset of 300 gives 300 / 129 = 2.3, so 2. With fewer than four rows
    // the answer is 0.
    const int last = std::max(0, list_->count() - cellsInView);
    return std::clamp(static_cast<int>(std::lround(list_->offset() / cellWidth)), 0, last);
  }

  // Counts from the rounded cell, so the target is a whole number of cells: from cell 2, one step
  // right aims at 3 * 129 = 387.
  void scrollBy(int cells) { list_->glideTo(cellWidth * static_cast<float>(firstInView() + cells)); }

  // An arrow gets a red point when a row out of sight on its side can be entered. With 7 rows and
  // cell 2 first in view, the left arrow stands for rows 0 and 1 and the right one for row 6. The
  // min keeps the end inside a short list.
  void showArrows() {
    const auto first = rows_.begin() + firstInView();
    const auto end = rows_.begin() + std::min(firstInView() + cellsInView, list_->count());
    leftArrow_->redPoint().show(std::any_of(rows_.begin(), first, canEnter));
    rightArrow_->redPoint().show(std::any_of(end, rows_.end(), canEnter));
  }

  // Shared by both buttons. It shows one tip at most, and missing entries are reported before a
  // missing item.
  bool checkEntry() const {
    if (entries() <= 0)
      ui::showTip("副本次数不足！");
    else if (!cost_.isMet())
      ui::showTip("没有足够的副本卷轴!");
    return entries() > 0 && cost_.isMet();
  }

  // Only entering asks checkPlace about the NPC; finishAtOnce() does without it. The panel closes
  // as soon as the request is sent.
  void enter() const {
    if (!EnterMapController::isOpenDaysEnoughEnterMap(row_->mapId)) return;
    if (!checkPlace(DailyFBModel::materialNpc) || !checkEntry()) return;
    DungeonController::requestEnterFB(row_->mapId);
    closePanel();
  }

  void finishAtOnce() {
    if (!EnterMapController::isOpenDaysEnoughEnterMap(row_->mapId) || !checkEntry()) return;
    // checkPrivilege is asked only when this row needs the privilege and the player lacks it.
    if (lacksPrivilege() && !checkPrivilege(1)) return;
    // The price comes last, so ingots are offered only once nothing else stands in the way.
    if (!price_.isPayable()) return offerIngots();
    // The panel stays open here, and SUCCESS_SWEEP_REWARD refreshes it.
    BossController::m_copy_sweep_tos(2, row_->mapId, 2);
  }

  const DungeonModel::Instances& rows_ = DungeonModel::getCaiLiaoFBVO();
  const EveryDayFbVoRow* row_ = nullptr;  // the chosen one
  Instances::EntryCost cost_;
  Price price_;
  Subscription costWatch_;
  Ref<ui::TableView> list_;
  Ref<ui::Button> leftArrow_, rightArrow_, enterBtn_, quickBtn_;
  Ref<ui::MultiLabel> priceLabel_;
  Ref<> getLink_, privilegeHint_;
};

}  // namespace

Own<Node> newCaiLiaoFBView() { return make<CaiLiaoFBView>(); }
