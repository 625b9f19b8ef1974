/*
 * Connects the card handbook with the server, the bag and the handbook experience. The card list
 * is requested on entering the game, and it and the replies to activation and star gain go through
 * setInfoList, which also works out the red points. Changes of the bag or the experience go
 * through check_ instead, which leads to initNotice.
 */
#include "gamecore/common/feature.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/collections/once_a_frame.h"
#include "gamecore/modules/collections/tuJian/tu_jian_events.h"
#include "gamecore/modules/collections/tuJian/tu_jian_view.h"
#include "gamecore/modules/collections/zhanli_panel.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/stores/bag_model.h"

namespace {

void cardImproved(const p_tujian_info& record) {
  // A list of one record, which leaves the stars of the other cards alone.
  TuJianModel::getInstance().setInfoList({&record, 1});
  GameMusicManager::playEffect("sounds/c1_roleLevelUp.mp3");
}

struct TuJianController : Feature {
  void init() override {
    window<TuJianView>(EventType::OPEN_CLOSE_TUJIAN_VIEW, {.sheets = {"allPlist/tujian.plist"}});
    hold(ZhanliPanel::addNotice(ZhanliPanel::tuJian, [] { return TuJianModel::getInstance().isNotice(); }));

    const auto requestCards = [] { ProtoManager::send(m_tujian_list_tos{}); };
    onGameEnter(requestCards, 3);
    hold(BagModel::getInstance().changed.listen([this](const BagChange& change) {
      // after is null when the goods have left the bag, and then the kind is read from before.
      // Other kinds can't affect the handbook.
      if ((change.after ? change.after : change.before)->itemConfig->kind == TuJianModel::cardKind)
        check_.request();
    }));
    hold(ExchangeShopModel::getInstance().update_score.listen([this](ScoreTotal score) {
      if (score.type == ExchangeShopModel::TU_JIAN_EXP) check_.request();
    }));

    on<m_tujian_list_toc>([](const auto& reply) { TuJianModel::getInstance().setInfoList(reply.info_list); });
    on<m_tujian_activate_toc>([](const auto& reply) { cardImproved(reply.info); });
    on<m_tujian_upgrade_toc>([](const auto& reply) { cardImproved(reply.info); });
    // Only the sound is played here; the red points follow from the bag and score changes heard
    // above.
    on<m_tujian_explode_toc>([](const auto&) { GameMusicManager::playEffect("sounds/jianjinbi.mp3"); });
  }

 private:
  OnceAFrame check_{[] { TuJianModel::getInstance().initNotice(); }};
};
const FeatureOf<TuJianController> handbookFeature{"tuJian"};

}  // namespace
