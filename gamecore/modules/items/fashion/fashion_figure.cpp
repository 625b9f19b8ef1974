/*
 * Builds a turnable character with a ring of four slots, each of which shows either a worn fashion
 * or a placeholder picture. The constructor lays out the fixed parts once and starts the standing
 * animation through turn(0). After that the owner drives it from outside: showWorn rebuilds the
 * slots and updateSkin redresses the character. The two are independent, so a change of fashions
 * does not alter the skin here.
 */
#include "gamecore/modules/items/fashion/fashion_figure.h"

#include "gamecore/common/goods_item.h"
#include "gamecore/modules/items/fashion/role_fashion_model.h"
#include "gamecore/ui/ui.h"

FashionFigure::FashionFigure(Options options) : Node({560, 540}), options_(std::move(options)) {
  ui::addBackground(*this, "#common/panel0_2.png");
  form_.add("light", ui::newSpr("#common/stage.png"));
  figure_ = form_.add("figure", make<Animations>(AnimationManager::TYPE_PLAYER));
  figure_->setScale(1.8f);
  figure_->setBaseInfo(options_.sex, options_.category);
  figure_->updateSkin(options_.skin);
  slots_ = addChild(ui::newNode());
  form_.add("leftBtn", ui::newCustomButton({"#fashion/left.png"}))->onClick([this] { turn(-1); });
  form_.add("rightBtn", ui::newCustomButton({"#fashion/right.png"}))->onClick([this] { turn(1); });
  form_.add("equipBtn", ui::newCustomButton({"#fashion/zhuangbei.png"}))->onClick(options_.onBack);
  turn(0);
  // Fills the slots with placeholders until the owner passes the worn fashions.
  showWorn({});
}

void FashionFigure::showWorn(std::span<const p_goods> fashions) {
  struct Slot {
    int kind;
    const char *key, *placeholder;
  };
  static constexpr Slot slots[] = {{FashionKind::weapon, "weapon", "#fashion/101.png"},
                                   {FashionKind::clothes, "clothes", "#fashion/19.png"},
                                   {FashionKind::wings, "swing", "#fashion/21.png"},
                                   {FashionKind::mount, "mount", "#fashion/20.png"}};
  // The slots have a node of their own so that they can be emptied without touching the character
  // and the buttons.
  slots_->removeAllChildren();
  for (const Slot& slot : slots) {
    // The search runs from the back, which is what lets the later of two fashions of one kind win.
    const auto worn = std::ranges::find(fashions.rbegin(), fashions.rend(), slot.kind, &p_goods::type);
    if (worn == fashions.rend())
      form_.in(slots_).add(slot.key, ui::newSpr(slot.placeholder));
    else
      form_.in(slots_).add(slot.key,
                           newGoodsItem(std::make_shared<GoodsModel>(*worn),
                                        {.clickEnable = true, .clickCallback = options_.onTouched}));
  }
}

void FashionFigure::turn(int by) {
  constexpr int directions = 8;
  // Adding 8 first keeps the remainder from going negative: a left turn from 0 gives (0 - 1 + 8) %
  // 8 = 7, and a right turn from 7 gives 16 % 8 = 0.
  options_.direction = (options_.direction + by + directions) % directions;
  figure_->startPlay(AnimationManager::ACTION_STAND, options_.direction);
}
