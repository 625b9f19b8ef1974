/*
 * Shows a gain or loss as a picture, a sign and a number that fade in above the middle of the
 * screen, rise and vanish. createAnimation finds the look by its kind, takes a slot from a shared
 * list and hangs the nodes into the alert layer. The slot's Ref turns empty when the animation
 * removes its node, and that alone makes the slot free again.
 */
#include <algorithm>

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/services/systemGlobal/growth_effects.h"
#include "gamecore/ui/ui.h"

namespace GrowthEffects {
namespace {

// The picture and the sign are sprites, while digits names a strip of numerals whose single
// characters have the size of glyph. An empty picture, as for "hp", leaves only the sign and the
// number.
struct GainLook {
  std::string_view kind, picture, digits, sign;
  Size glyph;
};
constexpr GainLook gainLooks[] = {
    {"silver", "jinbi", "jinbinum", "jinbifu", {17, 23}},
    {"subSilver", "redjingbi", "redjinbinum", "moneyjian", {21, 28}},
    {"bsilver", "bangdingjinbi", "jinbinum", "jinbifu", {17, 23}},
    {"subBSilver", "redbangdingjinbi", "redjinbinum", "moneyjian", {21, 28}},
    {"exp", "jingyan", "jingyannum", "jingyanfu", {17, 23}},
    {"subExp", "redjingyan", "redjingyannum", "jingyanjian", {17, 23}},
    {"hp", "", "jiaxuenum", "jiaxuefu", {19, 26}},
    {"xiuwei", "xiuwei", "xiuweinum", "xiuweifu", {17, 23}},
    {"gold", "yuanbao", "yuanbaonum", "yuanbaojiafu", {21, 28}},
    {"subGold", "redyuanbao", "redyuanbaonum", "yuanbaojianfu", {21, 28}},
    {"bgold", "bangdingyuanbao", "yuanbaonum", "yuanbaojiafu", {21, 28}},
    {"subBGold", "redbangdingyuanbao", "redyuanbaonum", "yuanbaojianfu", {21, 28}},
};

// y is fixed when the slot is made. The height is that of the last picture shown and serves to
// place the next new slot.
struct GainSlot {
  Ref<> number;
  float y, height;
};

/// The lowest slot that is free, else a new one above all others.
GainSlot& freeGainSlot() {
  // The returned reference holds only until the next call, as a new slot may move the vector's
  // contents.
  static std::vector<GainSlot> slots;
  const auto free = std::ranges::find_if(slots, [](const GainSlot& slot) { return !slot.number; });
  if (free != slots.end()) return *free;
  // With a window 640 high the first slot lies at 320 + 130 = 450; if its picture is 40 high, the
  // second lies at 450 + 40 + 10 = 500.
  const float y = slots.empty() ? static_cast<float>(GameGlobal.winHeight) / 2 + 130
                                : slots.back().y + slots.back().height + 10;
  return slots.emplace_back(GainSlot{{}, y, 0});
}

}  // namespace

void createAnimation(std::string_view kind, std::int64_t amount) {
  const GainLook* look = std::ranges::find(gainLooks, kind, &GainLook::kind);
  // Leaves before a slot is taken, and before the end of the table could be dereferenced.
  if (amount == 0 || look == std::end(gainLooks)) return;
  auto picture = look->picture.empty() ? ui::newSpr() : ui::newSpr(fmt::format("#hwn/{}.png", look->picture));
  const Size size = picture->getContentSize();
  GainSlot& slot = freeGainSlot();
  // A new slot starts with height 0, so this must be set before another one is stacked on it.
  slot.height = size.height;
  slot.number =
      ui::addChild(LayerManager::alertLayer, ui::newNode(size),
                   at(static_cast<float>(GameGlobal.winWidth) / 2 - 30, slot.y).anchor(1, 0).z(100));
  ui::addChild(slot.number, std::move(picture), anchored(0, 0));
  ui::addChild(slot.number, ui::newSpr(fmt::format("#hwn/{}.png", look->sign)),
               at(size.width + 15, size.height / 2));
  // The number loses its own sign; the kind alone chooses the sign picture. An amount of -50 as
  // "subSilver" shows the sign "moneyjian" and 50.
  ui::addChild(slot.number,
               ui::newLabelAtlas(std::abs(amount), fmt::format("number/{}.png", look->digits), look->glyph),
               at(size.width + 40, size.height / 2).anchor(0, 0.5f));
  // The slot stays taken for 0.3 + 0.2 + 0.3 = 0.8 seconds.
  slot.number->runAction(action::sequence(
      action::fadeIn(0.3f), action::delay(0.2f),
      action::parallel(action::moveBy(0.3f, {0, 100}), action::fadeOut(0.3f)), action::removeSelf()));
}

}  // namespace GrowthEffects
