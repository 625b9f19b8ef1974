/*
 * Lays out the common frame of an instance's entry window, which its users fill with text lines,
 * rewards and buttons. The constructor creates the containers, so the add methods can be called at
 * once afterwards. Lines stack downwards in the order of the calls, with used_ holding the height
 * already taken. A rich line takes what is left and therefore has to come last.
 */
#include "gamecore/modules/instances/dungeon/instance_entry_view.h"

#include "gamecore/common/reward_strip.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/scene/scene_module.h"

namespace {
constexpr Size linesRoom = {720, 236};
constexpr int lineSize = 22;
constexpr float lineGap = 12;
}  // namespace

InstanceEntryView::InstanceEntryView(Look look) : BasePanel({.titleImg = look.titleImg}) {
  ui::addDimming(*this);
  if (!look.picture.empty()) form_.add("bgSpr", ui::newSpr(look.picture));
  form_.add("body", ui::new9Spr("#common/middleBj.png", {780, 550}));
  form_.centred("hdjsSpr", ui::newBiaoTiFrame("", 760, "#common/hdjs.png"));
  form_.centred("hdjlSpr", ui::newBiaoTiFrame("", 760, look.rewardsHeading));
  lines_ = form_.add("lines", ui::newNode(linesRoom));
  buttons_ = form_.add("buttons", make<ui::AutoCenterPanel>(70), At().z(5));
}

// Returns the corner where the value starts, just right of the caption. It leaves used_ alone, so
// the caller must add the height of the line, or the next caption lands on this one.
Vec2 InstanceEntryView::addCaption(const Text& caption) {
  const float top = linesRoom.height - used_;
  const auto label =
      ui::addChild(lines_, ui::newLabel(caption, {.size = lineSize, .color = ui::color::orange2}),
                   at(0, top).anchor(0, 1));
  return {label->getContentSize().width + 6, top};
}

Ref<Label> InstanceEntryView::addLine(const Text& caption, const Text& value, Color color) {
  const auto label = ui::addChild(lines_, ui::newLabel(value, {.size = lineSize, .color = color}),
                                  at(addCaption(caption)).anchor(0, 1));
  // A line takes at least 28 + 12 = 40, so single lines start at 236, 196, 156; a taller value
  // pushes the next one further down.
  used_ += std::max(label->getContentSize().height, 28.0f) + lineGap;
  return label;
}

void InstanceEntryView::addRichLine(const Text& caption, const Markup& text) {
  const Vec2 corner = addCaption(caption);
  // The corner's height above the bottom is also the room left, so the scroll view reaches down to
  // 0 and longer text scrolls inside it.
  const Size room = {linesRoom.width - corner.x, corner.y};
  auto label =
      ui::newHtmlLabel(text, {.width = room.width, .size = 21, .color = ui::color::green, .lineGap = 2});
  ui::addChild(lines_, ui::newScrollview(ui::Dir::VER, std::move(label), room), at(corner.x, 0));
  used_ = linesRoom.height;
}

void InstanceEntryView::showRewards(Own<Node> cells) {
  ui::removeSelf(rewards_);
  rewards_ = form_.centred("rewards", std::move(cells));
}

// An empty list leaves the rewards shown before in place, where the other overload would replace
// them.
void InstanceEntryView::showRewards(const std::vector<GoodsPtr>& goods) {
  if (!goods.empty()) showRewards(newRewardRow(goods, {.step = 92, .width = 744}));
}

Ref<ui::Button> InstanceEntryView::addButton(const Text& caption, std::function<void()> work) {
  auto button = ui::newBlueButton(caption);
  button->onClick(std::move(work));
  // Taken before the move below, which leaves `button` empty.
  const Ref<ui::Button> added = refTo(*button);
  addToButtons(std::move(button));
  return added;
}

void InstanceEntryView::addHelp(std::function<void()> work) {
  form_.add("helpBtn", ui::newWenHaoButton())->onClick(std::move(work));
}

void InstanceEntryView::changeMapAndClose(int mapId) {
  const auto* map = gameconfig::mapClientVO[mapId];
  // An unknown map does nothing at all: the window stays open and no travel starts.
  if (!map) return;
  SceneModule::startChangeMap(mapId, map->liveMapX, map->liveMapY);
  onCloseClickedHandler();
}
