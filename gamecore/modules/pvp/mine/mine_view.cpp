// The window in which a miner is improved and hired, and the mine's page in the arena hub.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/guide.h"
#include "gamecore/config/tables/mirror_mining.h"
#include "gamecore/config/tables/mirror_mining_upgrade.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/pvp/mine/mine_controller.h"
#include "gamecore/modules/pvp/mine/mine_events.h"
#include "gamecore/modules/pvp/mine/mine_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/bound_gold_tip.h"
#include "gamecore/ui/empty_hint.h"
#include "gamecore/ui/setting_buttons.h"
#include "gamecore/ui/value_bar.h"

namespace {

// The constructor builds the fixed parts once; refresh rebuilds what depends on the mining record,
// at opening and again on each mineInfoChanged. The buttons change nothing in the model
// themselves: they send a request, and the window follows when the model next emits.
class MineView : public ui::BasePanel {
 public:
  MineView() : BasePanel({.title = "雇佣矿工"}) {
    form_.box("background", {1120, 560});
    form_.label("blessRule", "祝福值提升成功几率,满值必定成功,成功后祝福值清空",
                {.size = 18, .color = ui::color::grey});
    bless_ = form_.centred("bless", ui::newValueBar({.size = {620, 24}}));
    payWithItem_ = form_.add("payWithItem", make<SettingCheckBtn>("", SettingCheckBtn::Options{}));
    upgradeBtn_ = form_.button("upgradeBtn", ui::newBlueButton("提升品质"), [this] { upgrade(); });
    hireBtn_ = form_.button("hireBtn", ui::newYellowButton("雇佣矿工"), [this] { hire(); });
    keep(mine().mineInfoChanged.listen([this] { refresh(); }));
    refresh();
  }

 private:
  static MineModel& mine() { return MineModel::getInstance(); }

  void refresh() {
    const auto& state = mine().getMineInfo();
    // Nodes added through this form hang under state_ and are replaced as a whole by the next
    // refresh. Those added through form_ in the constructor stay and are updated in place.
    const ui::Form form = form_.renew(state_);
    // fillCard dereferences the record without a check, so the cards may be built only when there
    // is one.
    if (state) {
      form.add("cards", ui::newSimpleTableview(
                            {.dir = ui::Dir::HOR,
                             .count = gameconfig::mirror_mining.size(),
                             .view = {1096, 328},
                             .cell = {274, 328},
                             .fill = [this](Node& cell, int quality) { fillCard(cell, quality); }}));
    }
    // The full mark comes from the first miner's row, whatever miner the player has; without a
    // record the bar stands at 0.
    bless_->setValue(state ? state->bless : 0, MineModel::settings().need_bless);
    // Null without a record; the gold price then reads "---" and the item line shows its
    // placeholder.
    const MirrorMiningUpgradeRow* cost = mine().nextUpgrade();
    using Part = ui::MultiLabel::Part;
    form.left("cost", ui::newMultiLabel({.size = 18, .color = ui::color::yellow}, Part{"消耗："},
                                        Part{.node = ui::newSpr("#common/bgold.png")},
                                        Part{cost ? Text(cost->cost_gold) : Text("---")}));
    const auto items = form.add("itemCost", ui::newHtmlLabel(itemCost(cost)), anchored(1, 0.5f));
    // The listener is kept by the label, not by the window, because each refresh makes a new
    // label. Kept by the window, listeners would pile up and write to labels already replaced.
    if (cost)
      items->keep(
          BagModel::getInstance().getKindOfGoodsModelByTypeid(cost->cost_item_id)->changed.listen([=] {
            items->setString(itemCost(cost));
          }));
    form.label("times", "今日采矿次数：" + mine().getMineNum().text(),
               {.size = 18, .color = ui::color::green});

    // The best miner can't be improved, so from here on the hire button takes the place of the
    // upgrade button as the next step.
    const bool best = mine().isBestMiner();
    if (best) GameUtil::addLightEffToBtn(*hireBtn_);
    // Both tips go first, since refresh runs repeatedly and the tip may have to move: after the
    // upgrade to the best miner it leaves the upgrade button for the hire button.
    ui::removeGuideTip(*upgradeBtn_);
    ui::removeGuideTip(*hireBtn_);
    if (mine().needGuide())
      ui::newGuideTip(best ? *hireBtn_ : *upgradeBtn_,
                      {.touchType = best ? GuideTouch::onTarget : GuideTouch::never});
  }

  // Static and fed with the row, so that refresh and the bag listener build the same text. The
  // owned amount is read anew at each call: with a price of 5, owning 5 gives a green "5/5" and
  // owning 4 a red "4/5".
  static Markup itemCost(const MirrorMiningUpgradeRow* cost) {
    if (!cost) return Pvp::tinted("或　道具x/x", ui::color::green);
    const auto owned =
        static_cast<std::int64_t>(BagModel::getInstance().getBagGoodsNumByTypeid(cost->cost_item_id));
    return Pvp::tinted(fmt::format("或　{} ", GameUtil::getItemName(cost->cost_item_id)), ui::color::green) +
           Pvp::tinted(fmt::format("{}/{}", owned, cost->cost_item_num),
                       owned >= cost->cost_item_num ? ui::color::green : ui::color::red);
  }

  // Needs a mining record, because the card of the player's present miner is marked by comparing
  // qualities. The quality is also the table's index, counted from 1.
  void fillCard(Node& cell, int quality) const {
    const MirrorMiningRow& miner = MineModel::miner(quality);
    const ui::Form card = form_.in(cell);
    ui::addBackground(cell, "#common/middleBj.png", 4);
    if (quality == mine().getMineInfo()->miner_type) ui::addBackground(cell, "#common/goodsBjSelected.png");
    card.label("name", miner.miner_name, {.size = 22, .color = ui::goodsColor(quality + 1)});
    // Qualities 1 to 4 take pictures 8 to 11; a higher one falls back to picture 8.
    card.picture("quality", fmt::format("#mine/{}.png", quality <= 4 ? 7 + quality : 8));

    const auto yield = MineModel::yieldOf(miner);
    // The list is copied into the callback, which the table may call after fillCard has returned.
    // Indexes start at 1, so place 1 shows yield[0].
    const auto fill = [yield](Node& place, int index) {
      const MineModel::Yield& entry = yield[index - 1];
      ui::addChildEx(place, newGoodsItem(entry.item, entry.dug, {.clickEnable = true, .isShowNum = true}),
                     {0.5f, 0}, {0, 38}, anchored(0.5f, 0.5f));
      if (entry.robbable == 0)
        ui::addChildEx(place,
                       ui::newLabel("不可掠夺", {.size = 16, .color = ui::color::green, .stroke = true}),
                       {0.5f, 1}, {0, -12});
    };
    const auto items = card.add(
        "items",
        ui::newSimpleTableview(
            {.dir = ui::Dir::HOR, .count = yield.size(), .view = {240, 98}, .cell = {80, 98}, .fill = fill}));
    // The view is 240 wide and a cell 80, so three items fit, while yieldOf can return four.
    // Scrolling brings the fourth into sight.
    if (quality == 4) items->scrollToRight();
  }

  // The best miner must be ruled out first: nextUpgrade stops at the last row instead of returning
  // null, so it would still name a price.
  void upgrade() {
    if (mine().isBestMiner()) return Pvp::warn("当前已是最高品质矿工， 请前往雇佣");
    const MirrorMiningUpgradeRow* cost = mine().nextUpgrade();
    // Without a record the price is null and the tries are 0, so that case ends here with the same
    // tip. Past this line the price can be dereferenced.
    if (!cost || mine().getMineNum().left == 0) return ui::showTip("当日挖矿次数已满");
    // A ticked box pays with the item and sends at once; otherwise the gold price is put to the
    // player first.
    if (payWithItem_->state() == 1) {
      ProtoManager::send(m_mirror_mining_upgrade_tos{.is_cost_item = true});
      return;
    }
    // The price rises with each try, so the question goes with the state that it names.
    ui::createBoundGoldTip(*state_, cost->cost_gold,
                           [] { ProtoManager::send(m_mirror_mining_upgrade_tos{}); });
  }

  // A missing record counts as 0 tries left and is turned away by the first check. With tries
  // left, the best miner is hired at once, and a lesser one after a confirmation.
  void hire() {
    if (mine().getMineNum().left == 0) return Pvp::warn("今日采矿次数不足，请明天再来");
    const auto employ = [] { ProtoManager::send(m_mirror_mining_employ_tos{}); };
    if (mine().isBestMiner()) return employ();
    ui::confirm(*this, "当前不是最高品质，是否确认雇佣", employ);
  }

  ui::Form form_{*this, "MineView"};
  Ref<ui::ValueBar> bless_;
  Ref<SettingCheckBtn> payWithItem_;
  Ref<ui::Button> upgradeBtn_, hireBtn_;
  // Parent of everything that refresh rebuilds, and of the gold question, which therefore
  // disappears with the price it was asked for.
  Ref<> state_;
};

// Shows the day's tries and the robbery log, each redrawn by its own signal from the model, and
// leads into the mine.
class MineEnterView : public ui::BaseLayer {
 public:
  MineEnterView() : BaseLayer(ui::Touches::swallowed, Pvp::pageSize) {
    const ui::Form form(*this, "MineEnterView");
    form.box("pictureBg", {440, 518});
    form.picture("picture", "#jingji/16.png");
    form.box("runsBg", {300, 38}, "#jingji/17.png");
    form.box("robberiesBg", {300, 38}, "#jingji/18.png");
    runs_ = form.label("runs", "", {.color = ui::color::green});
    robberies_ = form.label("robberies", "", {.color = ui::color::green});
    form.button("enterBtn", ui::newYellowButton("进入矿洞"), [this] { enter(); });
    form.centred("helpBtn", ui::newWenHaoButton(197));
    form.box("logsBg", {672, 518}, "#jingji/21.png");
    form.centred("logsTitle", ui::newBiaoTiFrame("掠夺记录", 656));
    // The form is captured by copy, because the local one ends with the constructor while rows are
    // filled later, whenever the log is flushed.
    logs_ = form.add(
        "logs",
        ui::newSimpleTableview({.view = {656, 460}, .cell = {656, 46}, .fill = [form](Node& cell, int index) {
                                  fillLog(form.in(cell), index);
                                }}));

    keep(mine().mineInfoChanged.listen([this] { showTries(); }));
    keep(mine().mining_logs.watch([this] { showLogs(); }));
    // The page first shows what the model already holds. The log is requested last, when the
    // watcher is in place to redraw the list with the answer.
    showTries();
    showLogs();
    ProtoManager::send(m_mirror_mining_logs_tos{});
  }

 private:
  static MineModel& mine() { return MineModel::getInstance(); }

  void showTries() {
    runs_->setString("挖矿次数：" + mine().getMineNum().text());
    robberies_->setString("掠夺次数：" + mine().getGrobNum().text());
  }

  // The row count must match the log in the model, since fillLog reads its entries from there by
  // index.
  void showLogs() {
    logs_->flushView(mine().mining_logs->logs.size());
    ui::hintIfEmpty(*logs_, "暂无记录");
  }

  static void fillLog(const ui::Form& row, int index) {
    const p_mining_rob_log& log = mine().mining_logs->logs.at(index - 1);
    // Rows 1, 3, 5 and so on get a background, which makes the list striped.
    if (index % 2 == 1) ui::addBackground(row.node(), "#common/itemBG.png", 1);
    // The year is cut to two digits: 2031 appears as 31.
    const DateUtil::Date at = DateUtil::getDate(log.time);
    row.line("time",
             fmt::format("{:02}/{:02}/{:02} {:02}:{:02}:{:02}", at.year % 100, at.month, at.day, at.hour,
                         at.min, at.sec),
             {.size = 18, .color = ui::color::green});
    // Both sentences take the same three values in the same order: the other player, the miner,
    // the outcome. Type 1 means that the player robbed the other one; for any other type the
    // player was robbed. The last value is empty on success, so only a failure adds a word.
    row.line("what", fillText(log.rob_type == 1 ? "我掠夺了%s的%s%s" : "%s掠夺了我的%s%s", log.role_name,
                              MineModel::miner(log.miner_type).miner_name, log.is_succ ? "" : "失败"));
  }

  // Entry is refused when runs and robberies are both used up and no finished run waits. With 0
  // runs and 2 robberies left the player still gets in.
  void enter() {
    // A yield can be collected only in the mine, also after the day's last run.
    if (mine().getMineNum().left == 0 && mine().getGrobNum().left == 0 && !mine().is(MineModel::finished))
      return Pvp::warn("次数不足,不能进入");
    // From another map, enterMineMap is handed over as the step to take after the question about
    // leaving. In the mine there is nowhere to go, so the hub closes instead.
    if (!isMiningMap()) return Instances::askToLeave(*this, MineController::enterMineMap);
    ui::showTip("你已经在矿洞中");
    Pvp::close(EventType::OPEN_CLOSE_JING_JI_VIEW);
  }

  Ref<Label> runs_, robberies_;
  Ref<ui::TableView> logs_;
};

struct MineWindows : Feature {
  void init() override {
    // Closing this window clears guide_tag, which makes needGuide false, so a later opening shows
    // no guide tip even if the record still asks for one.
    window<MineView>(EventType::OPEN_CLOSE_MINE_VIEW,
                     {.sheets = {"allPlist/mine.plist"},
                      .onClosed = [](const OpenClose&) { MineModel::getInstance().guide_tag = false; }});
    window<MineEnterView>(EventType::OPEN_CLOSE_MINE_ENTER_PAGE, {.sheets = {"allPlist/jingji.plist"}});
  }
};
const FeatureOf<MineWindows> mineWindows{"mine/MineController"};

}  // namespace
