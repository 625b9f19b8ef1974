// Runes. They have no messages of their own: all state comes from the bag, the worn equipment and the scores.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/system_open.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_events.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/forge/fuwen/fuwen_events.h"
#include "gamecore/modules/forge/fuwen/fuwen_views.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/modules/skills/skill/skill_panel.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/store_events.h"

namespace {

// Guards the skill window: without the combined skill, the player gets a tip and the window stays
// shut.
bool knowsCombinedSkill(const OpenClose&) {
  const bool learned = SkillModel::getInstance().hasHejiSkill();
  if (!learned) ui::showTip("你还没有开启绝招技能");
  return learned;
}

// A guide gets in without the check: the || stops at isGuide, and isOpenSystem() isn't even
// called.
bool mayDivideRunes(const OpenClose& how) {
  return how.isGuide || GameUtil::isOpenSystem(ArtifactSystem::fuwen, "绝招");
}

// Other equipment can't change the result of checkNotice(), so its positions are dropped here.
void checkRuneSlot(int position) {
  if (itemKind::isFuwenEquip(position)) FuwenModel::getInstance().checkNotice();
}

/// Only what the player has put on: the server may list the worn equipment at any time.
void showWornRune(const EquipChange& change) {
  if (change.type != EquipChange::load || !itemKind::isFuwenEquip(change.pGoods.loadposition)) return;
  // The bag closes first, then the rune window opens, so the player ends up looking at the rune
  // just put on.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BAG_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FUWEN_VIEW);
}

// Ties the rune windows to their events and keeps the notice up to date. FuwenModel doesn't watch
// worn pieces, scores or the artifact system by itself, so whatever can alter the notice must lead
// to checkNotice() from here.
struct FuwenController : Feature {
  void init() override {
    using namespace EventType;
    window<FuwenView0>(OPEN_CLOSE_FUWEN_VIEW);
    window<FuwenAttrTip>(OPEN_CLOSE_FUWEN_ATTR_VIEW);
    // This window and the one for dividing have a condition for opening; the others are registered
    // without one.
    window<FuwenSkillTip>(OPEN_CLOSE_FUWEN_SKILL_VIEW, {.mayOpen = knowsCombinedSkill});
    window<FuwenMoreView>(OPEN_CLOSE_FUWEN_MORE_VIEW);
    window<FuwenDivideView>(OPEN_CLOSE_FUWEN_DIVIDE_VIEW, {.mayOpen = mayDivideRunes});
    window<FuwenExchange>(OPEN_CLOSE_FUWEN_EXCHANGE_VIEW);

    FuwenModel& runes = FuwenModel::getInstance();
    // Bag changes go through followBag(), not straight to checkNotice(), because the model's own
    // list of runes must be updated before the notice is worked out.
    hold(BagModel::getInstance().changed.listen(
        [&runes](const BagChange& change) { runes.followBag(change); }));
    listen(ROLE_EQUIP_CHANGED, showWornRune);
    // Loading hands over the whole piece and unloading just the position, hence the small adapter
    // here and the bare function below.
    listen(ROLE_EQUIP_LOADED, [](const p_goods& piece) { checkRuneSlot(piece.loadposition); });
    listen(ROLE_EQUIP_UNLOADED, checkRuneSlot);
    // One event serves the scores of all types; only rune fragments matter here.
    listen(EXCHANGE_SCORE_CHANGE, [&runes](ScoreTotal score) {
      if (score.type == ExchangeShopModel::FUWENSUIPIAN) runes.checkNotice();
    });
    listen(SHEN_QI_OPENED_SYSTEM, [&runes](int system) {
      if (system == ArtifactSystem::fuwen) runes.checkNotice();
    });

    // Both entries ask the same question, so their red points agree.
    for (const std::string_view key : {std::string_view("skill"), SkillPanel::noticeKey(SkillPanel::fuwen)})
      hold(MainIcons::add(key, {.isNotice = [&runes] { return runes.hasNotice(); }}));
    // The rule judges a kind of item and not a single piece, so the rune's table row is all it
    // needs.
    itemPorts.isBetterThenRole = [](const GoodsModel& rune) {
      return FuwenModel::isBetterThenRole(*rune.itemConfig);
    };
  }
};
const FeatureOf<FuwenController> fuwenFeature{"fuwen/FuwenController"};

}  // namespace
