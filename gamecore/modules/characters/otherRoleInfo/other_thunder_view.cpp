// Another player's purgatory equipment, and which of the three set skills it gives him.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/equip_thunder_skill.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/modules/characters/otherRoleInfo/other_role_page.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/forge/thunder/thunder.h"
#include "gamecore/modules/forge/thunder/thunder_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"

namespace {

/// Every slot must hold a piece of the skill's level.
bool isHasSkill(const ShownCharacter& who, const EquipThunderSkillRow& skill) {
  // One piece of level 39 is enough to fail a skill that needs 40, however high the others are. It
  // is the lowest piece that decides.
  return std::ranges::all_of(ThunderSlots::loadpositionList, [&](int position) {
    return who.getModel(position)->itemConfig->level >= skill.need_suit_lv;
  });
}

// Each tab rebuilds the slots, the power and the skill list for its character. The skill details
// open as a popup on the page itself, of which skillPopup_ remembers the latest.
class OtherThunderView : public OtherRolePage {
 public:
  explicit OtherThunderView(const OtherRoleRequest& request)
      : OtherRolePage(request, "炼 狱", "OtherThunderView") {
    form_.add("helpBtn", ui::newWenHaoButton(209), At().z(1));
  }

 private:
  void updateShow(Node& content, const ShownCharacter& who) override {
    addNamedBackground(content);
    std::int64_t power = 0;
    for (const int position : ThunderSlots::loadpositionList) {
      const auto slot = addSlot(content, who, ThunderSlots::loadpositionList, position,
                                {.bgicon = fmt::format("#thunder/{}.png", slotPictureOf(position))});
      // The power is the sum over the item rows of the pieces just placed, so the plate below can
      // be made only after the loop.
      power += slot->getModel()->itemConfig->combatPower;
    }
    form_.in(content).add("power", make<RolePowerPlate>(power));
    form_.in(content).add("figure", ui::newSpr("#thunder/stage.png"));
    form_.in(content).add("figure", ui::newSpr("#thunder/1_1.png"));
    AnimationManager::showEffect("leitingzhanshi", "leitingzhanshi", content, form_["effect"])
        ->setScale(1.5f);

    form_.in(content).add("rightBg", make<BaseSquarePanel>());
    form_.in(content).centred("skillTitle", ui::newBiaoTiFrame("雷霆神技", 360));
    // The table may fill cells after updateShow has returned, so the character is captured by
    // value. Cell indexes start at 1: cell 1 shows skillIds[0].
    const auto fill = [this, who](Node& cell, int index) {
      fillSkill(cell, who, ThunderSlots::skillIds[static_cast<std::size_t>(index) - 1]);
    };
    form_.in(content).add(
        "skillList",
        ui::newSimpleTableview(
            {.count = ThunderSlots::skillIds.size(), .view = {536, 486}, .cell = {536, 162}, .fill = fill}));
  }

  void fillSkill(Node& cell, const ShownCharacter& who, int skillId) {
    const EquipThunderSkillRow* row = gameconfig::equip_thunder_skill[skillId];
    const SkillVoRow* skill = gameconfig::skillVO[skillId];
    // A skill that lacks either row leaves its cell empty, though the list still counts it.
    if (!row || !skill) return;
    // Decides three things in the cell: the grey of the icon, the words of the state and their
    // colour.
    const bool active = isHasSkill(who, *row);
    ui::addBackground(cell, "#common/itemBG.png", 3);
    form_.in(cell).add("skillIcon", ui::newSpr(SkillModel::getIconById(skillId)))->setGreyed(!active);
    form_.in(cell).left("skillName", ui::newLabel(row->title, {.color = ui::color::yellow}));
    form_.in(cell).add(
        "skillDesc", ui::newHtmlLabel(Markup::of(std::string(skill->skill_desc)), {.width = 270, .size = 16}),
        anchored(0, 1));
    form_.in(cell).centred("skillState",
                           ui::newLabel(active ? "(已激活)" : "(未激活)",
                                        {.size = 18, .color = active ? ui::color::green : ui::color::red}));
    // The button outlives this call, so its handler keeps its own copy of the character.
    form_.in(cell).add("detailBtn", ui::newBlueButtonSmall("详 情"))->onClick([this, who, skillId] {
      showSkill(who, skillId);
    });
  }

  void showSkill(const ShownCharacter& who, int skillId) {
    // Removes the popup of an earlier click, so that two never lie on each other.
    ui::removeSelf(skillPopup_);
    // The role index and the lookup record go along with the skill, so the request says whose
    // skill is meant.
    const OpenCloseOf<ThunderSkillRequest> how = {
        .data = ThunderSkillRequest{skillId, who.roleIndex(), who.otherAttr()}};
    // The popup covers the right half; its z of 10 puts it above the help button at 1 and the
    // slots at 2.
    skillPopup_ = form_.add(
        "rightBg", ui::newHostedPage(EventType::OPEN_CLOSE_THUNDER_SKILL_VIEW, how.untyped(), {560, 560}),
        At().z(10));
  }

  Ref<> skillPopup_;
};

}  // namespace

Own<OtherRolePage> newOtherThunderView(const OtherRoleRequest& request) {
  return make<OtherThunderView>(request);
}
