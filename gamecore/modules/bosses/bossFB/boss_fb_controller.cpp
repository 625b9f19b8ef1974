// Opens the boss hall, hears of the field, mutant and ancient bosses, and keeps the hall's hints current.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/ancient_boss.h"
#include "gamecore/config/tables/vary_boss_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_view.h"
#include "gamecore/modules/bosses/bossFB/share_reward_float.h"
#include "gamecore/modules/bosses/bossNotice/boss_notice.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/proto/ancientboss_update.h"
#include "gamecore/proto/boss_share_reward.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/place.h"

namespace {

// Takes an untyped pointer because the three kinds of boss have rows of different types. An
// unknown id is logged and skipped.
bool hasBossRow(const void* row, int id) {
  if (!row) Log::warn("bossFB", "boss {} has no row and is skipped", id);
  return row != nullptr;
}
bool isKnownBoss(const p_yewai_boss& group) {
  return hasBossRow(gameconfig::yewaiBossVO[group.group_id], group.group_id);
}
bool isKnownBoss(const p_vary_boss& boss) {
  return hasBossRow(gameconfig::varyBossVO[boss.typeid_], boss.typeid_);
}
bool isKnownBoss(const p_ancient_boss& boss) {
  return hasBossRow(gameconfig::ancientBoss[boss.typeid_], boss.typeid_);
}
// Picks the isKnownBoss() overload by the element type and keeps the order of the rest. Dropping
// unknown bosses at the entrance lets later code look up their rows without a check of its own.
template <class Boss>
std::vector<Boss> knownBosses(std::vector<Boss> bosses) {
  std::erase_if(bosses, [](const Boss& boss) { return !isKnownBoss(boss); });
  return bosses;
}

class BossFBController : public Feature {
 public:
  void init() override {
    window<BossFBView>(EventType::OPEN_CLOSE_BOSSFB_VIEW,
                       {.sheets = {"allPlist/tiaozhanboss.plist", "allPlist/quanMingBoss.plist"},
                        .mayOpen = [](const OpenClose&) { return BossFBView::mayOpen(); }});
    const auto requestBosses = [] { ProtoManager::send(m_yewaiboss_info_tos{}); };
    onGameEnter(requestBosses, 0.5);
    hearBosses();
    followHints();

    on<m_boss_share_reward_toc>([this](const m_boss_share_reward_toc& reward) {
      std::vector<int> itemTypes;
      for (const p_goods& goods : reward.reward_list) itemTypes.push_back(goods.typeid_);
      // Rewards can follow each other closely; the former float is taken away first so that two do
      // not overlap.
      ui::removeSelf(rewardFloat_);
      rewardFloat_ = showShareRewardFloat(std::move(itemTypes));
    });

    listen(EventType::REQUEST_DABAO_FB_INFO, [] {
      // The switch is read at each request here, but only once, during init(), for the listener
      // below.
      if (Dormant::awake) ProtoManager::send(m_gold_boss_info_tos{});
    });
    if (Dormant::awake) on<m_gold_boss_info_toc>([this](auto& list) { model_.setGoldBoss(list.boss_list); });
  }

 private:
  // A full list replaces all three kinds at once, while the updates change a single entry. The
  // model is always changed before the hints are counted, since updateTipNum() reads what the
  // model then holds.
  void hearBosses() {
    on<m_yewaiboss_info_toc>([this](const m_yewaiboss_info_toc& lists) {
      model_.initYeWaiBossInfor(knownBosses(lists.boss_list), knownBosses(lists.vary_list),
                                knownBosses(lists.ancient_list));
      model_.updateTipNum();
    });
    on<m_yewaiboss_update_toc>([this](const m_yewaiboss_update_toc& update) {
      // An unknown group must reach neither the model nor the notice.
      if (!isKnownBoss(update.boss_info)) return;
      model_.updateYeWaiBossInfor(update.boss_info);
      model_.updateTipNum();
      BossNoticeController::updateBossNotice(BossNoticeType::field, update.boss_info.group_id, update.type);
    });
    // Needs no check for a row: the model only overwrites mutants it already has, and those passed
    // the check when the full list came.
    on<m_yewaiboss_update_vary_toc>([this](auto& update) { model_.updateVaryBossInfor(update.boss_info); });
    on<m_ancientboss_update_toc>([this](const m_ancientboss_update_toc& update) {
      const p_ancient_boss& boss = update.boss_info;
      if (!isKnownBoss(boss)) return;
      model_.updateAncientBoss(boss);
      model_.updateTipNum();
      // The model is kept current even while the system is locked, so its state is right once it
      // opens; only the notice waits for the level. The row is sure to exist, as isKnownBoss() has
      // found it above.
      if (GameUtil::hasOpenLevel(BossFBModel::ancientSystem))
        BossNoticeController::updateBossNotice(BossNoticeType::ancient,
                                               gameconfig::ancientBoss.at(boss.typeid_).group_id, boss.state);
    });
  }

  void followHints() {
    // The icon gets a function instead of a value, so each question is answered from the model's
    // present state. The hall's level comes first: a locked hall shows no hint, whatever the
    // count.
    hold(MainIcons::add("tiaozhanboss", {.isNotice = [this] {
                          return GameUtil::hasOpenLevel(BossFBModel::hallSystem) && model_.isNotice() > 0;
                        }}));
    // The role's level, grade and super VIP level can change the hints without any message about a
    // boss, so each of them starts a recount.
    const auto recount = [this] { model_.updateTipNum(); };
    listen(EventType::ROLE_LEVEL_CHANGED, recount);
    listen(EventType::ROLE_GRADE_CHANGED, recount);
    listen(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE, recount);
    listen(EventType::UPDATE_BOSS_HALL_TIP_NUM, recount);
    listen(EventType::EXCHANGE_SCORE_CHANGE, [recount](ScoreTotal total) {
      // Other kinds of score share this event. Boss score counts because the hints include whether
      // BossScoreModel can level up.
      if (total.type == ExchangeShopModel::BOSSSCORE) recount();
    });
  }

  BossFBModel& model_ = BossFBModel::getInstance();
  Ref<> rewardFloat_;
};
const FeatureOf<BossFBController> bossFBController{"bossFB"};

}  // namespace
