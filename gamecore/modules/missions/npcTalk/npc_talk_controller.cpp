// Talking to NPCs: decides between a mission dialogue and the function of the NPC.
#include <random>

#include "engine/files.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/forge/compose/compose_model.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/npcTalk/npc_functions.h"
#include "gamecore/modules/missions/npcTalk/npc_talk_events.h"
#include "gamecore/modules/missions/npcTalk/npc_talk_view.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/util/chance.h"
#include "gamecore/util/strings.h"

namespace {

/// One of the NPC's lines, if it has a voice.
void playNpcTalkVoice(int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  // Both an empty cell and "0" mean that the NPC has no voice.
  if (!npc || npc->voice.empty() || npc->voice == "0") return;
  // Static, so it is seeded once and the sequence runs on from talk to talk.
  static std::minstd_rand dice{freshSeed()};
  const auto lines = split(npc->voice, "|");
  // With "a|b" there are two lines; a roll of 7 gives 7 % 2 = 1 and so sounds/b.mp3.
  const std::string path = fmt::format("sounds/{}.mp3", lines[dice() % lines.size()]);
  if (engine::files::find(path))
    GameMusicManager::playEffect(path);
  else
    Log::debug("npc", "不存在音频路径：{}", path);
}

/// A mission to give or to take back comes before the NPC's own function.
void talk(const OpenClose& how) {
  using namespace MissionConstant;
  // The event can also carry a close, which has no meaning for a talk.
  if (how.tag != OpenClose::open) return;
  for (const MissionPtr& mission : MissionModel::getInstance().getNpcMissionListOfMainAndBranch(how.npcId)) {
    // A mission that is merely under way is passed over, so the NPC's own function stays within
    // reach meanwhile. The first match in the model's list wins.
    if (mission->current_status != STATUS_ACCEPT && mission->current_status != STATUS_FINISH) continue;
    // Cleared on this path alone; a talk that ends in the NPC's own function leaves the callback
    // as it was.
    DataGlobal.change_map_callback = nullptr;
    return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_MISSION_VIEW,
                                     {.npcId = how.npcId, .data = mission->id});
  }
  playNpcTalkVoice(how.npcId);
  if (const NpcBaseVoRow* npc = gameconfig::npcBaseVo[how.npcId]) NpcFunctions::perform(npc->npcNAIdStr, how);
}

ScenePorts::NpcSign signOf(int npcId) {
  using Sign = ScenePorts::NpcSign;
  // A mission's sign takes precedence over the two below. There is no default: other statuses fall
  // through to the composing and tower checks.
  switch (MissionModel::getInstance().getNpcMissionStatus(npcId)) {
    case MissionConstant::STATUS_ACCEPT:
      return Sign::offers;
    case MissionConstant::STATUS_INDO:
      return Sign::waits;
    case MissionConstant::STATUS_FINISH:
      return Sign::done;
  }
  if (npcId == ComposeModel::npcId && ComposeModel::isNotice()) return Sign::done;
  const SanjieTowerModel& tower = SanjieTowerModel::getInstance();
  // The layer counts from 1 and moves to 2 once layer 1 has been swept, so a value above 1 is
  // required besides the waiting reward.
  const bool towerRewardWaits = npcId == tower.npcId && tower.getCurrentLayer() > 1 && tower.has_reward();
  return towerRewardWaits ? Sign::done : Sign::none;
}

struct NpcTalkController : Feature {
  void init() override {
    // The scene's hook only dispatches the event, so talks begun in the scene and those begun
    // elsewhere both pass through talk().
    scenePorts.talkToNpc = [](int npc) {
      Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, {.npcId = npc});
    };
    scenePorts.npcSign = signOf;
    listen(EventType::OPEN_NPC_TALK_VIEW, talk);
    window<NpcTalkView>(EventType::OPEN_CLOSE_PLAIN_NPC_TALK_VIEW, {.dormant = true});
  }
};
const FeatureOf<NpcTalkController> registered{"npcTalk"};

}  // namespace
