#include "gamecore/modules/items/fashion/fashion_figure.h"

#include "gamecore/common/goods_item.h"
#include "gamecore/modules/items/fashion/role_fashion_model.h"
#include "gamecore/ui/ui.h"

FashionFigure::FashionFigure(Options options) : Node({560, 540}), options_(std::move(options)) {
  ui::addBackground(*this, "#common/panel0_2.png");
  ui::addChildAuto(layout_, *this, ui::newSpr("#common/stage.png"), "light");
  figure_ = ui::addChildAuto(layout_, *this, make<Animations>(AnimationManager::TYPE_PLAYER), "figure");
  figure_->setScale(1.8f);
  figure_->setBaseInfo(options_.sex, options_.category);
  figure_->updateSkin(options_.skin);
  slots_ = addChild(ui::newNode());
  ui::addChildAuto(layout_, *this, ui::newCustomButton({"#fashion/left.png"}), "leftBtn")->onClick([this] {
    turn(-1);
  });
  ui::addChildAuto(layout_, *this, ui::newCustomButton({"#fashion/right.png"}), "rightBtn")->onClick([this] {
    turn(1);
  });
  ui::addChildAuto(layout_, *this, ui::newCustomButton({"#fashion/zhuangbei.png"}), "equipBtn")
      ->onClick(options_.onBack);
  turn(0);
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
  slots_->removeAllChildren();
  for (const Slot& slot : slots) {
    const auto worn = std::ranges::find(fashions.rbegin(), fashions.rend(), slot.kind, &p_goods::type);
    if (worn == fashions.rend())
      ui::addChildAuto(layout_, slots_, ui::newSpr(slot.placeholder), slot.key);
    else
      ui::addChildAuto(layout_, slots_,
                       newGoodsItem(std::make_shared<GoodsModel>(*worn),
                                    {.clickEnable = true, .clickCallback = options_.onTouched}),
                       slot.key);
  }
}

void FashionFigure::turn(int by) {
  constexpr int directions = 8;
  options_.direction = (options_.direction + by + directions) % directions;
  figure_->startPlay(AnimationManager::ACTION_STAND, options_.direction);
}
