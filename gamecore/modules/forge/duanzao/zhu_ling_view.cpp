// The spirit-infusion page. The player may choose any open slot, until the next success.
#include "gamecore/common/goods_item.h"
#include "gamecore/config/tables/slot_zhuling_open.h"
#include "gamecore/modules/forge/duanzao/duanzao_controller.h"
#include "gamecore/modules/forge/duanzao/duanzao_events.h"
#include "gamecore/modules/forge/duanzao/slot_foster_view.h"
#include "gamecore/modules/forge/forge_widgets.h"

namespace {

// Unlike the reinforcement page, this one handles touches on its cells, and it compares the chosen
// slot's present level with the next.
class ZhuLingView : public SlotFosterView {
 public:
  explicit ZhuLingView(Ref<ui::Button> closeBtn)
      : SlotFosterView({.store = ZhuLingModel::getInstance(),
                        .success = EventType::SLOT_ZHULING_SUCCESS,
                        .request = DuanZaoController::m_slot_foster_zhuling_tos,
                        .verb = "注灵",
                        .button = "注 灵",
                        .privilege = 5,
                        .guided = &GuideFlags::isGuideZhuLing,
                        .oneAtATime = false},
                       std::move(closeBtn)) {}

 private:
  // A slot without a row in the table falls back to icon 0, so the path is still well formed:
  // "icon/goods/0.png".
  static std::string pictureOf(int slot) {
    const SlotZhulingOpenRow* row = gameconfig::slot_zhuling_open[slot];
    return fmt::format("icon/goods/{}.png", row ? row->icon : 0);
  }

  // Anchored by its own upper right corner and moved inwards by 7 and 4, so a longer number grows
  // to the left and stays within the cell.
  static void addLevel(Node& cell, int level) {
    ui::addChildEx(cell, ui::newLabel(level, {.size = 18, .color = ui::color::zhuling, .stroke = true}),
                   {1, 1}, {-7, -4}, anchored(1, 1));
  }

  void showSlots(Node& half) override {
    // The click handlers below capture this reference. It names the singleton and not a local
    // copy, so they can still use it after showSlots() has returned.
    const ZhuLingModel& store = ZhuLingModel::getInstance();
    for (const int slot : SlotFosterModel::slotOrder) {
      const bool isOpen = store.getPosIsOpen(slot);
      const auto cell = addSlot(half, slot, pictureOf(slot), isOpen);
      // A closed slot shows a picture in its middle where an open one shows its level.
      if (isOpen)
        addLevel(*cell, store.getLevelByPos(slot, hero_));
      else
        ui::addChildEx(cell, ui::newSpr("#duanzao/13_5.png"), {0.5f, 0.5f});
      // Asks the store again at the touch instead of reusing isOpen, so a slot that opened after
      // the cells were drawn can be selected at once. A closed one answers with the store's
      // warning.
      cell->onClick([this, slot, &store] {
        store.getPosIsOpen(slot) ? select(slot)
                                 : ui::showTip(store.getWarnStr(slot), {.color = ui::color::red});
      });
    }

    form_.in(half).add("material", ui::newSpr("#duanzao/1.png"));
    form_.in(half).add("material", newGoodsItem(store.material(), 0, {.clickEnable = true}),
                       ForgeWidgets::byMiddle);
    form_.in(half).add("arrow", ui::newSpr("#duanzao/arrow.png"));
    // The negated bool adds 1 below the maximum and 0 at it: level 4 shows 4 and 5, but a slot at
    // its maximum shows the same level twice.
    for (const auto& [key, shown] : {std::pair("slotNow", level()), {"slotNext", level() + !isNowMax()}}) {
      const auto cell = form_.in(half).add(key, ui::newSpr("#common/goodsBj2.png"));
      ui::addChildEx(cell, ui::newSpr(pictureOf(slot_)), {0.5f, 0.5f});
      addLevel(*cell, shown);
    }
  }

  // Plays over the material rather than over the chosen slot.
  void playSuccess() override { ForgeWidgets::playOnce("zhuling", *this, form_["material"]); }
};

}  // namespace

Own<Node> newZhuLingView(Ref<ui::Button> closeBtn) { return make<ZhuLingView>(std::move(closeBtn)); }
