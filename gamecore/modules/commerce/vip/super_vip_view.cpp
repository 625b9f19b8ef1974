/*
 * Builds the window for the personal service: four ticked services, the steps for verification, a
 * recharge button and a contact to write to. The contact comes from VipModel as two parts, of
 * which addContact() shows one and, where the platform allows, offers to copy it.
 */
#include "gamecore/modules/commerce/vip/super_vip_view.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/vip/vip_model.h"
#include "gamecore/platform/device.h"
#include "gamecore/util/strings.h"

SuperVipView::SuperVipView()
    : BasePanel(
          {.style = ui::PanelStyle::plain, .bgImg = "#superVip/bg.png", .titleImg = "#superVip/title.png"}) {
  form_.add("mark", ui::newSpr("#superVip/mark.png"));
  for (int i = 1; i <= 4; ++i) {
    const auto tick = form_.add(fmt::format("tick{}", i), ui::newSpr("#superVip/tick.png"));
    // The service picture is a child of its tick, starting 8 beyond the right edge, so moving the
    // tick in the form moves both.
    ui::addChildEx(tick, ui::newSpr(fmt::format("#superVip/service{}.png", i)), {1, 0.5f}, {8, 0},
                   anchored(0, 0.5f));
  }
  const Markup steps = "验证填写信息：" + HtmlUtil::font("角色名、区服,", ui::color::yellow, 16) +
                       "验证成功后" + "<br/>"_markup + "即可享受贴心服务";
  form_.add("steps", ui::newHtmlLabel(steps, {.size = 16, .lineGap = 6}), anchored(0, 1));
  form_.add("buyBtn", ui::newYellowButton("立即充值"))->onClick([] { OfferWidgets::openRecharge(); });
  addContact();
}

void SuperVipView::addContact() {
  auto contacts = split(VipModel::getInstance().getFrechangeInfo().vip_qq, "|");
  // Guarantees both entries: "123" becomes "123" and an empty text, and parts after the second are
  // dropped.
  contacts.resize(2);
  // An empty or zero first part means there is no QQ number: "0|abc" shows abc as the WeChat
  // contact.
  const bool hasQQ = !contacts[0].empty() && wholeNumber(contacts[0], -1) != 0;
  // The click handler runs after this method has returned, so it takes a string of its own.
  const std::string number(contacts[hasQQ ? 0 : 1]);
  form_.left("contact", ui::newLabel((hasQQ ? "QQ号: " : "微信: ") + number,
                                     {.size = hasQQ ? 18 : 16, .color = ui::color::green}));

  // The copy button needs either a client that passes the version check or Windows; elsewhere the
  // contact is only shown.
  if (!largeThenVersion_0_3_2() && !GameGlobal.isWindows) return;
  form_.add("copyBtn", ui::newBlueButtonSmall("复制号码"))->onClick([number] {
    ui::showTip(device().copyText(number) ? "复制成功！" : "复制号码失败！");
  });
}
