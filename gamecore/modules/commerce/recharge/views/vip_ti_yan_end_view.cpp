#include "gamecore/modules/commerce/recharge/views/vip_ti_yan_end_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/ui/long_text.h"

VipTiYanEndView::VipTiYanEndView() : BasePanel({.style = ui::PanelStyle::medium, .size = {628, 440}}) {
  const Layout layout{name};
  keep(ui::addPlist(sheet));
  ui::addDimming(*this);
  ui::closeOnTouchOutside(*this);
  ui::addChildAuto(layout, *this, ui::newSpr("#goldBuy/bg_tiyan.png"), "picture");
  if (const GameDescRow* help = gameconfig::gameDesc[174])
    ui::addChildAuto(
        layout, *this,
        ui::newScrollingText(Markup::of(std::string(help->desc)), {305, 199}, {.size = 16, .lineGap = 8}),
        "text");
  const auto look = ui::addChildAuto(layout, *this, ui::newYellowButton("立即查看"), "lookBtn");
  GameUtil::addRedEffToBtn(*look);
  look->onClick([this] {
    onCloseClickedHandler();
    OfferWidgets::openRecharge(RechargeTab::vip);
  });
}
