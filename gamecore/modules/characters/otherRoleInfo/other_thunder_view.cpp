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
  return std::ranges::all_of(ThunderSlots::loadpositionList, [&](int position) {
    return who.getModel(position)->itemConfig->level >= skill.need_suit_lv;
  });
}

class OtherThunderView : public OtherRolePage {
 public:
  explicit OtherThunderView(const OtherRoleRequest& request)
      : OtherRolePage(request, "炼 狱", "OtherThunderView") {
    ui::addChildAuto(layout_, *this, ui::newWenHaoButton(209), "helpBtn", At().z(1));
  }

 private:
  void updateShow(Node& content, const ShownCharacter& who) override {
    addNamedBackground(content);
    std::int64_t power = 0;
    for (const int position : ThunderSlots::loadpositionList) {
      const auto slot = addSlot(content, who, ThunderSlots::loadpositionList, position,
                                {.bgicon = fmt::format("#thunder/{}.png", slotPictureOf(position))});
      power += slot->getModel()->itemConfig->combatPower;
    }
    ui::addChildAuto(layout_, content, make<RolePowerPlate>(power), "power");
    ui::addChildAuto(layout_, content, ui::newSpr("#thunder/stage.png"), "figure");
    ui::addChildAuto(layout_, content, ui::newSpr("#thunder/1_1.png"), "figure");
    AnimationManager::showEffect("leitingzhanshi", "leitingzhanshi", content, layout_["effect"])
        ->setScale(1.5f);

    ui::addChildAuto(layout_, content, make<BaseSquarePanel>(), "rightBg");
    ui::addChildAuto(layout_, content, ui::newBiaoTiFrame("雷霆神技", 360), "skillTitle",
                     anchored(0.5f, 0.5f));
    const auto fill = [this, who](Node& cell, int index) {
      fillSkill(cell, who, ThunderSlots::skillIds[static_cast<std::size_t>(index) - 1]);
    };
    ui::addChildAuto(
        layout_, content,
        ui::newSimpleTableview(
            {.count = ThunderSlots::skillIds.size(), .view = {536, 486}, .cell = {536, 162}, .fill = fill}),
        "skillList");
  }

  void fillSkill(Node& cell, const ShownCharacter& who, int skillId) {
    const EquipThunderSkillRow* row = gameconfig::equip_thunder_skill[skillId];
    const SkillVoRow* skill = gameconfig::skillVO[skillId];
    if (!row || !skill) return;
    const bool active = isHasSkill(who, *row);
    ui::addBackground(cell, "#common/itemBG.png", 3);
    ui::addChildAuto(layout_, cell, ui::newSpr(SkillModel::getIconById(skillId)), "skillIcon")
        ->setGreyed(!active);
    ui::addChildAuto(layout_, cell, ui::newLabel(row->title, {.color = ui::color::yellow}), "skillName",
                     anchored(0, 0.5f));
    ui::addChildAuto(layout_, cell,
                     ui::newHtmlLabel(Markup::of(std::string(skill->skill_desc)), {.width = 270, .size = 16}),
                     "skillDesc", anchored(0, 1));
    ui::addChildAuto(layout_, cell,
                     ui::newLabel(active ? "(已激活)" : "(未激活)",
                                  {.size = 18, .color = active ? ui::color::green : ui::color::red}),
                     "skillState", anchored(0.5f, 0.5f));
    ui::addChildAuto(layout_, cell, ui::newBlueButtonSmall("详 情"), "detailBtn")
        ->onClick([this, who, skillId] { showSkill(who, skillId); });
  }

  void showSkill(const ShownCharacter& who, int skillId) {
    ui::removeSelf(skillPopup_);
    const OpenCloseOf<ThunderSkillRequest> how = {
        .data = ThunderSkillRequest{skillId, who.roleIndex(), who.otherAttr()}};
    skillPopup_ = ui::addChildAuto(
        layout_, *this,
        ui::newHostedPage(EventType::OPEN_CLOSE_THUNDER_SKILL_VIEW, how.untyped(), {560, 560}), "rightBg",
        At().z(10));
  }

  Ref<> skillPopup_;
};

}  // namespace

Own<OtherRolePage> newOtherThunderView(const OtherRoleRequest& request) {
  return make<OtherThunderView>(request);
}
