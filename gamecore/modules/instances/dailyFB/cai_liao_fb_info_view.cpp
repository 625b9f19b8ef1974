// The material instances in a window of their own: a grid, and the details of the chosen one. Here an axe
// finishes an instance at once. Dormant.
#include "gamecore/common/feature.h"
#include "gamecore/common/price.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/dailyFB/cai_liao_fb_item.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"
#include "gamecore/util/strings.h"

namespace {

// The constructor builds the fixed parts once, and refresh() rewrites whatever depends on the
// entries left and on the items held. The view is bound to one row for its whole life;
// CaiLiaoFBWindow makes a new one when the choice changes.
class CaiLiaoFBInfoView : public ui::BaseLayer {
 public:
  explicit CaiLiaoFBInfoView(const EveryDayFbVoRow& row)
      : BaseLayer(ui::Touches::ignored, {540, 550}),
        row_(row),
        scrolls_(Instances::EntryCost::ofMap(row.mapId)),
        axes_{row.weituo_item > 0 ? axeItem : 0, row.weituo_item} {
    const auto* map = gameconfig::mapServerVO[row.mapId];
    // A map missing from the table sets no level limit, and its time limit is shown as 0 minutes.
    neededLevel_ = map ? map->enter_min_level : 0;
    const auto middle = anchored(0.5f, 0.5f);
    const ui::LineButtonOptions link = {.fontSize = 18, .color = ui::color::green};
    ui::addBackground(*this, "#common/middleBj.png");
    add(ui::newLabel(row.name, {.size = 24, .color = ui::color::orange4}), "name", middle);
    add(ui::newBiaoTiFrame("副本奖励", 520), "rewardHeading", middle);
    add(Instances::newRewardCells(row), "rewards", middle);
    add(ui::newBiaoTiFrame("副本规则", 520), "ruleHeading", middle);
    add(ui::newHtmlLabel(Markup::of(std::string(row.desc)), {.width = 490, .size = 18}), "rules",
        anchored(0, 1));
    entries_ = add(ui::newLabel(""), "entries");
    recovery_ = add(ui::newLabel("", {.size = 18, .color = ui::color::red}), "recovery");
    // The countdown is divided as whole numbers, so 1800 shows 30 minutes and 90 shows 1.
    add(ui::newLabel(fmt::format("通关时间限制：{}分钟", map ? map->countdown / 60 : 0)), "timeLimit");
    scrollLine_ = add(ui::newLabel(""), "scrolls");
    axeLine_ = add(ui::newLabel(""), "axes");
    scrollLink_ = add(make<ui::LblBtnLineView>(
                          "快速获得", [this] { scrolls_.offer(true); }, link),
                      "scrollLink");
    axeLink_ = add(make<ui::LblBtnLineView>(
                       "获得斧头", [this] { axes_.offer(true); }, link),
                   "axeLink");
    add(ui::newBlueButton("一键完成"), "quickBtn", middle)->onClick([this] { finishAtOnce(); });
    add(ui::newBlueButton("进入副本"), "enterBtn", middle)->onClick([this] { enter(); });

    // The changing labels were made empty and get their first text here. This has to follow the
    // last add, because refresh() uses all of those labels and links.
    refresh();
    // Scrolls, axes and remaining entries can change separately while the view is open, so each
    // has its own trigger for the same full refresh.
    keep(scrolls_.watch([this] { refresh(); }));
    keep(axes_.watch([this] { refresh(); }));
    listen(EventType::UPDATE_COPY_REMAIN_NUM, [this] { refresh(); });
  }

 private:
  static constexpr int axeItem = 20000790;

  template <class T>
  Ref<T> add(Own<T> node, std::string_view key, const At& place = anchored(0, 0.5f)) {
    return form_.add(key, std::move(node), place);
  }
  int entries() const { return DungeonModel::getInstance().getFBRemainNumByMapId(row_.mapId); }

  void refresh() {
    const auto show = [](Label& line, const std::string& text, bool met) {
      line.setString(text);
      line.setColor(ui::greenOrRed(met));
    };
    show(*entries_, fmt::format("剩余进入次数：{}", entries()), entries() > 0);
    show(*scrollLine_, "消耗：" + scrolls_.text(), scrolls_.isMet());
    show(*axeLine_, "一键消耗：" + axes_.text(), axes_.isMet());
    // The links for getting more appear only while the matching cost is not met.
    scrollLink_->setVisible(!scrolls_.isMet());
    axeLink_->setVisible(!axes_.isMet());
    // A countdown that has ended hides this label, so it must be shown again before a new
    // countdown starts.
    recovery_->setVisible(true);
    ui::countDownTo(*recovery_, DungeonModel::getInstance().getFBRecoverTimeByMapId(row_.mapId),
                    {.before = "(剩余恢复时间:",
                     .show = [](int seconds) { return int2time(seconds) + ")"; },
                     .done = [this] { recovery_->setVisible(false); }});
  }

  // The tests run in order and the first failure gives the only tip, so a player with too low a
  // level and no entries hears only about the level. The request is sent once all of them hold.
  // The level compared is sweepLevel, not the entry level that enter() uses.
  void finishAtOnce() const {
    if (myRole.level < row_.sweepLevel) return ui::showTip("等级不足");
    if (entries() <= 0) return ui::showTip("没有足够的副本挑战次数，请明日再来");
    if (!scrolls_.isMet()) return ui::showTip("没有足够的副本卷轴，无法完成");
    if (!axes_.isMet()) return ui::showTip("你的斧头不足，无法快速完成");
    if (!Price{.amount = row_.weituo_gold}.isPayable()) return ui::showTip("还差元宝，无法快速完成");
    if (BagModel::getInstance().getRemainingSpace() < 1) return ui::showTip("背包已满，请先清理背包");
    BossController::m_copy_sweep_tos(1, row_.mapId, 1);
  }

  // Asks for less than finishAtOnce(): no axes, ingots or bag space. The window is closed right
  // after the request, without waiting for an answer.
  void enter() const {
    if (myRole.level < neededLevel_) return ui::showTip("等级不足");
    if (entries() <= 0) return ui::showTip("没有足够的副本挑战次数，请明日再来");
    if (!scrolls_.isMet()) return ui::showTip("没有足够的副本卷轴");
    DungeonController::requestEnterFB(row_.mapId);
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CAILIAO_FB_VIEW, {.tag = OpenClose::close});
  }

  ui::Form form_{*this, "CaiLiaoFBInfoView"};
  // Held by reference, so the row must outlive this view.
  const EveryDayFbVoRow& row_;
  const Instances::EntryCost scrolls_, axes_;
  int neededLevel_;
  Ref<Label> entries_, recovery_, scrollLine_, axeLine_;
  Ref<> scrollLink_, axeLink_;
};

// Pairs the grid with the details of the chosen cell. The choice is kept in DungeonModel rather
// than here, and both the cell filler and showDetails() read it from there.
class CaiLiaoFBWindow : public ui::BasePanel {
 public:
  CaiLiaoFBWindow() : BasePanel({.title = "材料副本"}) {
    ui::addDimming(*this);
    form_.add("gridBg", ui::new9Spr("#common/middleBj.png", {566, 550}));
    // Grid cells count from 1 and rows_ from 0, so cell 1 shows rows_[0].
    const auto fill = [this](Node& cell, int i) { fillCaiLiaoFBItem(cell, *rows_[i - 1], i == chosen()); };
    const auto grid = form_.add(
        "grid",
        ui::newGridview(
            {.count = rows_.size(), .perLine = 4, .view = {544, 530}, .item = {136, 136}, .fill = fill}));
    // The new index is stored before the redraw, because the filler compares each cell with
    // chosen() to place the selection frame.
    grid->setSelectItemHandler([this, grid](int index) {
      chosen() = index;
      grid->flushView();
      showDetails();
    });
    listen(EventType::UPDATE_COPY_REMAIN_NUM, [grid] { grid->flushView(); });
    // With no rows there is nothing chosen() could point to, so the details are left out.
    if (!rows_.empty()) showDetails();
  }

 private:
  // Counted from 1, like the grid's cells. It returns a reference so that the select handler can
  // write through it to the model.
  static int& chosen() { return DungeonModel::getInstance().selectCaiLiaoIndex; }

  // Takes the old details away before a new view is added under the same key. chosen() must lie
  // between 1 and the number of rows: 3 reads rows_.at(2).
  void showDetails() {
    ui::removeSelf(details_);
    details_ = form_.add("details", make<CaiLiaoFBInfoView>(*rows_.at(chosen() - 1)));
  }

  ui::Form form_{*this, "CaiLiaoFBInfoView"};
  const DungeonModel::Instances& rows_ = DungeonModel::getCaiLiaoFBVO();
  Ref<> details_;
};

struct MaterialDetails : Feature {
  void init() override {
    // The window is tied to its event only when Dormant::awake holds as the feature starts.
    if (Dormant::awake)
      window<CaiLiaoFBWindow>(EventType::OPEN_CLOSE_CAILIAO_FB_VIEW,
                              {.sheets = {"allPlist/activityPlay.plist"}});
  }
};
const FeatureOf<MaterialDetails> materialDetails{"dailyFB"};

}  // namespace
