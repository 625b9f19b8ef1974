#include "gamecore/modules/instances/dungeon/leaving.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/config/entry_price.h"
#include "gamecore/config/tables/sharesrv_boss.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/place.h"

namespace Instances {
namespace {

/// A boss whose health others share: the run is over with its death.
bool hasSharedBoss(int mapId) {
  constexpr int familyGuardians = 230001;
  return mapId == familyGuardians || !gameconfig::sharedBossesOfMap[mapId].empty();
}

/// What the server has told of the run.
struct Run {
  int mapId = 0;
  bool awaitsMap = false;  // its map is still to come
  std::vector<MonsterGoal> goals = {};
  bool over = false;
} run;

/// While it lives, the player may go, and the steps of leaving ask no more.
struct Agreement {
  static inline bool given = false;
  const bool before = std::exchange(given, true);
  ~Agreement() { given = before; }
};

/// Whether entering the map takes one of the day's tries.
bool entryIsCounted(int mapId) {
  constexpr int asOftenAsWanted = 9999;
  // The floors of the family bosses belong to a timed activity.
  const EveryDayFbVoRow* instance = gameconfig::everyDayFBVO[mapId];
  return gameconfig::shendian[mapId] || hasSharedBoss(mapId) || mapId == SanjieTowerModel::rules().map_id ||
         (instance && instance->copyType != CopyType::family && instance->freeNum < asOftenAsWanted);
}

Loss lossByLeaving() {
  Loss loss{.usedTry = entryIsCounted(GameGlobal.map.mapId)};
  Dispatcher::dispatchEvent(EventType::LEAVING_MAP, loss);
  return loss;
}

/// "本次挑战机会和副本卷轴X1". Empty: the entry took nothing, or the run is over.
Markup spentOnEntry(const Loss& loss) {
  const int mapId = GameGlobal.map.mapId;
  if (run.over && run.mapId == mapId) return {};
  const auto price = gameconfig::entryPrice(mapId, myRole.super_vip_level);
  Markup spent;
  const auto add = [&spent](const Markup& part) { spent += spent.empty() ? part : "和"_markup + part; };
  if (loss.usedTry) add("本次挑战机会");
  if (price.item) add(GameUtil::coloredItemName(price.item) + fmt::format("X{}", price.num));
  if (price.boundGold) add(fmt::format("{}绑元", price.boundGold));
  if (price.gold) add(fmt::format("{}元宝", price.gold));
  return spent;
}

/// Empty: nothing is lost.
Markup questionOn(const Loss& loss) {
  if (!loss.question.empty()) return loss.question;
  const Markup spent = spentOnEntry(loss);
  return spent.empty() ? spent : "离开后，已消耗的" + spent + "不会返还，是否离开？";
}

bool isMet(const MonsterGoal& goal) { return goal.dieNum >= goal.totalNum; }

void begin(const m_copy_enter_toc& entry) {
  run = {entry.map_id, entry.map_id != GameGlobal.map.mapId, monsterGoalsOf(entry)};
  run.over = !run.goals.empty() && std::ranges::all_of(run.goals, isMet);
}

void countKill(int monsterType) {
  const auto goal = std::ranges::find_if(run.goals, [monsterType](const MonsterGoal& one) {
    return !isMet(one) && (one.monsterType == monsterType || one.monsterType == 0);
  });
  if (goal == run.goals.end()) return;
  ++goal->dieNum;
  run.over = std::ranges::all_of(run.goals, isMet);
}

struct Leaving : Feature {
  void init() override {
    scenePorts.askToLeave = [](std::function<void()> leave) { askToLeave(ui::noWindow(), std::move(leave)); };
    listen(EventType::CHANGED_MAP_A, [] {
      if (!std::exchange(run.awaitsMap, false) || run.mapId != GameGlobal.map.mapId) run = {};
    });
    // The player returns to the run in which the connection was lost.
    listen(EventType::GAME_NET_DISCONNECT, [] { run.awaitsMap = true; });
    renewWithLogin([] { run = {}; });
    listen(EventType::COPY_ENTERED, begin);
    listen(EventType::COPY_MONSTER_KILLED, countKill);
    listen(EventType::MONSTER_DEAD, [] {
      if (hasSharedBoss(GameGlobal.map.mapId)) endRun();
    });
  }
};
const FeatureOf<Leaving> registered{"dungeon"};

}  // namespace

bool mayLeave(Node& owner, std::function<void()> leave) {
  if (Agreement::given) return true;
  if (GameGlobal.isMapChanging) return false;  // the server has taken the player off the last map already
  SkillModule::clear_mapMove();
  const Loss loss = lossByLeaving();
  const Markup question = questionOn(loss);
  if (question.empty()) {
    notify(loss.takeAlong);
    return true;
  }
  const auto dialog =
      ui::confirm(owner, question, [asker = refTo(owner), question, leave = std::move(leave)] {
        // By now the run may be won, or something else be at stake.
        const Loss loss = lossByLeaving();
        if (asker && questionOn(loss) != question) return askToLeave(*asker, leave);
        notify(loss.takeAlong);
        leaveUnasked(leave);
      });
  // Whoever is taken away meanwhile has nothing to decide.
  if (dialog) dialog->listen(EventType::CHANGED_MAP_A, [dialog] { ui::removeSelf(dialog); });
  return false;
}

void askToLeave(Node& owner, std::function<void()> leave) {
  if (mayLeave(owner, leave)) leaveUnasked(leave);
}

void leaveUnasked(const std::function<void()>& leave) {
  const Agreement agreement;
  leave();
}

bool isLeavingFree() { return questionOn(lossByLeaving()).empty(); }

Markup lostByLeaving() { return spentOnEntry(lossByLeaving()); }

Markup lostInTown() { return GameUtil::kindOfMap() == MapKind::privateInstance ? Markup() : lostByLeaving(); }

void endRun() { run = {.mapId = GameGlobal.map.mapId, .over = true}; }

}  // namespace Instances
