// The replies about nearby players.
#include <algorithm>

#include "gamecore/common/feature.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/pvp/mirror_fight.h"
#include "gamecore/modules/pvp/nearBody/near_body_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/services/strong/strong_model.h"
#include "gamecore/proto/pk_mirror.h"

namespace {

// Passes the replies on to NearBodyModel, whose signals redraw the page, and reacts to the change
// of map that starts or ends a fight.
class NearBodyController : public Feature {
  void init() override {
    on<m_pk_mirror_info_toc>([](const auto& record) { NearBodyModel::getInstance().updateNearData(record); });
    on<m_pk_mirror_buy_pk_toc>([](const auto& reply) {
      // This reply brings the PK value alone, so the rest of the stored record stays as it was.
      NearBodyModel::getInstance().updatePKValue(reply.pk_value);
      Pvp::praise("成功减少PK值");
    });
    on<m_pk_mirror_challenge_toc>([](const auto&) {});  // the change of map follows
    on<m_pk_mirror_result_toc>([](const auto& result) {
      // A win ends with the tip; a defeat also opens the failure screen.
      Pvp::tellFightResult(result.is_succ);
      if (!result.is_succ) Pvp::showDefeat();
    });
    on<m_pk_mirror_rank_toc>([](m_pk_mirror_rank_toc reply) {
      // The view reads the list by position, so it must be in order before it is stored: ranks 3,
      // 1, 2 become 1, 2, 3. Equal ranks keep the order in which they came.
      std::ranges::stable_sort(reply.rank_list, {}, &p_pk_mirror_rank::rank);
      NearBodyModel::getInstance().rankData.setModel(std::move(reply));
    });
    listen(EventType::CHANGED_MAP_A, mapChanged);
  }

  // The ladder hears of the map after this, and has the last word about the button.
  static void mapChanged() {
    if (!NearBodyModel::isInNearMap(GameGlobal.map.mapId))
      return Dispatcher::dispatchEvent(EventType::HIDE_SHOW_STRONG_BTN, false);
    // On a fight map the hub closes, and the strong button is left to StrongModel's check.
    Pvp::close(EventType::OPEN_CLOSE_JING_JI_VIEW);
    StrongModel::getInstance().checkHasNotify();
  }
};

const FeatureOf<NearBodyController> nearbyController{"nearBody"};

}  // namespace
