// Purgatory equipment: its windows and red points. Pieces and skills arrive like all others.
#include "gamecore/common/feature.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/modules/forge/grade_gate.h"
#include "gamecore/modules/forge/thunder/thunder_events.h"
#include "gamecore/modules/forge/thunder/thunder_model.h"
#include "gamecore/modules/forge/thunder/thunder_view.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/store_events.h"

namespace {

struct ThunderController : Feature {
  void init() override {
    using namespace EventType;
    constexpr std::string_view sheet = "allPlist/thunder.plist";
    window<ThunderView>(OPEN_CLOSE_THUNDER_VIEW, {.sheets = {sheet}, .mayOpen = [](auto&) {
                                                    return checkEquipSystemOpen(82, "炼狱");
                                                  }});
    window<ThunderSkillView>(OPEN_CLOSE_THUNDER_SKILL_VIEW, {.sheets = {sheet}});

    ThunderModel& store = ThunderModel::getInstance();
    // Pieces of other kinds are worn and taken off through the same events; the filter spares a
    // check of all slots and skills for them.
    const auto checkSlot = [&store](int position) {
      if (itemKind::isThunderEquip(position)) store.checkNotice();
    };
    // The bag goes through followBag(), which has to see the changes to keep its own set of
    // pieces, while the other events only ask for a new check.
    hold(BagModel::getInstance().changed.listen(
        [&store](const BagChange& change) { store.followBag(change); }));
    listen(BAG_INIT_SUCC, [&store] { store.checkNotice(); });
    // The grade decides both which slots are open and which pieces in the bag may be worn, so a
    // new grade can turn the notice on.
    listen(ROLE_GRADE_CHANGED, [&store] { store.checkNotice(); });
    listen(ROLE_EQUIP_UNLOADED, checkSlot);
    // This event carries the whole piece, the one for taking off just the position; both end in
    // the same check.
    listen(ROLE_EQUIP_LOADED, [checkSlot](const p_goods& piece) { checkSlot(piece.loadposition); });
    // A skill that the character has can no longer be activated, so its arrival may clear the
    // notice.
    hold(SkillModel::getInstance().skillsUpdated.listen([&store](std::span<const p_role_skill> skills) {
      if (std::ranges::any_of(skills, SkillModel::isThunderSkill, &p_role_skill::skill_id))
        store.checkNotice();
    }));
    // Answers from the result of the last check and computes nothing, which is why the events
    // above must keep it current.
    hold(RolePanel::addNotice(RolePanel::thunder, [&store] { return store.hasNotice(); }));
  }
};
const FeatureOf<ThunderController> thunderFeature{"thunder/ThunderController"};

}  // namespace
