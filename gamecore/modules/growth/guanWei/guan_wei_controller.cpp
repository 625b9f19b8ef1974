// Official ranks. The replies only confirm; the new rank and seal arrive as attribute changes.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/zhanli_panel.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/growth/guanWei/guan_wei_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei_exchange_view.h"
#include "gamecore/modules/growth/guanWei/guan_wei_model.h"
#include "gamecore/modules/growth/guanWei/guan_wei_view.h"
#include "gamecore/modules/growth/guanWei/guanyin_views.h"
#include "gamecore/proto/guanwei.h"
#include "gamecore/stores/role_events.h"

namespace {

// Connects the rank and seal windows, the server's replies and the red points. Everything is
// registered once in init(), and the replies write nothing to the model except the number of
// exchanges left.
struct GuanWeiController : Feature {
  void init() override {
    using GrowthWidgets::showSuccess;
    on<m_guanwei_info_toc>(
        [](auto& reply) { GuanWeiModel::getInstance().remain_exchange_times = reply.remain_exchange_times; });
    on<m_guanwei_exchange_toc>([](auto& reply) {
      // The reply brings the new count, so it need not be requested again after an exchange.
      GuanWeiModel::getInstance().remain_exchange_times = reply.remain_exchange_times;
      showSuccess("兑换成功");
    });
    on<m_guanwei_level_up_toc>([](auto&) {
      showSuccess("升级成功");
      RoleController::playRoleLevelUpEffect();
    });
    on<m_guanwei_load_toc>([](auto&) { showSuccess("穿戴成功"); });
    on<m_guanwei_unload_toc>([](auto&) { showSuccess("卸载成功"); });
    // Lets item code take the seal off through a hook, without depending on this feature.
    itemPorts.unloadSeal = [] { ProtoManager::send(m_guanwei_unload_tos{}); };

    // The rank window draws from both sheets: its picture comes from guanWei and the arrow between
    // the steps from realm.
    const std::vector<std::string_view> sheets = {"allPlist/guanWei.plist", "allPlist/realm.plist"};
    window<GuanWeiView>(EventType::OPEN_CLOSE_GUANWEI_VIEW, {.sheets = sheets});
    window<GuanWeiRightView>(EventType::OPEN_CLOSE_GUANYIN_DETAIL_VIEW, {.sheets = sheets, .dormant = true});
    window<GuanWeiExchangeView>(EventType::OPEN_CLOSE_GUANWEI_EXCHANGE_VIEW,
                                {.sheets = sheets, .dormant = true});

    const auto recompute = [] { GuanWeiModel::getInstance().updateNotice(); };
    // Here the check is handed over as a function, while recompute pushes the same conditions into
    // the two main notices.
    hold(ZhanliPanel::addNotice(ZhanliPanel::guanWei, GuanWeiModel::isNotices));
    onGameEnter(recompute);
    listen(EventType::SHEN_QI_OPENED_SYSTEM, recompute);
    // Each of these can change a red point: silver and gold decide whether a seal is affordable,
    // level and star decide the next step and the seals within reach, and the seal id tells
    // whether one is worn.
    for (auto* change : {&EventType::ROLE_SILVER_CHANGED, &EventType::ROLE_GOLD_CHANGED,
                         &EventType::UPDATE_ROLE_GUANWEI_LEVEL, &EventType::UPDATE_ROLE_GUANWEI_STAR,
                         &EventType::UPDATE_ROLE_GUANYIN_ID})
      listen(*change, recompute);
    listen(EventType::EXCHANGE_SCORE_CHANGE, [recompute](ScoreTotal total) {
      // The event covers other scores too, but prestige is the one that rank depends on.
      if (total.type == ExchangeShopModel::SHENGWANG) recompute();
    });
  }
};
const FeatureOf<GuanWeiController> registered{"guanWei"};

}  // namespace
