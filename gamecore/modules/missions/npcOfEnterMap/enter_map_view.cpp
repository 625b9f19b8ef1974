/*
 * Two windows on a common frame: one offers the floors behind an NPC, the other describes the
 * mine. The frame owns a column of lines that a window fills in its constructor and then hands to
 * a scroll view with showLines. In the NPC's window the chosen floor decides the target map, and
 * through it the price shown; the scrolls in the bag decide whether the button enters or offers to
 * buy. The mine's window is fixed text and a plain request to change the map.
 */
#include "gamecore/modules/missions/npcOfEnterMap/enter_map_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/entry_price.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/entry_checks.h"
#include "gamecore/modules/missions/npcOfEnterMap/npc_of_enter_map_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/strings.h"

namespace {

// Columns of the explanation that have a form of their own.
constexpr int conditionEntry = 1, dropsEntry = 4;

/// The value of an entry of the explanation, whose first field is its label.
std::string getRuleDesByType(int entry, const std::vector<std::string_view>& fields) {
  if (fields.size() < 2) return "";
  // The condition has three fields: label, kind and number. A kind of "2" with the number 3 gives
  // ">=3转", and another kind with 80 gives ">=80级".
  if (entry == conditionEntry && fields.size() >= 3)
    return fmt::format(">={}{}", fields[2], fields[1] == "2" ? "转" : "级");
  return std::string(fields[1]);
}

}  // namespace

// --- The frame ---

MapEntryFrame::MapEntryFrame(WindowEvent& event, const Text& title)
    : BaseLayer(ui::Touches::swallowed, {386, 575}),
      event_(event),
      unshownLines_(make<ui::LabelContentUtil>(
          ui::LabelContentUtil::Options{.size = {textWidth, 1}, .maxHeight = 5000, .gap = 5})) {
  // Taken while the frame still owns the column. Lines are added through this reference, as
  // showLines moves the ownership away.
  lines_ = refTo(*unshownLines_);
  ui::addChildEx(*this, ui::create2PanelBg(getContentSize()), {0.5f, 0.5f});
  form_.add("innerFrame", ui::new9Spr("#common/panel0_2.png", {355, 432}));
  form_.add("title", ui::newLabel(title, {.color = ui::color::white}));
  form_.add("closeBtn", ui::newSmallCloseButton())->onClick([this] {
    // Named with its class, so the call is not virtual: EnterMapView's override, which breaks off
    // the walk, does not run for this button.
    MapEntryFrame::onCloseClickedHandler();
  });
  enterBtn_ = form_.add("enterBtn", ui::newBlueButton("进 入", {.size = 18}));
  ui::closeOnTouchOutside(*this);
}

void MapEntryFrame::onCloseClickedHandler() { Dispatcher::dispatchEvent(event_, {.tag = OpenClose::close}); }

void MapEntryFrame::addText(const Markup& text, int size, float lineGap) {
  lines_->addNode(ui::newHtmlLabel(text, {.width = textWidth, .size = size, .lineGap = lineGap}));
}

void MapEntryFrame::addDivider() { lines_->addNode(ui::new9Spr("ui/filter.png", {textWidth, 4})); }

// To be called once, after the lines have been added: the column is moved into the scroll view and
// unshownLines_ is empty afterwards.
void MapEntryFrame::showLines() {
  form_.add("lines", ui::newScrollview(ui::Dir::VER, std::move(unshownLines_), {textWidth + 6, 420}))
      ->showScrollBar(true);
}

// --- An NPC's maps ---

EnterMapView::EnterMapView(const OpenClose& how)
    : MapEntryFrame(EventType::OPEN_CLOSE_ENTERMAP_VIEW, gameconfig::npcEnterMap.at(how.npcId).title),
      row_(gameconfig::npcEnterMap.at(how.npcId)),
      floors_(gameconfig::npcFloors(row_)) {
  if (how.isGuide) guidingMission_ = how.get<int>() ? *how.get<int>() : 0;

  addText(Markup::of(std::string(row_.des)));
  addDivider();
  addExplanation();
  addChoices();
  showLines();

  enterBtn_->onClick([this] { enter(); });
  // The button is highlighted if there is no floor to choose or one has been chosen, which is
  // known only after addChoices.
  if (floors_.empty() || selected_) GameUtil::addLingQuEffToBtn(*enterBtn_);
  // Free entry leaves cost_ empty, and select checks that before it shows a price.
  if (row_.cost_id == 0) return;
  cost_ = form_.centred("cost", ui::newHtmlLabel("", {.size = 16}));
  // Scrolls bought or spent while the window is open change the count and the button's caption at
  // once.
  keep(BagModel::getInstance().getKindOfGoodsModelByTypeid(row_.cost_id)->changed.listen([this] {
    showCost();
  }));
  // The selection in addChoices came before cost_ existed and could not show the price, so it is
  // done here.
  showCost();
}

void EnterMapView::onCloseClickedHandler() {
  if (guidingMission_) Dispatcher::dispatchEvent(EventType::BREAK_AUTO_FIND_WALK);
  MapEntryFrame::onCloseClickedHandler();
}

void EnterMapView::addExplanation() {
  const auto entries = gameconfig::numbers(row_.show);
  if (entries.empty()) return;
  addText(HtmlUtil::font("说明:", ui::color::orange4, 20));
  std::vector<GoodsPtr> drops;
  int number = 0;
  for (const std::int64_t shown : entries) {
    const int entry = static_cast<int>(shown);
    // The row has texts for entries 1 to 5, and another number reads as an empty text. Skipped
    // entries do not raise the counter, so the printed numbers have no gaps.
    const auto fields = gameconfig::pieces(entry >= 1 && entry <= 5 ? row_.type[entry] : "");
    if (fields.empty()) continue;
    std::string value = getRuleDesByType(entry, fields);
    if (entry == dropsEntry && value.find(',') != value.npos) {
      // A list of items is shown as icons: the line keeps its label with a blank value, and the
      // goods are collected for one reward row below the texts. A value without a comma is printed
      // as it is.
      for (const std::int64_t item : gameconfig::numbers(std::exchange(value, " ")))
        drops.push_back(goodsFrom(static_cast<int>(item), 1));
    }
    addText(fmt::format("{}.{}:", ++number, fields[0]) + HtmlUtil::font(value, ui::color::green, 18));
  }
  if (!drops.empty()) lines_->addNode(newRewardRow(drops, {.step = 82, .width = textWidth}));
}

void EnterMapView::addChoices() {
  std::optional<std::size_t> own;
  // The result points into floors_, so the distance from its start is the floor's index.
  if (const auto* suiting = gameconfig::floorFor(floors_, myRole.level, myRole.grade))
    own = static_cast<std::size_t>(suiting - floors_.data());
  const auto missions = missionFloor();
  // A mission's floor goes before the one that suits the player's level and grade.
  selected_ = missions ? missions : own;
  for (std::size_t floor = 0; floor < floors_.size(); ++floor) {
    // With a suitable floor 2 and if_only_one at 1, floors 0 to 2 can be chosen; otherwise only
    // floor 2. The mission's floor is open in both cases. Without a suitable floor the comparison
    // with the empty optional is false.
    const bool selectable =
        floor == own || floor == missions || (row_.if_only_one == 1 && own && floor < *own);
    const auto line = lines_->addNode(ui::newCustomButton({}, {}, {.box = {textWidth, 25}}));
    markers_.push_back(ui::addChildEx(line, ui::newSpr("#common/page_other2.png"), {0, 0.5f}, {14, 0}));
    const Color color = selectable ? ui::color::green : ui::color::grey4;
    ui::addChildEx(line, ui::newLabel(floors_[floor].name, {.size = 18, .color = color}), {0, 0.5f}, {32, 0},
                   anchored(0, 0.5f));
    line->enable(selectable);
    line->onClick([this, floor] { select(floor); });
  }
  // Only after the loop, since select changes markers that the loop creates.
  if (selected_) select(*selected_);
}

// Needs an earlier selection to unmark. That holds for clicks too: a line is enabled only if there
// is an own or a mission's floor, and then selected_ has been set.
void EnterMapView::select(std::size_t floor) {
  markers_[*selected_]->setImage("#common/page_other2.png");
  // Must come second: on the first call both indexes are the same floor, and the other order would
  // leave it unmarked.
  markers_[floor]->setImage("#common/page_now2.png");
  selected_ = floor;
  if (cost_) showCost();
}

double EnterMapView::scrollsOwned() const { return BagModel::getInstance().getAllGoodsBy410(row_.cost_id); }

bool EnterMapView::canEnter() const {
  // Entry is possible without enough scrolls if it costs none or if enter_map is 1, in which case
  // the price is still shown.
  return row_.cost_id == 0 || row_.enter_map == 1 || scrollsOwned() >= row_.cost_num;
}

void EnterMapView::showCost() {
  const ItemVoRow* scroll = gameconfig::itemVO[row_.cost_id];
  const Color quality = ui::goodsColor(scroll ? GameUtil::getIndexByItemColor(scroll->color) : 1);
  const Color owned = GameUtil::getColorByCompValue(row_.cost_num, scrollsOwned(), ui::color::green);
  // Depends on the selected floor's map and the player's VIP level, which is why select shows the
  // cost again. At 0 that part of the line is left out.
  const int ingots = gameconfig::entryPrice(targetMap(), myRole.super_vip_level).boundGold;
  cost_->setString("消耗" + HtmlUtil::font(GameUtil::getItemName(row_.cost_id), quality, 16) + ":" +
                   HtmlUtil::font(row_.cost_num, ui::color::green, 16) + "个(拥有" +
                   HtmlUtil::font(scrollsOwned(), owned, 16) + "个)" +
                   (ingots ? "和" + HtmlUtil::font(ingots, ui::color::green, 16) + "绑元" : Markup()));
  enterBtn_->setString(canEnter() ? "进 入" : "购买卷轴");
}

std::optional<std::size_t> EnterMapView::missionFloor() const {
  std::vector<std::int64_t> maps;
  for (const std::string_view pair : gameconfig::pieces(row_.newcomer_mapid)) {
    // The guiding mission's maps are collected before those of the boss missions in progress, so
    // they are tried first.
    const auto missionAndMap = gameconfig::numbers(pair);
    if (missionAndMap.size() == 2 && missionAndMap[0] == guidingMission_) maps.push_back(missionAndMap[1]);
  }
  for (const MissionPtr& mission : MissionModel::getInstance().getListMission())
    if (mission->row->model == MissionConstant::MODEL_MAP_BOSS &&
        mission->current_status == MissionConstant::STATUS_INDO)
      maps.push_back(mission->row->taskTarget);
  // The order of the maps outweighs that of the floors: for maps 30 and 10 and floors on 10, 20
  // and 30, the result is index 2, or index 0 if the player's level is too low for 30.
  for (const std::int64_t map : maps)
    for (std::size_t floor = 0; floor < floors_.size(); ++floor)
      if (floors_[floor].map == map && isHighEnough(floors_[floor].map)) return floor;
  return {};
}

void EnterMapView::enter() {
  // Without enough scrolls the button offers them instead, but only if the target map passes
  // mayBuyTicket.
  if (canEnter()) return enterMapIfAllowed(*this, targetMap());
  if (mayBuyTicket(targetMap())) Instances::EntryCost{row_.cost_id, row_.cost_num}.offer(true);
}

// --- The mine ---

KuangQuView::KuangQuView() : MapEntryFrame(EventType::OPEN_CLOSE_KUANGCHANG_VIEW, "东城矿场") {
  const auto font = [](const Markup& text, HtmlUtil::ColorCode color) {
    return HtmlUtil::font(text, color, 18);
  };
  addText(font("开放时间：", ui::color::grey) + font("全天", ui::color::green));
  addDivider();
  addText(HtmlUtil::font("矿场描述:", ui::color::orange4, 20));
  addText(
      font(
          "1.矿场产出各类矿石<br/>2.回收矿石可获得相应绑金<br/>3.矿石每日有回收上限<br/>矿石回收价格："_markup,
          "#bcb3a2"),
      18, 5);
  const std::tuple<const char*, HtmlUtil::ColorCode, const char*> ores[] = {
      {"铁矿石", ui::color::def, "1000绑金"},
      {"白银矿", "#0edb34", "2000绑金"},
      {"黄金矿", "#04d7ff", "4000绑金"},
      {"黑铁矿", "#d804da", "8000绑金"}};
  for (const auto& [ore, color, price] : ores)
    addText("  " + font(ore, color) + "      " + font(price, "#e0a058"));
  addDivider();
  addText(font("PS：", "#bcb3a2") + font("矿场允许PK", "#0edb34") + "<br/>"_markup +
              font("死亡有概率掉落装备", "#f3100a"),
          18, 8);
  showLines();

  enterBtn_->onClick([] {
    // Without a row for the mine there are no coordinates to arrive at, and the button does
    // nothing.
    if (const MapClientVoRow* mine = gameconfig::mapClientVO[MapId::oreCave])
      SceneModule::startChangeMap(mine->mapId, mine->liveMapX, mine->liveMapY);
  });
}
