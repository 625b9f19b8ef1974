/*
 * Lets the player choose a game server from groups of a hundred, from those used recently or from
 * a recommended one. updateView() stores the list and rebuilds the parts from it; picking a group
 * rebuilds only the grid. The servers are drawn by slot(), whose touch handler passes the choice
 * to chooseServer(). Newer lists arrive by event while the view is open and go through
 * updateView() too.
 */
#include "gamecore/modules/start/login/select_server_view.h"

#include <tuple>

#include "gamecore/common/login_memory.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/server_slot.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

constexpr int kGroup = 100, kColumns = 3;
constexpr Size kWindow = {1052, 404}, kRow = {750, 76}, kGroupCell = {214, 99}, kSlot = {240, 56};
constexpr Vec2 kSlotPlace = {220, 0};  // beside its caption

ui::Form selectServerForm(Node& parent) { return {parent, "SelectServerView"}; }

// Explains the coloured dots, taking dot and label from lookOf() so that the legend matches that
// table. Only the text colour is given here.
void addLegend(Node& to) {
  const auto tag = [&](ServerState state, const char* key, Color color) {
    const ServerLook& look = lookOf(state);
    const Vec2 place = selectServerForm(to)[key];
    ui::addChild(to, make<Sprite>(look.dot), at(place));
    ui::addChild(to, ui::newLabel(look.label, {.size = 20, .color = color}),
                 at(place + Vec2{18, 0}).anchor(0, 0.5f));
  };
  tag(ServerState::full, "full", ui::color::red);
  tag(ServerState::smooth, "smooth", ui::color::green);
  tag(ServerState::maintenance, "maintenance", ui::color::grey);
}

// Keeps the order of getLastLoginServers() and leaves out names that the list no longer has. The
// result holds copies, so it can outlive the list it was made from.
std::vector<ServerEntry> usedServers(const std::vector<ServerEntry>& servers) {
  std::vector<ServerEntry> used;
  for (const std::string& name : GameUtil::getLastLoginServers()) {
    auto at = std::ranges::find(servers, name, &ServerEntry::name);
    // An exact name wins; the looser equalServerName() is tried only when there is none.
    if (at == servers.end())
      at =
          std::ranges::find_if(servers, [&](auto& one) { return GameUtil::equalServerName(one.name, name); });
    if (at != servers.end()) used.push_back(*at);
  }
  return used;
}

// Compares the fields that make updateView() rebuild the view when one of them differs.
bool isSame(const ServerEntry& a, const ServerEntry& b) {
  return std::tie(a.name, a.ip, a.port, a.status, a.time) == std::tie(b.name, b.ip, b.port, b.status, b.time);
}

}  // namespace

SelectServerView::SelectServerView(const ServerList& list)
    : BaseLayer(ui::Touches::swallowed, kWindow), isDevelop_(LoginController::isNeedConsiderStatus()) {
  // Loaded before the sprites below, which take their pictures from the login sheet.
  keep(ui::addPlist("allPlist/login.plist"));
  ui::addDimming(*this);
  ui::addChild(*this, ui::new9Spr("#login/2.png", kWindow), at(0, 0).anchor(0, 0));
  selectServerForm(*this).corner("groupsBg", ui::new9Spr("#login/1.png", {260, 404}));
  addLegend(*this);
  ui::closeOnTouchOutside(*this);
  listen(EventType::UPDATE_SELECT_SERVER_VIEW, [this](const ServerList& newer) { updateView(newer); });
  // The first list takes the same path as later ones. An empty one equals the initial
  // serversInfo_, so nothing is built yet.
  updateView(list);
}

void SelectServerView::updateView(const ServerList& list) {
  // A rebuild would throw away the chosen group and the scroll position, so an unchanged list is
  // ignored. The order counts as well as the contents.
  if (std::ranges::equal(list.servers, serversInfo_, isSame)) return;  // the player may be scrolling
  ui::removeSelf(groups_);
  // The grid's cells read serversInfo_ by index, so the grid must go before the list is replaced.
  ui::removeSelf(grid_);
  serversInfo_ = list.servers;
  // What follows needs at least one server: createRecommendNode() takes the front one.
  if (serversInfo_.empty()) return;
  createTableView();
  createSubTableView(1);
  createLastLoginNode();
  createRecommendNode();
}

void SelectServerView::onCloseClickedHandler() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SELECT_SERVER_VIEW, {.tag = OpenClose::close});
}

// The handler takes isDevelop_ by value, so it does not depend on this view when it runs. Without
// a state, the choice of look is left to newServerSlot().
Own<Node> SelectServerView::slot(const ServerEntry& server, Size size,
                                 std::optional<ServerState> state) const {
  return newServerSlot(
      server, size,
      [developers = isDevelop_](const ServerEntry& chosen) { chooseServer(chosen, developers); }, state);
}

// Groups are numbered from 1, the newest first, and the count is rounded up: 250 servers make (250
// + 99) / 100 = 3 groups.
void SelectServerView::createTableView() {
  constexpr int chosen = 1;
  const int total = static_cast<int>(serversInfo_.size());
  groups_ = selectServerForm(*this).add(
      "groups",
      ui::newSimpleTableview({
          .count = (total + kGroup - 1) / kGroup,
          .view = {kGroupCell.width, kGroupCell.height * 3},
          .cell = kGroupCell,
          .fill =
              [total](Node& cell, int group) {
                // Counted from the oldest server on.
                const int last = total - (group - 1) * kGroup, first = std::max(1, last - kGroup + 1);
                const Size size = {kGroupCell.width, kGroupCell.height - 12};
                ui::addChildEx(cell, ui::new9Spr("#login/6.png", size), {0.5f, 0.5f});
                // Lies over the plain background; its tag lets the highlight callback below find
                // it and show or hide it.
                ui::addChildEx(cell, ui::new9Spr("#login/5.png", size), {0.5f, 0.5f})->setTag(chosen);
                ui::addChildEx(cell,
                               ui::newLabel(fmt::format("{} - {}服", first, last),
                                            {.size = 22, .color = ui::color::white}),
                               {0.5f, 0.5f});
              },
          .highlight = [](Node& cell, bool on) { cell.getChildByTag(chosen)->setVisible(on); },
          .selected = 1,
      }));
  groups_->setSelectItemHandler([this](int group) { createSubTableView(group); });
}

// Shows the servers of one group. The list runs from newest to oldest, so group 3 of 250 servers
// skips 200 and shows min(100, 50) = 50, the ones labelled 1 - 50.
void SelectServerView::createSubTableView(int group) {
  ui::removeSelf(grid_);
  const int before = (group - 1) * kGroup, total = static_cast<int>(serversInfo_.size());
  grid_ = selectServerForm(*this).add(
      "grid",
      ui::newGridview({
          .count = std::min(kGroup, total - before),
          .perLine = kColumns,
          .view = {kRow.width, kRow.height * 3},
          .item = {kRow.width / kColumns, kRow.height},
          .fill =
              [this, before](Node& place, int index) {
                // The grid counts its items from 1, the vector from 0.
                ui::addChildEx(place, slot(serversInfo_[before + index - 1], {240, 64}), {0.5f, 0.5f});
              },
          .scrollBar = true,
      }));
}

void SelectServerView::createLastLoginNode() {
  ui::removeSelf(recent_);
  recent_ = selectServerForm(*this).add("recent", ui::newNode(), At().z(1));  // its list opens over the grid
  ui::addChild(*recent_, ui::newLabel("最近登录：", {.color = ui::color::yellow}), anchored(0, 0.5f));
  const auto used = usedServers(serversInfo_);
  if (used.empty()) return;
  ui::addChild(*recent_, slot(used.front(), kSlot), at(kSlotPlace));
  if (used.size() < 2) return;
  auto arrow = ui::newCustomButton({"#common/arrowBtn11.png"});
  // The handler keeps its own copy of the servers, since the local one is gone by the time of the
  // click.
  arrow->onClick([this, used] { openDropDown(used); });
  ui::addChild(*recent_, std::move(arrow), at(kSlotPlace + Vec2{kSlot.width / 2 + 22, 0}));
}

void SelectServerView::openDropDown(const std::vector<ServerEntry>& used) {
  const float height = kSlot.height * static_cast<float>(used.size());
  auto list = make<ui::BaseLayer>(ui::Touches::swallowed, Size{kSlot.width, height});
  ui::closeOnTouchOutside(*list);
  // Rows are placed by their centres from the top down: three servers give a height of 168 and
  // centres at 140, 84 and 28.
  float y = height - kSlot.height / 2;
  for (const ServerEntry& server : used) {
    ui::addChild(*list, slot(server, kSlot), at(kSlot.width / 2, y));
    y -= kSlot.height;
  }
  // Shifted down by half a slot and the list's whole height, to open below the slot: three servers
  // give (100, -196).
  ui::addChild(*recent_, std::move(list), at(kSlotPlace - Vec2{kSlot.width / 2, kSlot.height / 2 + height}));
}

void SelectServerView::createRecommendNode() {
  ui::removeSelf(recommended_);
  recommended_ = selectServerForm(*this).add("recommended", ui::newNode());
  ui::addChild(*recommended_, ui::newLabel("强烈推荐：", {.color = ui::color::yellow}), anchored(0, 0.5f));
  // The front server is the one with the latest time, and it is shown as new whatever its age.
  ui::addChild(*recommended_, slot(serversInfo_.front(), kSlot, ServerState::fresh), at(kSlotPlace));
}
