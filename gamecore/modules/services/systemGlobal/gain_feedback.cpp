/*
 * Turns changes of the role's values into gain lines, sounds, tips, effects and panels. Changes of
 * experience, money, prestige and cultivation go through addGainLine to the main screen, while
 * soul and health have displays of their own. Changes of level and grade look for a system to
 * announce and then have GonglueModel check its notice, since both values decide which articles
 * can be read.
 */
#include "gamecore/modules/services/systemGlobal/gain_feedback.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/judgements.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/modules/services/systemGlobal/gonglue_model.h"
#include "gamecore/modules/services/systemGlobal/system_open_panel.h"
#include "gamecore/scene/combat/hurt_queue.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/notices.h"

namespace GainFeedback {
namespace {

constexpr int animatedExpWay = 1;

// Negative for a loss; the callers decide whether a loss is shown.
double riseOf(const AttributeChange& change) { return change.newValue - change.oldValue; }

void addGainLine(TipsConstant::Kind kind, double amount, int changeWay) {
  Dispatcher::dispatchEvent(EventType::MAINUI_ADD_TIPS,
                            {.kind = kind, .num = amount, .changeWay = changeWay});
}

/// The panel of the lowest of the levels or grades above `after` up to `last`.
void announceSystem(bool ofGrade, int after, int last) {
  // From level 9 to 12, with rows at 10 and 12, only the panel of 10 is shown. Of several rows
  // with the same value the first in the table wins.
  const SystemOpenGuideRow* first = nullptr;
  for (const SystemOpenGuideRow& row : gameconfig::systemOpenGuide)
    if (row.grade == ofGrade && row.value > after && row.value <= last &&
        (!first || row.value < first->value))
      first = &row;
  // The lambda copies the row's pointer because the panel may be built after this function has
  // returned.
  if (first) ui::showWhenFree("system panel", [first] { createOpenSystemPanel(*first); });
}

void offerBetterEquipment() {
  static const std::vector<std::int64_t> levels = [] { return GameUtil::miscNumbers("level_check"); }();
  // The two numbers are the lowest and the highest level with offers, both included. A setting
  // with fewer than two numbers turns the offers off.
  if (levels.size() < 2 || myRole.level < levels[0] || myRole.level > levels[1]) return;
  for (const auto& [slot, goods] : GameUtil::getBestEquip2())
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_QUICK_USE_PANEL, {.data = *goods});
}

}  // namespace

void expChanged(const ExpChange& change) {
  // An amount given with the change goes before the difference: from 900 to 50 with 200 given, the
  // line shows 200 and not -850.
  const double amount =
      change.changeExpValue != 0 ? change.changeExpValue : change.newValue - change.oldValue;
  if (amount == 0) return;
  addGainLine(TipsConstant::EXP, amount, change.changeWay);
  if (change.changeWay == animatedExpWay)
    Dispatcher::dispatchEvent(EventType::EXP_ADD_ANI_EFF, {.type = 1, .num = amount});
}

void moneyChanged(TipsConstant::Kind kind, const AttributeChange& change) {
  GameMusicManager::playEffect("sounds/jianjinbi.mp3");
  const bool coins = kind == TipsConstant::SILVER || kind == TipsConstant::BSILVER;
  // Coins get a line even when the difference is 0; the other kinds need a real change. Losses
  // pass as negative amounts, and the sound is played in every case.
  if (coins || riseOf(change) != 0) addGainLine(kind, riseOf(change), change.changeWay);
  Dispatcher::dispatchEvent(EventType::UPDATE_COMPOSE_EFF);
}

void prestigeChanged(const AttributeChange& change) {
  addGainLine(TipsConstant::WEI_WANG, riseOf(change), change.changeWay);
}

void cultivationChanged(const AttributeChange& change) {
  // A fall stays silent here, unlike with prestige, whose line is sent whatever the difference.
  if (riseOf(change) >= 0) addGainLine(TipsConstant::XIU_WEI, riseOf(change), change.changeWay);
}

void soulChanged(const AttributeChange& change) {
  static constexpr std::pair<std::string_view, std::string_view> tips[] = {
      {"war_soul", "获得战魂值："}, {"wild_soul", "获得兽魂值："}, {"wing_soul", "获得翼魂值："}};
  if (riseOf(change) < 0) return;
  for (const auto& [field, tip] : tips)
    if (field == change.fieldName) ui::showTip(Markup(tip) + riseOf(change));
}

void healthChanged(const AttributeChange& change) {
  MyPlayer* me = ElementsManager::justGetMyPlayer();
  // Only a rise of "hp" itself counts, and only while the player's own element exists.
  if (me && change.fieldName == "hp" && riseOf(change) > 0) BattleModule::jiaxueHurt(*me, riseOf(change));
}

void levelChanged(const LevelChange& change) {
  if (MyPlayer* me = ElementsManager::justGetMyPlayer())
    AnimationManager::showEffect("upgrade", "upgrade", *me, {}, {.loop = false, .z = 6});
  // The whole range is searched, so a jump over several levels still finds a system opened on the
  // way.
  announceSystem(false, change.oldValue, change.newValue);
  offerBetterEquipment();
  GonglueModel::getInstance().checkNotice();
}

void gradeChanged(const AttributeChange& change) {
  const auto grade = static_cast<int>(change.newValue);
  // For grade 3 the range is above 2 up to 3, so only rows of the new grade itself match.
  announceSystem(true, grade - 1, grade);
  GonglueModel::getInstance().checkNotice();
}

}  // namespace GainFeedback
