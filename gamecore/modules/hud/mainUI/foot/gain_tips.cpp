/*
 * Turns gain and loss events into coloured lines stacked at the foot of the screen, and shows
 * picture banners on entering certain maps or when certain monsters die. A tip becomes markup at
 * once and waits in a queue; the first one to enter an empty queue schedules showWaiting(), which
 * lays out the whole burst together. The banners take a separate path from the event through a
 * table row to showPiaoZi(), and don't touch the queue.
 */
#include "gamecore/modules/hud/mainUI/foot/gain_tips.h"

#include "gamecore/common/map_kinds.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/map_piaozi.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr std::size_t mostGainLines = 5;
constexpr float gainLinePitch = 22, gainLineSeconds = 3;
constexpr Color gainGreen{0, 255, 0}, lossRed{255, 0, 0};

struct GainedThing {
  std::string name;
  Color color;
};

// Gives the name and colour for a tip. Nothing comes back for an item that the table lacks or for
// a kind without a case, and then no line is shown.
std::optional<GainedThing> thingOf(const GainTip& tip) {
  using namespace TipsConstant;
  switch (tip.kind) {
    case ITEM: {
      const ItemVoRow* item = gameconfig::itemVO[tip.id];
      if (!item) return std::nullopt;
      return GainedThing{std::string(item->name), ui::goodsColor(item->color)};
    }
    case SKILL_EXP: {
      // Unlike an unknown item, an unknown skill still gives a line, with just the suffix for its
      // name.
      const SkillVoRow* skill = gameconfig::skillVO[tip.skill_id];
      return GainedThing{fmt::format("{}技能熟练度", skill ? skill->name : ""), gainGreen};
    }
    case EXP:
      return GainedThing{"经验", gainGreen};
    case NEI_EXP:
      return GainedThing{"内功经验", gainGreen};
    case XIU_WEI:
      return GainedThing{"修为", gainGreen};
    case BGOLD:
      return GainedThing{"绑元", ui::color::orange4};
    case GOLD:
      return GainedThing{"元宝", ui::color::orange4};
    case BSILVER:
      return GainedThing{"绑金", ui::color::orange4};
    case SILVER:
      return GainedThing{"金币", ui::color::orange4};
    case WEI_WANG:
      return GainedThing{"声望值", ui::color::purple};
  }
  return std::nullopt;
}

}  // namespace

MainUITips::MainUITips() {
  listen(EventType::MAINUI_ADD_TIPS, [this](const GainTip& tip) { addTipsHandler(tip); });
  listen(EventType::CHANGED_MAP_A, [] {
    if (const auto* banner = gameconfig::map_piaozi_map_changed[GameGlobal.map.mapId]) showPiaoZi(*banner);
  });
  listen(EventType::MONSTER_DEAD, [](const MonsterDeath& death) {
    const MapPiaoziRow* banner =
        death.typeid_ ? gameconfig::map_piaozi_monster_dead[*death.typeid_] : nullptr;
    // The row must name the current map, and one with is_hang_boss set to 1 also needs a map that
    // isGuanQiaMap() accepts.
    if (banner && banner->map_id == GameGlobal.map.mapId &&
        (banner->is_hang_boss != 1 || GameUtil::isGuanQiaMap()))
      showPiaoZi(*banner);
  });
}

Markup MainUITips::markupOf(const GainTip& tip) {
  using namespace TipsConstant;
  const auto thing = thingOf(tip);
  if (!thing) return {};
  // A negative number overrules the tag: -3 tagged as a gain reads "失去" in red, followed by the
  // name and "*3", since the sign is dropped below.
  const Verb verb = tip.num < 0 ? LOST : tip.tag;
  return markup("<font color='{}'>{} </font><font color='{}'>{}{}{}</font>",
                ui::hexColor(verb == GAIN ? gainGreen : lossRed),
                verb == LOST       ? "失去"
                : verb == USE_ITEM ? "消耗"
                                   : "获得",
                ui::hexColor(thing->color), thing->name, tip.kind == EXP ? "" : "*", std::abs(tip.num));
}

void MainUITips::addTipsHandler(const GainTip& tip) {
  const Markup line = markupOf(tip);
  if (line.empty()) return;
  // Tested before the push, so a burst schedules one call. The trimming below leaves five lines
  // and can't empty the queue, which would schedule a second.
  if (waiting_.empty()) after(0, [this] { showWaiting(); });
  waiting_.push_back(line);
  // Drops the oldest: of eight lines in one burst, the fourth to the eighth remain.
  if (waiting_.size() > mostGainLines) waiting_.pop_front();

  // These ways of change show the line in a second place too, where the limit of five does not
  // apply.
  if (tip.changeWay == 101) ui::showTip(line);
  if (tip.changeWay == 102) NotifyOnScreen2::addMsg(line);
  if (tip.changeWay == 103) ui::showTipOnTop(line);
}

void MainUITips::showWaiting() {
  // Taking the queue out leaves it empty, which lets the next tip schedule a new call.
  for (const Markup& line : std::exchange(waiting_, {})) {
    auto text = ui::newHtmlLabel(line, {.size = 16});
    auto plate = ui::newNode({text->getContentSize().width + 18, gainLinePitch});
    const auto shade = ui::addChildEx(*plate, ui::newSpr("#mainui/gain_bg.png"), {0.5f, 0.5f});
    // Stretches the background to 8 beyond the plate on both sides: a text 100 wide has a plate of
    // 118 and a background of 134.
    shade->setScaleX((plate->getContentSize().width + 16) / shade->getContentSize().width);
    ui::addChildEx(*plate, std::move(text), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
    plate->runAction(action::sequence(action::delay(gainLineSeconds), action::removeSelf()));
    labels_.push_front(ui::addChild(*this, std::move(plate), anchored(0, 0)));
  }
  // The newest line is in front and gets y = 0, so the ones cut off here are the oldest, at the
  // top.
  for (; labels_.size() > mostGainLines; labels_.pop_back()) ui::removeSelf(labels_.back());
  float y = 0;
  for (const Ref<>& label : labels_) {
    // A line that has removed itself after its three seconds leaves an empty Ref, which stays in
    // the list until newer lines push it out.
    if (label) label->setPositionY(y);
    y += gainLinePitch;
  }
}

void MainUITips::showPiaoZi(const MapPiaoziRow& banner) {
  SheetHold sheet = ui::addPlist("allPlist/piaozi.plist");
  if (!sheet) return;
  const auto picture =
      ui::addChildEx(LayerManager::uiLayer, ui::newSpr(fmt::format("#piaozi/{}.png", banner.PicId)),
                     {0.5f, 0}, {0, 200}, At().z(1000));
  // The picture holds the sheet for as long as it is shown; otherwise the hold would end with this
  // function.
  picture->keep(std::move(sheet));
  picture->runAction(action::sequence(
      action::fadeIn(0.1f), action::delay(static_cast<float>(banner.showtime)), action::removeSelf()));
}
