// Keeps both generations of artifacts in step with the server, and opens the systems that wait for them.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/modules/characters/role/role_red_model.h"
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/modules/collections/shenqi/window/shenqi_tips.h"
#include "gamecore/modules/collections/shenqi/window/shenqi_view.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/skills/teji/teji_model.h"
#include "gamecore/stores/store_ports.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

ShenQiModel& firstArtifacts() { return ShenQiModel::getInstance(); }
ShenQi2Model& secondArtifacts() { return ShenQi2Model::getInstance(); }

// One hint stands for both generations, so it goes out only when neither has anything to do.
void updateArtifactNotice() {
  constexpr int hint = 17;
  dispatchEvent(UPDATE_MAINUI_RED_POINT, "shenqi");
  dispatchEvent(ADD_REMOVE_NOTIFY_DATA,
                {hint, firstArtifacts().isNotices() || secondArtifacts().isNotices()});
  dispatchEvent(SHOW_HIDE_REWARD_ICON);
}

// The common end of both activations. The window is closed before the event goes out, and the
// callers show their tip only afterwards.
void artifactActivated(int id) {
  firstArtifacts().setCurrJiHuoShenQiID(id);
  dispatchEvent(OPEN_CLOSE_SHENQISYSTEM_VIEW, {.tag = OpenClose::close});
  dispatchEvent(ON_ACTIVATE_SHEN_QI, id);
}

// Connects the server's messages, the two models and the rest of the game. Messages go into the
// models, whose signals lead to artifactsChanged(); other modules put their questions through the
// ports set in init().
struct ShenQiController : Feature {
  void init() override {
    systemOpenPorts.isShenQiActive = [](int sort) { return firstArtifacts().isActive(sort); };
    systemOpenPorts.isJiHuoShenQi = [](int id) { return secondArtifacts().isJiHuoShenQi(id); };
    systemOpenPorts.checkOpenOldShenQi = [](int id) { return secondArtifacts().checkOpenOldShenQi(id); };
    storePorts.isNotShenQiRewardGood = [](int typeId) {
      return firstArtifacts().isNotShenQiRewardGood(typeId);
    };

    MainScreen::guests.artifactIcon = getShenQiNoticeIcon;
    window<ShenQiView>(OPEN_CLOSE_SHENQISYSTEM_VIEW,
                       {.sheets = {"allPlist/shenqi.plist", "allPlist/shenqiShow.plist"}});

    hold(firstArtifacts().updateInfo.listen([this] { artifactsChanged(); }));
    hold(secondArtifacts().updateInfo.listen([this] { artifactsChanged(); }));
    // Forgets what was announced, so that systems opened by the next lists are announced again.
    hold(storesRenewed().listen([this] { openSystems_.clear(); }));
    listen(ROLE_LEVEL_CHANGED, updateArtifactNotice);
    listen(SHEN_QI_OPENED_SYSTEM, [](int system) {
      if (system == ArtifactSystem::teji) TejiModel::getInstance().checkNotice();
    });

    on<m_shenqi_info_toc>([](const auto& push) {
      // Must come first: it emits no signal, while the next call does, and the check of open
      // systems that follows may ask for the old artifacts through the port.
      secondArtifacts().dealOldShenQi(push.info_list);
      firstArtifacts().handleShenQiInfo(push.info_list);
    });
    on<m_shenqi_activate_toc>([](const auto& reply) {
      // For an id without a row the reward and the tip are left out, but the activation is still
      // announced.
      const ShenqiVoRow* row = gameconfig::shenqiVO[reply.shenqi_id];
      // Read before the activation is announced, so that listeners find the skill books of this
      // artifact and not of the one before.
      if (row) firstArtifacts().parseSkillBook(row->reward);
      artifactActivated(reply.shenqi_id);
      if (row) showShenQiTip(ShownArtifact::at(1, row->sort));
    });

    on<m_shenqi_mission_info_toc>([](const auto& push) { secondArtifacts().setInfo(push); });
    on<m_shenqi_mission_fetch_toc>([](const auto& reply) { secondArtifacts().updateMission(reply.mission); });
    on<m_shenqi_mission_update_toc>([](const auto& push) { secondArtifacts().updateMission(push.mission); });
    on<m_shenqi_mission_activate_toc>([](const auto& reply) {
      // Files the artifact first; its signal has refreshed the red points and opened systems by
      // the time the window closes and the activation is announced.
      secondArtifacts().addShenqiID(reply.shenqi_id);
      artifactActivated(reply.shenqi_id);
      if (const auto* row = gameconfig::shenqiVO2[reply.shenqi_id])
        showShenQiTip(ShownArtifact::at(2, row->sort));
    });
  }

 private:
  /// The lists may arrive after a system's own state, so they open systems just as an activation does.
  void artifactsChanged() {
    updateArtifactNotice();
    RoleRed::getInstance().onHeroNotice();
    for (const SystemOpenLevelRow& system : gameconfig::systemOpenLevel) {
      // Systems that wait for no artifact are not announced from here.
      if (system.shenqi_id == 0) continue;
      // The last argument keeps the check silent; otherwise each update could raise a tip for
      // every closed system. A closed system is also struck from the set, so it can be announced
      // when it opens again.
      if (!GameUtil::isOpenSystem(system.id, system.systemName, true))
        openSystems_.erase(system.id);
      else if (openSystems_.insert(system.id).second)
        dispatchEvent(SHEN_QI_OPENED_SYSTEM, system.id);
    }
  }

  // Ids of the systems found open at the last check, kept to tell a fresh opening from an old one.
  std::set<int> openSystems_;
};
const FeatureOf<ShenQiController> artifacts{"shenqi"};

}  // namespace
