// Hears of the bosses of the secret realms, which the server sends unasked.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/boss_page_window.h"
#include "gamecore/modules/bosses/bossFB/miJing/mi_jing_views.h"
#include "gamecore/modules/bosses/bossNotice/boss_notice.h"

namespace {

// Drops the bosses that have no row and logs each. This has to happen before anything reaches the
// model, which dereferences getConfig() without a check when it sorts and when it looks for hints.
p_new_boss withKnownBosses(p_new_boss realm) {
  std::erase_if(realm.boss_list, [](const p_yewai_boss2& boss) {
    if (MiJingModel::getConfig(boss)) return false;
    Log::warn("bossFB", "boss {} of realm {} has no row and is skipped", boss.typeid_, boss.type);
    return true;
  });
  return realm;
}

struct MiJingBossController : Feature {
  void init() override {
    on<m_new_boss_list_toc>([](m_new_boss_list_toc list) {
      for (p_new_boss& realm : list.boss_list) realm = withKnownBosses(realm);
      MiJingModel::getInstance().initBossList(list.boss_list);
      // Comes after the store is filled, because the hints are worked out from it.
      BossFBModel::getInstance().updateTipNum();
    });
    on<m_new_boss_update_toc>([](const m_new_boss_update_toc& update) {
      // The filtered copy serves both the store and the loop below, so getConfig() cannot return
      // null there.
      const p_new_boss realm = withKnownBosses(update.boss);
      MiJingModel::getInstance().updateBossInfor(realm);
      BossFBModel::getInstance().updateTipNum();
      for (const p_yewai_boss2& boss : realm.boss_list)
        BossNoticeController::updateBossNotice(boss.type, MiJingModel::getConfig(boss)->group_id, boss.state);
    });
    // The panel appears only if the map has a row, that row has the style of a secret realm and a
    // boss belongs to the map. On other maps nothing happens.
    listen(EventType::CHANGED_MAP_A, [] {
      const auto* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
      const auto* boss = gameconfig::realmBossOfMap[GameGlobal.map.mapId];
      if (map && map->index == MapStyle::secretRealm && boss) showMiJingBossFbInforView(*boss);
    });
    window<BossPageWindow<ShenZhuangBossView>>(EventType::OPEN_CLOSE_SHEN_ZHUANG_BOSS_PAGE,
                                               {.sheets = {"allPlist/tiaozhanboss.plist"}, .dormant = true});
  }
};
const FeatureOf<MiJingBossController> miJingBossController{"bossFB"};

}  // namespace
