// Fashions: fetches them after the login, follows the server's changes and tells of new ones.
#include "gamecore/common/feature.h"
#include "gamecore/modules/items/fashion/fashion_events.h"
#include "gamecore/modules/items/fashion/role_fashion_model.h"
#include "gamecore/modules/items/fashion/role_fashion_view.h"
#include "gamecore/proto/depot.h"
#include "gamecore/proto/fashion.h"
#include "gamecore/ui/notices.h"

namespace {

// The model does the bookkeeping and this feature does the telling: init ties the server's events
// to the two, and nothing about fashions is stored here.
struct FashionController : Feature {
  void init() override {
    window<RoleFashionView>(EventType::OPEN_CLOSE_ROLE_FASHION_VIEW, {.sheets = {"allPlist/fashion.plist"}});
    onGameEnter(fetch, 2);
    listen(EventType::FASHION_DEPOT_INFO, [](const m_depot_info_toc& reply) {
      RoleFashionModel::getInstance().depot_info(reply.goods_lst);
    });
    listen(EventType::FASHION_DEPOT_UPDATE, update);
    on<m_fashion_load_toc>([] { tell("穿戴成功"); });
    on<m_fashion_unload_toc>([] { tell("卸载成功"); });
  }

  static void fetch() { ProtoManager::send(m_depot_info_tos{.depot_id = fashionDepotId}); }
  static void tell(const Text& news) { ui::showTip(news, {.color = ui::color::green}); }

  // The loop must run before depot_update. It compares the push with the old records, and once
  // they are replaced, find would return the new ones and no news would be told. A pushed level 3
  // over an owned level 2 tells of the upgrade; an equal level, as after a mere change of state,
  // says nothing.
  static void update(const m_depot_goods_update_toc& push) {
    RoleFashionModel& fashions = RoleFashionModel::getInstance();
    for (const p_goods& fashion : push.add_goods_list) {
      // Points into the model's own list, so it must not be kept beyond depot_update below.
      const p_goods* owned = fashions.find(fashion.id);
      if (!owned)
        tell("恭喜获得时装：" + fashion.name);
      else if (fashion.level > owned->level)
        tell(fmt::format("已有{}，自动升一级", fashion.name));
    }
    fashions.depot_update(push.add_goods_list, push.del_goods_list);
  }
};

const FeatureOf<FashionController> registered{"fashion/FashionController"};

}  // namespace
