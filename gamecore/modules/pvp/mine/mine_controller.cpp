/*
 * Keeps the mining state in step with the server and decides which mining windows are open.
 * Replies about the player's own run go into MineModel, and a finished run also puts up a push
 * icon that stays until its yield is collected or the tip is dismissed. For the miners of others
 * it keeps a robbery flag per monster, asked for when the miner comes into view and used for both
 * its tag and the offer to rob it. Changing maps clears those flags and adds or removes the mine's
 * own panel.
 */
#include "gamecore/modules/pvp/mine/mine_controller.h"

#include "gamecore/common/feature.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/pvp/mine/mine_events.h"
#include "gamecore/modules/pvp/mine/mine_model.h"
#include "gamecore/modules/pvp/mirror_fight.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/records/reward.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"

void MineController::enterMineMap() {
  // The first number of the setting is the map to enter; with an empty setting nothing happens.
  const auto maps = GameUtil::miscNumbers("jingji_kuangdong");
  if (!maps.empty()) Pvp::changeToMap(static_cast<int>(maps.front()));
}

void MineController::removePush() {
  MainUIModel::getInstance().removePush(PushType::miningReward);
  Pvp::close(EventType::OPEN_CLOSE_MINE_REWARD_TIP);
}

namespace {

class MineFeature : public Feature {
  void init() override {
    on<m_mirror_mining_info_toc>(runDescribed);
    on<m_mirror_mining_upgrade_toc>(upgraded);
    on<m_mirror_mining_employ_toc>([](const auto&) {
      Pvp::praise("雇佣成功");
      Pvp::close(EventType::OPEN_CLOSE_MINE_VIEW);
    });
    on<m_mirror_mining_quick_finish_toc>([](const auto&) {});  // the yield follows
    on<m_mirror_mining_finish_toc>(runFinished);
    on<m_mirror_mining_reward_toc>([](const auto&) { yieldCollected(); });
    on<m_mirror_mining_logs_toc>([](const auto& reply) { mine().mining_logs.setModel(reply); });
    on<m_mirror_mining_watch_toc>(minerDescribed);
    // A robbery marks the miner with 1, so mayRob refuses it from then on and its tag is redrawn.
    on<m_mirror_mining_rob_toc>([](const auto& reply) { setRobFlag(reply.monsterid, 1); });
    on<m_mirror_mining_rob_flag_toc>([](const auto& reply) {
      for (const p_k_v& flag : reply.monster_rob_flags) setRobFlag(flag.key, flag.val);
    });
    on<m_mirror_mining_pkresult_toc>([](const auto& result) {
      Instances::endRun();
      if (!result.is_succ) Pvp::showDefeat();
    });
    // The click merely asks about the miner. The offer opens in minerDescribed, when the answer
    // has come.
    listen(EventType::CLICK_MINER_MONSTER, [](int id) { ProtoManager::send(m_mirror_mining_watch_tos{id}); });
    listen(EventType::CHANGED_MAP_A, [this] { mapChanged(); });
    listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) {
      constexpr int robbery = 720000;
      if (GameGlobal.map.mapId == robbery) loss.usedTry = true;
    });
    const auto requestRun = [] { ProtoManager::send(m_mirror_mining_info_tos{}); };
    onGameEnter(requestRun);

    scenePorts.minerCame = [](const Monster& miner) {
      // Asks once the miner is in view and its flag isn't known, so a miner that comes back on the
      // same map causes no second request after the answer.
      if (!mine().grob_data.contains(miner.mdata.monsterid))
        ProtoManager::send(m_mirror_mining_rob_flag_tos{{miner.mdata.monsterid}});
    };
    scenePorts.minerTag = [](const Monster& miner) {
      return mayRob(miner.mdata.monsterid, &miner) ? "可掠夺" : "";
    };
  }

  static MineModel& mine() { return MineModel::getInstance(); }

  void mapChanged() {
    // The flags belong to the miners of the map just left, so they are asked for afresh on the new
    // one.
    mine().grob_data.clear();
    Pvp::close(EventType::OPEN_CLOSE_MINE_INFO_VIEW);
    if (!isMiningMap()) {
      ui::removeSelf(panel_);
      return Pvp::close(EventType::OPEN_CLOSE_MINE_REWARD_VIEW);
    }
    Pvp::close(EventType::OPEN_CLOSE_JING_JI_VIEW);
    // Going from one mining map to another keeps the panel, and with it the end of this function
    // is skipped.
    if (panel_) return;
    panel_ = ui::addChild(*LayerManager::uiLayer, MineController::newMineOpView(), At().z(2));
    // Has an effect only if a yield is waiting, by the mayOpen rule of that window. This is how a
    // player who comes to collect gets to see it.
    Pvp::open(EventType::OPEN_CLOSE_MINE_REWARD_VIEW);
  }

  // --- The player's run ---

  static void runDescribed(const m_mirror_mining_info_toc& run) {
    mine().updateMineInfo(run);
    // The reply to collecting may have been lost with the connection.
    if (!mine().is(MineModel::digging) && !mine().is(MineModel::finished)) forgetYield();
  }

  static void upgraded(const m_mirror_mining_upgrade_toc& reply) {
    // Works on a copy and hands it back through updateMineInfo, so the model takes the change as a
    // whole.
    auto state = mine().getMineInfo();
    if (!state) return;
    if (reply.is_upgrade)
      Pvp::praise("提升品质成功");
    else
      Pvp::warn(fmt::format("提升品质失败，增加祝福值{}", std::int64_t{reply.bless} - state->bless));
    state->miner_type = reply.miner_type;
    state->bless = reply.bless;
    state->upgrade_times = reply.upgrade_times;
    mine().updateMineInfo(*state);
  }

  static void runFinished(const m_mirror_mining_finish_toc& yield) {
    // The window reads the yield while it is built, so one that is open is closed first and built
    // again with the new figures.
    Pvp::close(EventType::OPEN_CLOSE_MINE_REWARD_VIEW);
    mine().mining_reward_info = yield;
    Pvp::open(EventType::OPEN_CLOSE_MINE_REWARD_VIEW);
    MainUIModel::getInstance().addPush(
        {PushType::miningReward, [] { Pvp::open(EventType::OPEN_CLOSE_MINE_REWARD_TIP); }});
  }

  static void forgetYield() {
    Pvp::close(EventType::OPEN_CLOSE_MINE_REWARD_VIEW);
    mine().mining_reward_info.reset();
    MineController::removePush();
  }

  static void yieldCollected() {
    forgetYield();
    // With tries left, the window for hiring the next miner follows at once.
    if (mine().getMineNum().left > 0) Pvp::open(EventType::OPEN_CLOSE_MINE_VIEW);
  }

  // --- The miners of others ---

  /// Not before the server has said so.
  static bool mayRob(int id, const Monster* miner) {
    constexpr int protectedState = 11;
    // An unknown id and a flag other than 0 both refuse. With flag 0 the miner may be robbed
    // unless it is present in state 11; a null miner skips that test.
    const auto flag = mine().grob_data.find(id);
    return flag != mine().grob_data.end() && flag->second == 0 &&
           !(miner && miner->mdata.state == protectedState);
  }

  static void setRobFlag(int id, int flag) {
    mine().grob_data[id] = flag;
    // The miner may not be in the scene. Its flag is kept all the same, and minerTag reads it
    // later.
    if (Monster* miner = ElementsManager::alreadyHave<Monster>(id)) miner->handleGrobTag();
  }

  // Takes the message by value because can_rob is overwritten with the client's own finding before
  // the message goes on to the window.
  static void minerDescribed(m_mirror_mining_watch_toc miner) {
    miner.can_rob = mayRob(miner.monsterid, ElementsManager::alreadyHave<Monster>(miner.monsterid));
    if (!miner.can_rob) return Pvp::warn("矿工不可掠夺");
    Pvp::close(EventType::OPEN_CLOSE_MINE_INFO_VIEW);
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_MINE_INFO_VIEW, {.data = miner});
  }

  Ref<> panel_;
};

const FeatureOf<MineFeature> mineFeature{"mine/MineController"};

}  // namespace
