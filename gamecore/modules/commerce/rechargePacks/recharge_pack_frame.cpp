/*
 * Lays out the window that the recharge packs share: title, close button, reward strip and one
 * action button. Derived views choose the layout and the title picture, set the button's handler
 * and caption, and call showRewards whenever their goods change. Picture names passed in are short
 * ones, which packPicture turns into names on the firstRecharge sheet; the action button's image
 * is the exception and comes in full.
 */
#include "gamecore/modules/commerce/rechargePacks/recharge_pack_frame.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/cells.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/util/strings.h"

namespace {

std::string packPicture(std::string_view name) { return fmt::format("#firstRecharge/{}.png", name); }

}  // namespace

RechargePackFrame::RechargePackFrame(std::string_view layout, std::string_view title, std::string buttonImage)
    : BasePanel({.style = ui::PanelStyle::plain,
                 .size = {859, 479},
                 .bgImg = packPicture("3"),
                 .closeButton = false}),
      form_(*this, layout) {
  ui::addDimming(*this);
  addPicture(title, "title");
  // Replaces the panel's standard close button, which is switched off above.
  form_.add("closeBtn", ui::asCloseButton(ui::newCustomButton({packPicture("11")})))->onClick([this] {
    onCloseClickedHandler();
  });
  form_.add("rewards", ui::newSpr(packPicture("8")));
  // Uses the same layout key as the picture before it, so the goods lie on their background.
  rewards_ = form_.add("rewards", make<ui::AutoCenterPanel>(5.0f));
  funBtn_ = form_.add("funBtn",
                      ui::newCustomButton({std::move(buttonImage)}, {}, {.nameImage = packPicture("12")}));
}

Ref<Sprite> RechargePackFrame::addPicture(std::string_view name, std::string_view key) {
  return form_.add(key, ui::newSpr(packPicture(name)));
}

void RechargePackFrame::setCaption(std::string_view name) { funBtn_->setBtnNameImg(packPicture(name)); }

// Can be called again at any time, as the strip is cleared first. Badges and effects are lists
// matched to the goods by position.
void RechargePackFrame::showRewards(const std::vector<GoodsPtr>& goods, std::string_view badges,
                                    std::string_view effects) {
  auto badgeOf = gameconfig::pieces(badges), effectOf = gameconfig::pieces(effects);
  // Makes both lists as long as the goods, so the loop can index them freely: for three goods, one
  // badge is followed by two empty places, and surplus entries are cut off.
  badgeOf.resize(goods.size());
  effectOf.resize(goods.size());
  rewards_->clear();
  for (std::size_t i = 0; i < goods.size(); ++i) {
    const auto cell =
        rewards_->addNode(OfferWidgets::newCell(goods[i]->typeid_, goods[i]->num, goods[i]->bind));
    // Both an empty place and "0" mean no effect, so a table can skip one item and still name an
    // effect for the next.
    if (!effectOf[i].empty() && effectOf[i] != "0")
      AnimationManager::showEffect(effectOf[i], effectOf[i], *cell, ui::pointIn(*cell, {0.5f, 0.5f}),
                                   {.z = 1});
    // A badge of 3 shows the picture level_3, while 0 shows none.
    if (wholeNumber(badgeOf[i]) > 0)
      ui::addChildEx(cell, ui::newSpr(packPicture(fmt::format("level_{}", badgeOf[i]))), {0, 1}, {},
                     anchored(0, 1).z(51));
  }
}
