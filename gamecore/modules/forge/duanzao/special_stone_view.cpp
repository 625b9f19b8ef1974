// The page of special stones: positions and holes on the left, the bag's stones or a shop on the right.
#include "gamecore/common/attribute_line.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/config/tables/special_stone.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/forge/duanzao/duanzao_controller.h"
#include "gamecore/modules/forge/duanzao/duanzao_pages.h"
#include "gamecore/modules/forge/duanzao/special_stone_model.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"

using namespace ForgeWidgets;

namespace {

// The choice of hero_ and position_ decides what the left half shows and which stones in the bag
// are marked. Taps on holes and stones send requests through DuanZaoController and change nothing
// here; the page is redrawn by refresh() once the model emits changed. The right half is exchanged
// by the tabs, independently of the left.
class SpecialStoneView : public DuanZaoPage {
 public:
  SpecialStoneView() : DuanZaoPage([](int hero) { return store().isNoticeByIndex(hero); }) {
    form_.add("disc", ui::newSpr("#specialStone/disc.png"));
    form_.add("attributesBg", ui::new9Spr("#common/middleBj.png", {350, 150}));
    form_.add("helpBtn", ui::newWenHaoButton(178));
    form_.add("tiersBtn", ui::newCustomButton({"#specialStone/tiers.png"}))->onClick([this] {
      showStoneLevelTiers(*this, hero_);
    });
    left_ = addChild(ui::newNode());
    right_ = addChild(ui::newNode());
    // Tabs are counted from 1, so 1 is the bag and 2 the shop.
    form_.corner("tabs", ui::newTabBar({.labels = {"符石背包", "快捷购买"}}))
        ->onButtonSelectChanged([this](int tab) { tab == 1 ? showStoneBag() : showQuickBuy(); });
    // Runs before refresh() has filled stones_. Cells drawn until then find the list empty and
    // show as blank.
    showStoneBag();
    if (const auto cover = ui::createSystemOpenLayer(*this, "fushi")) cover->setLocalZOrder(90000);

    keep(store().changed.listen([this] { refresh(); }));
    // A purchase may add stones to the bag without touching any hole, so it needs a redraw of its
    // own.
    listen(EventType::RECV_BUY_SHOP_SUCCESS_TOC_1, [this] { refresh(); });
  }

 private:
  static constexpr int anyStone = 551001, stoneShop = 3003;
  // One entry for each caption in showSettings(), in the same order; 99 belongs to the caption for
  // all levels. Change both together.
  static constexpr std::array composeLimits = {2, 3, 4, 5, 6, 99};
  static SpecialStoneModel& store() { return SpecialStoneModel::getInstance(); }

  // Another character starts at the first position again. This happens without asking whether it
  // is open, so position_ can be a closed one, and the handlers below have to check.
  void showHero() override {
    position_ = SpecialStoneModel::positions.front();
    refresh();
  }

  // Rebuilds the left half completely, so nothing in it may be kept across a call. It has to run
  // after every change of position_ or hero_, since the tiles, holes and marks all depend on them.
  void refresh() {
    left_->removeAllChildren();
    int place = 0;
    for (const int position : SpecialStoneModel::positions) addTile(position, ++place);
    for (int hole = 1; hole <= SpecialStoneModel::holeCount; ++hole) addHole(hole);
    addAttributes();
    // Must be renewed before the grid is flushed, because fillStone() reads this list by index.
    stones_ = store().getStoneTableGoods();
    if (grid_) grid_->flushView();
  }

  // --- The left half ---

  void addTile(int position, int place) {
    const bool isOpen = store().isOpenByPos(position);
    const auto tile = form_.in(left_).add(
        fmt::format("tile{}", place),
        ui::newCustomButton({isOpen ? "#specialStone/13_6.png" : "#specialStone/13_5.png"}));
    // Set for closed tiles too: the tap is what tells the player the missing conditions.
    tile->onClick([this, position] { choosePosition(position); });
    const auto add = [&](const std::string& picture, Vec2 where) {
      return ui::addChildEx(tile, ui::newSpr(picture), where);
    };
    add(fmt::format("#specialStone/{}.png", position), {0.5f, 0.58f})->setGreyed(!isOpen);
    if (!isOpen) return;
    // The map also contains open holes without a stone, so its size would be too high. With stones
    // in 1 and 3 and an empty hole 2, the count is 2 and the picture percent_2; no picture is
    // added for 0.
    const auto count = std::ranges::count_if(store().getStoneDataByPos(position, hero_),
                                             [](const auto& hole) { return hole.second != nullptr; });
    if (count > 0) add(fmt::format("#specialStone/percent_{}.png", count), {0.5f, 0.24f});
    if (position == position_) add("#specialStone/13_8.png", {0.5f, 0.5f});
    if (store().canImprove(hero_, position)) add("#common/dpsup.png", {0.85f, 0.85f});
  }

  void addHole(int hole) {
    const auto socket =
        form_.in(left_).add(fmt::format("hole{}", hole), ui::newCustomButton({"#specialStone/hole.png"}));
    socket->onClick([this, hole] { touchHole(hole); });
    const auto& holes = store().getStoneDataByPos(position_, hero_);
    // Three states come from one lookup: a missing number is a closed hole with a lock, null an
    // open empty one, and anything else a stone. The contains() test has to precede at(), which
    // throws for a missing number.
    const bool isOpen = holes.contains(hole);
    const ItemVoRow* stone = isOpen ? holes.at(hole) : nullptr;
    ui::addChildEx(socket,
                   ui::newSpr(stone    ? GoodsModel::getImgPathByTypeid(stone->typeid_)
                              : isOpen ? "#specialStone/13_2.png"
                                       : "#common/lock4.png"),
                   {0.5f, 0.5f});
    if (stone && store().isExistBetterThanNowStone(*stone))
      ui::addChildEx(socket, ui::newSpr("#specialStone/12_1.png"), {0.85f, 0.2f})->setFlippedY(true);
    // Every open empty hole gets the effect, as a missing sort from the bag would fit any of them.
    if (isOpen && !stone && store().isExistCanLoadStone(hero_, position_))
      AnimationManager::showEffect("fushijia", "fushijia", *socket, ui::pointIn(*socket, {0.5f, 0.5f}));
  }

  void addAttributes() {
    // Counts the lines shown, not the entries passed, so skipped sums leave no gaps.
    int shown = 0;
    for (const auto& one : store().getShuXingList(hero_)) {
      // A range is dropped only if both ends are zero or less: 0-12 still appears.
      if (one.value <= 0 && one.upTo.value_or(0) <= 0) continue;
      const std::string value = one.upTo        ? fmt::format("{}-{}", one.value, *one.upTo)
                                : one.isPercent ? shareText(one.value)
                                                : std::to_string(one.value);
      // Two columns 170 apart, rows 27 apart. The fourth line has shown at 3 and lands at (170,
      // -27); the third lands at (0, -27).
      const Vec2 offset = {static_cast<float>(shown % 2 * 170), static_cast<float>(shown / 2 * -27)};
      ui::addChild(left_,
                   ui::newHtmlLabel(HtmlUtil::font(fmt::format("{}：", one.label), "#bcb3a2", 16) + value,
                                    {.size = 16, .color = ui::color::white}),
                   at(form_["attributes"] + offset).anchor(0, 0.5f));
      ++shown;
    }
  }

  // A closed position is never selected by a tap. The player is offered the way to the tower and
  // told which conditions are missing, while the selection stays as it was.
  void choosePosition(int position) {
    if (position == position_) return;
    if (store().isOpenByPos(position)) {
      position_ = position;
      return refresh();
    }
    ui::confirm(*this, "是否前往三界塔副本?", [] {
      PanelManager::clearView();  // the role window too may lie over the way
      GameUtil::findNpcAndOpen(SanjieTowerModel::npcId);
    });
    ui::showTip(store().getWarnStr(position));
  }

  // The order of the tests matters: first the position, then whether the hole is open, and only
  // then its content, since at() needs the number to be present.
  void touchHole(int hole) {
    if (!store().isOpenByPos(position_)) return ui::showTip("该部位未开启");
    const auto& holes = store().getStoneDataByPos(position_, hero_);
    if (!holes.contains(hole)) return offerOpening(hole);
    if (const ItemVoRow* stone = holes.at(hole)) {
      // Position, character and hole are copied when the tip opens, so the button removes the
      // stone that was shown even if the selection has changed since.
      const auto remove = [position = position_, hero = hero_, hole] {
        DuanZaoController::m_special_stone_unload_tos(position, hero, hole);
      };
      ui::showGoodsTip(*this, goodsFrom(stone->typeid_, 1), {.btns = {{"拆 下", remove}, {"取 消", [] {}}}});
    } else if (const GoodsPtr best = store().getBestStoneBySubtype(hero_, position_)) {
      DuanZaoController::m_special_stone_load_tos(position_, best->id, hero_, hole);
    } else {
      showWaysTo(anyStone);
      ui::showTip("无可装备的符石");
    }
  }

  void offerOpening(int hole) {
    // Reached only for an open position, which is known to have a row, so at() finds it.
    const std::string_view cell = gameconfig::specialStone.at(position_).kong[hole];
    if (cell == "99") return ui::showTip("该孔位暂时不可开启");
    // The first number selects the currency and the second is the price: 2 and 50 ask for 50 元宝. A
    // cell with fewer than two numbers offers nothing.
    const auto cost = gameconfig::numbers(cell);  // currency, amount
    if (cost.size() < 2) return;
    const char* currency = cost[0] == 1 ? "金币" : cost[0] == 2 ? "元宝" : "";
    ui::confirm(*this,
                "是否消耗"_markup + HtmlUtil::font(cost[1], "#e5d508", 18) + currency + "尝试开启孔位?",
                [position = position_, hero = hero_, hole] {
                  DuanZaoController::m_special_stone_open_tos(position, hole, hero);
                });
  }

  // --- The right half ---

  void showStoneBag() {
    // Builds a new grid each time the tab is opened. The number of cells is fixed, so 75 cells at
    // 5 a line give 15 lines however few stones there are.
    right_->removeAllChildren();
    grid_ = form_.in(right_).add(
        "grid", ui::newGridview({.count = SpecialStoneModel::gridSize,
                                 .perLine = 5,
                                 .view = {500, 400},
                                 .item = {100, 90},
                                 .fill = [this](Node& place, int index) { fillStone(place, index); }}));
    form_.in(right_).add("composeBtn", ui::newRed2Button("一键合成"))->onClick([this] { compose(); });
    form_.in(right_).add("settingsBtn", ui::newCustomButton({"#specialStone/n0_5.png"}))->onClick([this] {
      showSettings();
    });
  }

  void fillStone(Node& place, int index) {
    // The grid counts from 1 and the list from 0. With 12 stones, cell 12 shows stones_[11], and
    // cell 13 gets a blank model and takes no clicks.
    const bool filled = index <= std::ssize(stones_);
    const GoodsPtr stone =
        filled ? stones_[static_cast<std::size_t>(index) - 1] : std::make_shared<GoodsModel>();
    // The button keeps a copy of the goods, so it does not depend on stones_, which a refresh may
    // replace while the tip is open.
    const auto offer = [this](const GoodsPtr& shown) {
      ui::showGoodsTip(*this, shown,
                       {.btns = {{"镶 嵌", [this, copy = *shown] { setStone(copy); }}, {"取 消", [] {}}}});
    };
    const auto cell = ui::addChildEx(
        place, newGoodsItem(stone, {.clickEnable = filled, .isShowNum = filled, .clickCallback = offer}),
        {0.5f, 0.5f}, {}, byMiddle);
    // Judged for the selected position and character, which is why choosing another position has
    // to flush the grid as well.
    if (filled && store().compareLoadStoneBetBag(*stone->itemConfig, hero_, position_)) cell->addUpEff();
  }

  // Uses the position selected at the time of the tap. A stone whose sort is already set is sent
  // with that stone's hole and so aims at replacing it, even if other holes are empty.
  void setStone(const GoodsModel& stone) {
    if (!store().isOpenByPos(position_)) return ui::showTip(store().getWarnStr(position_));
    const int hole = store().getCanEquipKongWeiIndex(hero_, position_, *stone.itemConfig);
    if (hole == 0) return ui::showTip("无孔位镶嵌");
    DuanZaoController::m_special_stone_load_tos(position_, stone.id, hero_, hole);
  }

  void compose() {
    // Only the limit is sent, not the stones. Asking the model first spares a request that has
    // nothing to combine.
    if (store().isStoneComposeEnough(composeLimit_))
      return DuanZaoController::m_special_stone_compose_tos(composeLimit_);
    showWaysTo(anyStone);
    ui::showTip("材料不足");
  }

  void showSettings() {
    const auto popup = ui::createBlockView(*this, {260, 370});
    form_.in(popup).add("settingsTitle", ui::newLabel("合成设置", {.size = 22, .color = ui::color::yellow}),
                        byMiddle);
    // The choices count from 1: the initial limit of 5 is at index 3, so the fourth caption is
    // selected. composeLimit_ must always be one of composeLimits, or no caption would match.
    const auto selected = std::ranges::find(composeLimits, composeLimit_) - composeLimits.begin() + 1;
    form_.in(popup)
        .add("settingsChoices",
             make<ui::ChoiceGroup>(ui::ChoiceGroup::Options{
                 .captions = {"  2级以下", "  3级以下", "  4级以下", "  5级以下", "  6级以下", "  全部等级"},
                 .selected = static_cast<int>(selected),
                 .dir = ui::Dir::VER,
                 .gap = 14}),
             byMiddle)
        ->onButtonSelectChanged(
            [this](int index) { composeLimit_ = composeLimits[static_cast<std::size_t>(index) - 1]; });
  }

  void showQuickBuy() {
    right_->removeAllChildren();
    const auto offers = gameconfig::shopIds[stoneShop];
    // The list is captured by value, since cells can be filled long after this function has
    // returned. Indexes start at 1 here too.
    const auto fill = [this, offers](Node& cell, int index) {
      fillOffer(cell, *offers[static_cast<std::size_t>(index) - 1]);
    };
    form_.in(right_).add("offers",
                         ui::newSimpleTableview(
                             {.count = offers.size(), .view = {520, 476}, .cell = {520, 100}, .fill = fill}));
  }

  void fillOffer(Node& cell, const Shop2Row& offer) {
    ui::addBackground(cell, "#common/itemBG.png", 3);
    form_.in(cell).add("offerIcon", OfferWidgets::newCell(offer.typeId, 0, offer.isBind), byMiddle);
    form_.in(cell).add("offerName", newItemLabel(offer.typeId), byLeft);
    form_.in(cell).add("offerPrice", ui::newMoneyLabel(OfferWidgets::moneyOf(offer.currency), offer.price));
    // The handler keeps a reference to the row, so the row must outlive the cell. It belongs to
    // the configuration table, not to the captured list of pointers.
    form_.in(cell).add("offerBtn", ui::newBlueButton("购 买"))->onClick([&offer] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW, {.data = GoodsOffer{.data = offer}});
    });
  }

  ui::Form form_{*this, "SpecialStoneView"};
  int position_ = SpecialStoneModel::positions.front(), composeLimit_ = 5;
  // The stones as of the last refresh, at most gridSize of them; the cells of the grid are indexes
  // into it.
  std::vector<GoodsPtr> stones_;
  Ref<> left_, right_;
  Ref<ui::GridView> grid_;
};

}  // namespace

// The class is local to this file, so the page is created through this function, and the caller
// owns the result.
Own<Node> newSpecialStoneView() { return make<SpecialStoneView>(); }
