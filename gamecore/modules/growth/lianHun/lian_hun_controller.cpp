// Soul refining. The state follows the server in the live game too; only the window is dormant.
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/growth/lianHun/lian_hun_events.h"
#include "gamecore/modules/growth/lianHun/lian_hun_model.h"
#include "gamecore/modules/growth/lianHun/lian_hun_view.h"
#include "gamecore/proto/soul.h"

namespace {

// Lets a level through only if soulVO has a row for it. A refused level leaves the model as it
// was, so currentSoul(), which looks the row up with at(), does not meet a level from the server
// that has no row.
bool isSoulLevel(int level) {
  if (!gameconfig::soulVO[level]) Log::warn("growth", "skipped soul level {}", level);
  return gameconfig::soulVO[level];
}

struct LianHunController : Feature {
  void init() override {
    LianHunModel& model = LianHunModel::getInstance();
    on<m_soul_info_toc>([&model](auto& reply) {
      if (isSoulLevel(reply.soul_level)) model.setData(reply.soul_level);
    });
    on<m_soul_level_up_toc>([&model](auto& reply) {
      if (isSoulLevel(reply.soul_level)) model.setUpData(reply.soul_level);
    });
    // This answer brings no level to the model; only what the soul power can pay for is looked at
    // again.
    on<m_soul_exchange_toc>([&model](auto&) { model.updateNotice(); });
    // The model stays at level 0 until the answer to this request passes through setData().
    onGameEnter([] { ProtoManager::send(m_soul_info_tos{}); }, 0);
    listen(EventType::EXCHANGE_SCORE_CHANGE, [&model](ScoreTotal total) {
      // Other scores do not enter soulPower(), so their changes are ignored.
      if (total.type == ExchangeShopModel::HUNLI) model.updateNotice();
    });
    window<LianHunView>(EventType::OPEN_CLOSE_LIAN_HUN_VIEW,
                        {.sheets = {"allPlist/lianHun.plist", "allPlist/realm.plist"}, .dormant = true});
  }
};
const FeatureOf<LianHunController> registered{"lianHun"};

}  // namespace
