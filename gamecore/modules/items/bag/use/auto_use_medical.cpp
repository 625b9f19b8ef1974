/*
 * Watches the health of the player's character on a timer and uses protective items without a tap.
 * A tick runs down the cooldowns, tries the return stone before the random stone and quick
 * medicine before slow, and then updates the veil. protectBy compares health with a setting's
 * threshold, attempt refuses what cannot be used now, and useStone or useMedicine makes the
 * request. Cooldowns and paces are shared through ProtectionState, where noteUse also enters items
 * used by hand.
 */
#include "gamecore/modules/items/bag/use/auto_use_medical.h"

#include "engine/canvas.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/tables/cd_type.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/misc_config.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/growth/neigong/neigong_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/bag/use/item_use_model.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/item_use_limit.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace AutoUseMedicalModule {
namespace {

// The four settings, in the order of SettingModel::getProtKeys.
enum Setting { slowMedicine, quickMedicine, randomStone, returnStone };
constexpr int randomStoneType = 20200101, returnStoneType = 20400101;

/// A medicine is taken at most once in so many ticks.
struct Pace {
  // wait is set to ticks on use and falls by 1 each time before medicines are tried: with 2, a
  // medicine used on one tick is held back on the next and free again on the one after.
  int ticks, wait = 0;
};

struct ProtectionState : BaseModel<ProtectionState> {
  std::map<int, int> cooldowns;  // milliseconds left, by the group of cdType
  Pace quick{2}, slow{12};
};

Ref<> bloodView;

ProtectionState& state() { return ProtectionState::getInstance(); }

void startCooldown(const ItemVoRow& item) {
  // Items with useCD 0 or without a row in cdType start no cooldown.
  if (const CdTypeRow* group = gameconfig::cdType[item.useCD]; group && item.useCD != 0)
    state().cooldowns[item.useCD] = group->cd;
}

GoodsPtr firstInBag(int typeId) {
  BagModel& bag = BagModel::getInstance();
  // The stock is checked first because front() on an empty list is undefined.
  return bag.hasBagGoodsNumByTypeid(typeId) ? bag.getBagGoodsByTypeid(typeId).front() : nullptr;
}

void requestUse(const GoodsPtr& item) { Dispatcher::dispatchEvent(EventType::REQUEST_USE_GOODS, item); }

bool useStone(int typeId) {
  const bool home = typeId == returnStoneType;
  const MapServerVoRow* map = gameconfig::mapServerVO[GameGlobal.map.mapId];
  if (!map || (home ? map->can_teleport : map->random_teleport) != 1) return false;
  if (ElementsManager::getMyPlayer().safearea()) return false;
  const GoodsPtr stone = firstInBag(typeId);
  if (!stone) {
    ui::showTip(home ? "背包中无回城石" : "背包中无随机石");
    return false;
  }
  // Returning false here lets tick go on to the random stone.
  if (home && ItemUseModel::getInstance().refusal) return false;
  // What leaving costs is read before the return is requested, while the character is still in the
  // place to be left.
  const Markup lost = home ? Instances::lostByLeaving() : Markup();
  home ? BagController::returnHome(*stone) : requestUse(stone);
  ui::showTip(home ? "保护设置生效，自动使用回城石" : "保护设置生效，自动使用随机石");
  if (!lost.empty())
    ui::showWhenFree("protected", [text = "保护设置生效，已自动回城，" + lost + "不会返还"] {
      return ui::createAlertView({.desc = text, .btns = {{"确 定"}}});
    });
  return true;
}

/// Any medicine of the same sort stands in for one that has run out.
GoodsPtr substituteFor(int typeId) {
  static const std::map<int, int> subTypes = {
      {20300104, 103}, {20300105, 104}, {20300109, 105}, {24000102, 101}, {24000103, 102}};
  const auto found = subTypes.find(typeId);
  return found == subTypes.end() ? nullptr : BagModel::getInstance().getOneBagGoodsBySubType(found->second);
}

/// A medicine in stock counts as used also while its pace holds it back, so that no other is tried.
bool useMedicine(int typeId, Pace& pace) {
  if (const GoodsPtr medicine = firstInBag(typeId)) {
    if (pace.wait > 0) return true;
    pace.wait = pace.ticks;
    requestUse(medicine);
    ui::showTip("保护设置生效，自动使用药品");
    return true;
  }
  const GoodsPtr substitute = substituteFor(typeId);
  if (substitute) requestUse(substitute);
  return substitute != nullptr;
}

bool attempt(int typeId, Setting setting) {
  const ItemVoRow* item = gameconfig::itemVO[typeId];
  // A false result makes protectBy try the next item, so an unknown type, a running cooldown or a
  // forbidden kind does not end the search.
  if (!item || state().cooldowns.contains(item->useCD) || !ItemUseLimit::canUse(item->kind)) return false;
  const bool used = typeId == returnStoneType || typeId == randomStoneType
                        ? useStone(typeId)
                        : useMedicine(typeId, setting == quickMedicine ? state().quick : state().slow);
  if (used) startCooldown(*item);
  return used;
}

/// Below the setting's threshold it tries the chosen item, then the others of the setting's list.
bool protectBy(Setting setting, double health) {
  const SettingModel& settings = SettingModel::getInstance();
  const std::string_view key = SettingModel::getProtKeys()[setting];
  const int chosen = settings.getAutoUseId(key).value_or(0);
  // A chosen id of 0 switches the setting off. Health equal to the threshold does nothing yet: at
  // 50 percent, 49.9 acts and 50 does not.
  if (chosen == 0 || health >= Protection::of(settings.getSetting(key)).percent) return false;
  // Both the || and any_of stop at the first success, so one call uses at most one item.
  return attempt(chosen, setting) ||
         std::ranges::any_of(SettingModel::getAutoUseConfig()[setting], [&](int other) {
           return other != 0 && other != chosen && attempt(other, setting);
         });
}

void showBloodView(double health) {
  const MiscConfigRow* threshold = gameconfig::misc_config["less_blood_show"];
  // Without the config row the threshold is 0, so any health above 0 takes the veil away.
  if (health > (threshold ? wholeNumber(threshold->value) : 0)) return clearBloodView();
  // Later ticks find the veil and stop here; otherwise each would add another one with its own
  // heartbeat loop.
  if (bloodView) return;
  bloodView = ui::addChild(LayerManager::alertLayer, ui::new9Spr("ui/blood.png", engine::canvas::size()),
                           anchored(0, 0));
  bloodView->runAction(action::forever(action::sequence(action::fadeIn(2), action::fadeOut(10))));
  bloodView->runAction(action::forever(action::sequence(
      action::call([] { GameMusicManager::playEffect("sounds/heart.mp3", true, 2); }), action::delay(2))));
}

void tick() {
  const MyPlayer* me = ElementsManager::justGetMyPlayer();
  // max_hp is the divisor of the percentage, so nothing happens until it is above 0; 300 of 1200
  // then gives 25.
  if (!me || me->isDead || myRole.max_hp <= 0) return;
  const double health = 100.0 * myRole.hp / myRole.max_hp;
  // Cooldowns run down before the map check, so they also pass on maps without protection. One of
  // 2500 goes to 1500, 500 and -500 and is erased on the third tick, before any item is tried.
  for (auto& [group, left] : state().cooldowns) left -= 1000;
  std::erase_if(state().cooldowns, [](const auto& cooldown) { return cooldown.second <= 0; });
  if (const MapClientVoRow* map = gameconfig::mapClientVO[GameGlobal.map.mapId]; map && map->set != 1) return;

  if (!protectBy(returnStone, health)) protectBy(randomStone, health);
  for (Pace* pace : {&state().quick, &state().slow}) pace->wait = std::max(0, pace->wait - 1);
  if (!protectBy(quickMedicine, health)) protectBy(slowMedicine, health);
  showBloodView(health);
}

/// An item of the protection that is used by hand starts its cooldown too.
void noteUse(const m_item_use_toc& reply) {
  const ItemVoRow* item = gameconfig::itemVO[reply.type_id];
  for (const std::vector<int>& list : SettingModel::getAutoUseConfig())
    if (item && std::ranges::count(list, reply.type_id)) startCooldown(*item);
}

/// Red points that depend on more than any one message tells.
void checkNotices() {
  NeigongModel::getInstance().checkNotice();
  SkillModel::getInstance().checkNotice();
}

}  // namespace

void init() {
  // The listeners below are added for good, so running on a second time would register them twice.
  if (TimerManager::hasTimer("AUTO_USE_MEDICAL")) return;
  TimerManager::addTimer("AUTO_USE_MEDICAL", tick, 1.1);
  TimerManager::addTimer("CHECK_NOTICES", checkNotices, 30);
  Dispatcher::addEventListener(EventType::BAG_ITEM_USE_SUCC, noteUse).forever();
  storesRenewed().listen(clearBloodView).forever();
}

// Also reached when no veil is shown, since showBloodView calls it whenever health is above the
// threshold.
void clearBloodView() { ui::removeSelf(bloodView); }

}  // namespace AutoUseMedicalModule
