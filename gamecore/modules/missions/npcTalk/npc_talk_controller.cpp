// Talking to NPCs.
#include <random>

#include "engine/files.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/missions/npcTalk/npc_talk_view.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/util/strings.h"

namespace {

/// One of the NPC's lines, if it has a voice.
void playNpcTalkVoice(int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  if (!npc || npc->voice.empty() || npc->voice == "0") return;
  static std::minstd_rand dice{std::random_device{}()};
  const auto lines = split(npc->voice, "|");
  const std::string path = fmt::format("sounds/{}.mp3", lines[dice() % lines.size()]);
  if (engine::files::find(path))
    GameMusicManager::playEffect(path);
  else
    Log::debug("npc", "不存在音频路径：{}", path);
}

struct NpcTalkController : Feature {
  void init() override {
    scenePorts.talkToNpc = [](int npc) {
      Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, {.npcId = npc});
    };
    listen(EventType::OPEN_NPC_TALK_VIEW, [](const OpenClose& how) {
      if (how.tag == OpenClose::open) playNpcTalkVoice(how.npcId);
    });
    window<NpcTalkView>(EventType::OPEN_NPC_TALK_VIEW);
  }
};
const FeatureOf<NpcTalkController> registered{"npcTalk"};

}  // namespace
