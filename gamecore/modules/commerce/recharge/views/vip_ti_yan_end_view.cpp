/*
 * Shows a picture, a text from the description table and a button that leads to the VIP page of
 * the recharge window. It opens under the fixed name in the header, by which PanelManager also
 * closes it.
 */
#include "gamecore/modules/commerce/recharge/views/vip_ti_yan_end_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/ui/long_text.h"

VipTiYanEndView::VipTiYanEndView() : BasePanel({.style = ui::PanelStyle::medium, .size = {628, 440}}) {
  const ui::Form form(*this, name);
  // Must come before the "#goldBuy" picture below, which is taken from this sheet.
  keep(ui::addPlist(sheet));
  ui::addDimming(*this);
  ui::closeOnTouchOutside(*this);
  form.add("picture", ui::newSpr("#goldBuy/bg_tiyan.png"));
  if (const GameDescRow* help = gameconfig::gameDesc[174])
    form.add("text", ui::newScrollingText(Markup::of(std::string(help->desc)), {305, 199},
                                          {.size = 16, .lineGap = 8}));
  const auto look = form.add("lookBtn", ui::newYellowButton("立即查看"));
  GameUtil::addRedEffToBtn(*look);
  look->onClick([this] {
    // Closes first; the call that follows uses no member of this view.
    onCloseClickedHandler();
    OfferWidgets::openRecharge(RechargeTab::vip);
  });
}
