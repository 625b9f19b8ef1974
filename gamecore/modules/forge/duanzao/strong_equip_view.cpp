// The reinforcement page. It always works on the slot with the lowest level.
#include <cmath>
#include <numbers>

#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/modules/forge/duanzao/duanzao_controller.h"
#include "gamecore/modules/forge/duanzao/duanzao_events.h"
#include "gamecore/modules/forge/duanzao/slot_foster_view.h"
#include "gamecore/modules/forge/forge_widgets.h"

namespace {

// The captions, the events and the request go to SlotFosterView as data. What is left to this
// class is how the slots are drawn and where the effect of a success plays.
class StrongEquipView : public SlotFosterView {
 public:
  StrongEquipView(Ref<ui::Button> closeBtn, int hero)
      : SlotFosterView({.store = StrongEquipModel::getInstance(),
                        .success = EventType::SLOT_QIANGHUA_SUCCESS,
                        .request = DuanZaoController::m_slot_foster_reinforce_tos,
                        .verb = "强化",
                        .button = "强 化",
                        .privilege = 4,
                        .guided = &GuideFlags::isGuideEquipStrong,
                        .oneAtATime = true},
                       std::move(closeBtn), hero) {}

 private:
  // Fills the given half of the page in three steps: the stage with the figure, one cell for each
  // slot of slotOrder, then the mark that ties slot_ to the figure.
  void showSlots(Node& half) override {
    form_.in(half).add("figure", ui::newSpr("#duanzao/stage.png"));
    const ShownCharacter who(hero_);
    form_.in(half).add("figure",
                       ui::newSpr(fmt::format("#duanzao/figure_{}{}.png", who.sex(), who.category())));
    for (const int slot : SlotFosterModel::slotOrder) {
      const auto cell = addSlot(half, slot, fmt::format("#duanzao/slot_{}.png", slotPictureOf(slot)));
      // A touch can't choose a slot here, since the page settles on one by rule.
      cell->enable(false);
      // The plus sign appears from level 1 on: 7 gives "+7", while 0 stays "0".
      const int level = StrongEquipModel::getInstance().getLevelByPos(slot, hero_);
      ui::addChildEx(cell,
                     ui::newLabel(level > 0 ? fmt::format("+{}", level) : "0",
                                  {.size = 18, .color = ui::color::qianghua, .stroke = true}),
                     {0, 1}, {7, -4}, ForgeWidgets::byTopLeft);
    }
    markOnFigure(half);
  }

  /// A line leads from the selected slot to where it is worn.
  void markOnFigure(Node& half) {
    // The way from cell to figure yields both the length and the angle of the line: a way of (30,
    // 40) makes it 50 long.
    const Vec2 from = placeOf(slot_), to = form_[fmt::format("pos_{}", slot_)], way = to - from;
    ui::addChild(half, ui::newSpr(fmt::format("#duanzao/pos_{}.png", slot_)), at(to));
    // Anchored at the middle of its left edge, the line turns about the slot and ends at the mark.
    // atan2 counts counterclockwise in radians, so the result is converted to degrees and negated:
    // a way straight up, (0, 100), gives -90.
    ui::addChild(half, ui::new9Spr(fmt::format("#duanzao/line_{}.png", slot_), {std::hypot(way.x, way.y), 4}),
                 at(from).anchor(0, 0.5f))
        ->setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
  }

  void playSuccess() override { ForgeWidgets::playOnce("huishou", *this, placeOf(slot_)); }
};

}  // namespace

Own<Node> newStrongEquipView(Ref<ui::Button> closeBtn, int hero) {
  return make<StrongEquipView>(std::move(closeBtn), hero);
}
