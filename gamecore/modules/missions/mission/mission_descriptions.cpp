/*
 * Turns a mission's status, table row and counter into the line the player reads and the link that
 * a touch follows. makeMissionVO is the entry: missions to accept or hand in go through goalAtNpc,
 * the others through goalOfModel, which chooses by the row's model. Both return a Goal, whose text
 * and link are written into the mission and whose flag is raised in the shared PlayerGuideModule.
 * The text contains the counter's numbers, so it must be made again after each change of status or
 * counter. Missing table rows lead to empty texts or default links, not to failures.
 */
#include "gamecore/modules/missions/mission/mission_descriptions.h"

#include "gamecore/common/rewards.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/mission_get_equip.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/shenqi_debris.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/ui/html_util.h"
#include "gamecore/util/strings.h"

using namespace MissionConstant;

Markup missionText::verb(const Markup& text) { return HtmlUtil::font(text, "#eadfd3", 18); }
Markup missionText::green(const Markup& text) { return HtmlUtil::font(text, "#0edb34", 18); }
Markup missionText::red(const Markup& text) { return HtmlUtil::font(text, "#f3100a", 18); }

Markup missionText::seeNpc(int status, const Text& name) {
  return verb(status == STATUS_FINISH ? "回复" : "寻找") + " " + green(name);
}

namespace {

using missionText::green;
using missionText::red;

// A default Goal means no text, a default link and no guide. The flag is a pointer to a member, so
// the functions below can name one without touching the guide module; only makeMissionVO raises
// it.
struct Goal {
  Markup text = {};
  MissionLink link = {};
  bool GuideFlags::*flag = nullptr;
};

// The map comes from the NPC's own row. An unknown id gives the default link.
MissionLink linkToNpc(int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  return npc ? MissionLink{.kind = MissionLink::NPC, .mapId = npc->mapid, .target = npcId} : MissionLink{};
}

/// Accepting and handing in, whatever the model.
Goal goalAtNpc(const MissionVO& mission) {
  const MissionRow& row = *mission.row;
  // A mission is accepted from one NPC and may be handed in to another, so the status picks the
  // column.
  const int npcId = mission.current_status == STATUS_ACCEPT ? row.targetNpcId : row.completeNpcId;
  if (const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId])
    return {missionText::seeNpc(mission.current_status, npc->name), linkToNpc(npcId)};
  // Without an NPC row there is nobody to walk to: the line shows the mission's own name and the
  // link is FINISH_MISSION.
  return {" " + green(Markup::of(std::string(row.displayName))), {MissionLink::FINISH_MISSION}};
}

// The name in the daily instance table wins over the map's name. The text is empty when neither
// table knows the id.
Markup challengeOf(int mapId) {
  if (const EveryDayFbVoRow* instance = gameconfig::everyDayFBVO[mapId])
    return "挑战 " + green(instance->name);
  const MapClientVoRow* map = gameconfig::mapClientVO[mapId];
  return map ? "挑战 " + green(map->mapName) : Markup();
}

Goal goalOfModel(const MissionVO& mission) {
  using Link = MissionLink;
  using Flags = GuideFlags;
  const MissionRow& row = *mission.row;
  const p_mission_listener counter = mission.counter();
  // Green once the need is met: 10 of 10 is green, 3 of 10 red. A need of zero counts as met.
  const auto colored = counter.need_num <= counter.current_num ? green : red;
  const std::string count = fmt::format("{}/{}", counter.current_num, counter.need_num);
  // Plain text, for lines that colour the brackets too. `progress` below colours only the numbers
  // between them.
  const std::string bracketed = "(" + count + ")";
  const Markup progress = "(" + colored(count) + ")";
  // Calls the given function only when the target map has a row, so the texts built with it need
  // no check of their own.
  const auto onServerMap = [&row](auto textFor) {
    const MapServerVoRow* map = gameconfig::mapServerVO[row.taskTarget];
    return map ? textFor(std::string(map->map_name)) : Markup();
  };

  switch (row.model) {
    case MODEL_TALK: {
      const NpcBaseVoRow* npc = gameconfig::npcBaseVo[row.completeNpcId];
      // The mission is running, but its goal is the NPC who completes it. STATUS_INDO is passed to
      // get the verb "寻找".
      return npc ? Goal{missionText::seeNpc(STATUS_INDO, npc->name), linkToNpc(npc->id)} : Goal{};
    }
    case MODEL_KILL: {
      // The monster's id comes from the counter, not from the row's target.
      const MonsterVoRow* monster = gameconfig::monsterVO[counter.value];
      if (!monster) return {};
      // `findMapName` is a text column, so it is turned into a number to serve as the map's id.
      return {"击杀 " + green(monster->displayName) + progress,
              {.kind = Link::MONSTER, .mapId = wholeNumber(monster->findMapName), .target = counter.value}};
    }
    case MODEL_KILL_ON_MAP:
      // The point is drawn anew each time the goal is made, so it can change with every counter
      // update. Cell (0, 0) stands in when the map yields none.
      return {"击杀随机怪物" + progress,
              {.kind = Link::RANDOM_MONSTER,
               .mapId = counter.value,
               .point = GameUtil::getRandomPtByMapID(counter.value).value_or(MapCell{0, 0})}};
    case MODEL_LEVEL:
      // The level shown is the counter's value, while the colour follows its current and needed
      // numbers.
      return {"升到" + colored(fmt::format("{}级", counter.value))};
    case MODEL_GRADE:
      return {"升到" + colored(fmt::format("{}转", counter.value)), {Link::OPEN_REALM}};
    case MODEL_COMPOSE:
      return {"合成" + green(counter.value) + "级装备" + progress, linkToNpc(row.completeNpcId)};
    case MODEL_CLEAR_MAP:
      return {challengeOf(row.taskTarget), {Link::MAP}};
    case MODEL_WEAR_LEVEL:
    case MODEL_WEAR_GRADE:
      // Both models share this line and differ in one word. With a need of 2, a target of 60 and
      // one piece worn, the level model gives "穿戴2件60级装备(1/2)" with the count in red. The boss
      // guide is raised only for missions without a row in missionGetEquip.
      return {"穿戴" + green(counter.need_num) + "件" + row.taskTarget +
                  (row.model == MODEL_WEAR_LEVEL ? "级装备" : "转装备") + colored(bracketed),
              {Link::EQUIP_LOAD},
              gameconfig::missionGetEquip[row.id] ? nullptr : &Flags::isGuideBoss};
    case MODEL_IDLE_KILLS:
      return {"击杀闯天关怪物" + colored(bracketed), {Link::ENTER_GUAJI}};
    case MODEL_ARTIFACT_FRAGMENT: {
      const ShenqiDebrisRow* fragment = gameconfig::shenqi_debris[row.taskTarget];
      // The colour of the name is the only sign of progress here. Without a row the text is empty,
      // but link and flag stay.
      return {fragment ? "激活神器碎片" + colored(fragment->name) : Markup(),
              {Link::OPEN_SHENQI},
              &Flags::isGuideShenQiSuiPian};
    }
    case MODEL_ARTIFACT:
      return {"任务进度: " + colored(count), {Link::OPEN_SHENQI}, &Flags::isGuideShenQi};
    case MODEL_OFFICIAL_RANK:
      return {"官位升到" + green(row.taskTarget) + "级" + colored(bracketed), {Link::OPEN_GUANWEI}};
    case MODEL_RECYCLE:
      return {"回收装备一次" + progress, {Link::SELL_EQUIP}, &Flags::isGuideEquipReplace};
    case MODEL_MAP_BOSS:
      return {onServerMap([&](const std::string& map) { return "击杀" + green(map) + "BOSS" + progress; }),
              linkToNpc(row.targetNpcId)};
    case MODEL_ACHIEVEMENTS:
      return {"激活成就" + colored(bracketed), {Link::OPEN_CHENGJIU}};
    case MODEL_IDLE_STAGE:
      return {"通关第" + green(row.taskTarget) + "关" + progress, {Link::FIGHT_BOSS}};
    case MODEL_STRENGTHEN:
      return {"强化装备" + progress, {Link::OPEN_EQUIP_STRONG}, &Flags::isGuideEquipStrong};
    case MODEL_INFUSE:
      return {"升级注灵" + progress, {Link::OPEN_EQUIP_ZHULING}, &Flags::isGuideZhuLing};
    case MODEL_INNER_POWER:
      return {"升级内功" + progress, {Link::OPEN_NEIGONG}, &Flags::isGuideUpgradeNeiGong};
    case MODEL_SKILLS:
      return {"升级技能" + progress, {Link::OPEN_SKILL}, &Flags::isGuideUpgradeSkill};
    case MODEL_RING:
      return {"穿戴特戒" + progress, {Link::OPEN_RING}};
    // From this case to the last one before the default, the count is red whatever the counter
    // says.
    case MODEL_NEARBY_PLAYERS:
      return {"挑战一次" + red("附近的人" + bracketed), {Link::JINGJI}, &Flags::isGuideNearPlayer};
    case MODEL_LADDER:
      return {"挑战一次" + red("王者阶梯" + bracketed), {Link::JINGJI}, &Flags::isGuideWangZheJieTi};
    case MODEL_FIELD_BOSS:
      return {"挑战" + red("野外BOSS" + bracketed), {Link::OPEN_PERSON_BOSS}, &Flags::isGuideYeWaiBoss};
    case MODEL_HERO_ARTIFACT:
      return {"需要激活" + green("神器") + red(bracketed), {Link::OPEN_ROLE_HERO}};
    case MODEL_MATERIAL_INSTANCE:
    case MODEL_GUARD_DUNGEON:
      // A map without a row empties only the text. The two models differ just in the guide flag.
      return {onServerMap([&](const std::string& map) { return "挑战 " + red(map + bracketed); }),
              linkToNpc(row.targetNpcId),
              row.model == MODEL_GUARD_DUNGEON ? &Flags::isGuideFengShenGu : &Flags::isGuideCaiLiaoFB};
    default:
      // An unknown model also gets an empty goal, which overwrites any text and link the mission
      // had before.
      return {};
  }
}

/// What guide windows compare with: the counter's value, or the item that is to be worn.
std::optional<int> guideValueOf(const MissionVO& mission) {
  const MissionRow& row = *mission.row;
  if (mission.listenerList.empty()) return std::nullopt;
  const bool wears = row.model == MODEL_WEAR_LEVEL || row.model == MODEL_WEAR_GRADE;
  // Missions other than wearing ones, and wearing ones with "0" in this column, use the first
  // counter's value.
  if (!wears || row.sort_type == "0") return mission.listenerList.front().value;
  const auto items = GameUtil::parseReward(row.sort_type);
  // A column that yields no item gives no value; it does not fall back to the counter.
  return items.empty() ? std::nullopt : std::optional(items.front().item);
}

}  // namespace

void makeMissionVO(MissionVO& mission) {
  PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  // Must come before the flag is raised below, or the reset would lower it again. Other missions
  // skip the reset, so their flags add to those already up.
  if (mission.isMain()) guide.resetGuideState(guideValueOf(mission));
  const bool atNpc = mission.current_status == STATUS_ACCEPT || mission.current_status == STATUS_FINISH;
  Goal goal = atNpc ? goalAtNpc(mission) : goalOfModel(mission);
  mission.missDes = std::move(goal.text);
  mission.follow_link_param = goal.link;
  // Goals at an NPC carry no flag, so a guide is raised only for a mission that is in neither of
  // those two statuses.
  if (goal.flag) guide.*goal.flag = true;
}
