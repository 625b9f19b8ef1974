#include "gamecore/modules/commerce/recharge/views/vip_ke_fu_view.h"

#include "gamecore/common/reward_strip.h"
#include "gamecore/config/tables/super_vip_agent_service.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/stores/my_role.h"

namespace {

constexpr const char* serviceBenefits =
    "1、首次认证即送专属礼包<br/>2、问题优先处理，无需排队<br/>3、量身定制成长攻略<br/>4、一对一贴心服务<br/"
    ">5、游戏资讯抢先知晓";
constexpr const char* howToAddService =
    "添加方式：截图保存本页面，在聊天消息或手机相册中识别图中的二维码，即可添加您的专属客服。";

}  // namespace

VipKeFuView::VipKeFuView() : BasePanel({.title = "VIP客服"}) {
  const ui::Form form(*this, "vipKeFu");
  const auto add = [&](Own<Node> node, std::string_view key, const At& place = {}) {
    return form.add(key, std::move(node), place);
  };
  add(ui::new9Spr("#common/panel0_2.png", {436, 560}), "left", anchored(0, 0));
  add(ui::new9Spr("#common/panel0_2.png", {676, 560}), "right", anchored(0, 0));
  add(ui::newSpr("#vipKeFu/28.png"), "portrait");
  add(ui::newSpr("#vipKeFu/25.png"), "slogan");
  add(ui::newSpr("#vipKeFu/26.png"), "benefitsTitle");
  add(ui::newSpr("#vipKeFu/27.png"), "giftTitle");
  add(ui::new9Spr("ui/filter.png", {620, 4}), "divider");
  add(ui::newHtmlLabel(Markup::of(serviceBenefits), {.width = 405, .size = 18, .lineGap = 14}), "benefits",
      anchored(0, 1));
  add(ui::newHtmlLabel(howToAddService, {.width = 505, .size = 16, .color = ui::color::orange, .lineGap = 6}),
      "howTo", anchored(0, 1));

  // May be null when the agent has no row. The code picture then stays out, since another agent's
  // code would lead players to the wrong contact, while the gift below falls back to the row
  // "debug".
  const SuperVipAgentServiceRow* own = gameconfig::superVip_agent_service[DataGlobal.agent_name];
  if (own && !own->ActCode.empty()) {
    const auto code = add(ui::newSpr(fmt::format("ui/{}.png", own->ActCode)), "code");
    // Brings pictures of differing size to a width of 140: one 280 wide gets the scale 0.5.
    code->setScale(140 / code->getContentSize().width);
  }
  if (const auto* row = own ? own : gameconfig::superVip_agent_service["debug"])
    add(make<ShowGoodsTableView>(
            ShowGoodsTableView::Options{.rewardStr = row->reward[myRole.category], .showNum = 6, .space = 2}),
        "gift");
}
