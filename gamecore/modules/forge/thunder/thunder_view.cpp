/*
 * Shows the purgatory equipment of the selected character beside the three set skills.
 * updateView() builds everything under content_, and the listeners in the constructor then refresh
 * as little as they can: the power and the skills when equipment changes, the skills alone when a
 * skill does, and the whole content when the grade does. The detail button of a skill opens its
 * popup inside popupPlace_, which lies outside content_.
 */
#include "gamecore/modules/forge/thunder/thunder_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/modules/forge/thunder/thunder_events.h"
#include "gamecore/modules/forge/thunder/thunder_model.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/stores/role_events.h"

using namespace ForgeWidgets;

ThunderView::ThunderView()
    : HeroEquipWindow("炼 狱", RolePanel::thunder, 209, ThunderModel::getInstance().allNotice()) {
  // A child of the window and not of content_, so clearing the content leaves it in place;
  // updateView() empties it separately.
  popupPlace_ = form_.add("popup", ui::newNode({560, 560}), At().z(10));
  listen(EventType::ROLE_EQUIP_CHANGED2, [this] {
    power_->setPower(ThunderModel::getTotalPower(who_.roleIndex()));
    skills_->flushView();
  });
  // A new grade can open slots, and the locks are drawn once in updateView(), so the content is
  // built anew. It must be cleared first, or the new nodes would lie over the old ones.
  listen(EventType::ROLE_GRADE_CHANGED, [this] {
    content_->removeAllChildren();
    updateView();
  });
  keep(SkillModel::getInstance().update_skill.listen([this](const SkillChange& change) {
    // The change names its character; one that isn't shown needs no redraw.
    if (change.hero == who_.roleIndex()) skills_->flushView();
  }));
}

void ThunderView::updateView() {
  // An open popup was made for the character shown before, so it is closed before the new content
  // is built.
  popupPlace_->removeAllChildren();
  addSlots(ThunderSlots::loadpositionList, "#thunder/{}.png",
           [this](const GoodsPtr& piece) { onClickEquipItem(piece); });
  // Runs over the slots that addSlots() has just made, so it has to come after that call. The lock
  // sits 22 to the right of the slot's position and 22 below it.
  for (const auto& [position, slot] : slots_)
    if (!ThunderSlots::isOpen(position))
      ui::addChild(content_, ui::newSpr("#common/icon_lock.png"),
                   at(slot->getPosition() + Vec2{22, -22}).z(3));
  power_->setPower(ThunderModel::getTotalPower(who_.roleIndex()));
  form_.in(content_).add("figure", ui::newSpr("#thunder/stage.png"));
  form_.in(content_).add("figure", ui::newSpr("#thunder/1_1.png"));
  AnimationManager::showEffect("leitingzhanshi", "leitingzhanshi", *content_, form_["figure"])
      ->setScale(1.5f);

  form_.in(content_).add("skillTitle", ui::newBiaoTiFrame("炼狱神技", 360), byMiddle);
  form_.in(content_).add("skillsBg", ui::new9Spr("#common/panel0_2.png", {552, 461}));
  const auto fill = [this](Node& cell, int index) {
    // Rows count from 1 and the array from 0: row 1 shows skill 9101.
    fillSkill(cell, ThunderSlots::skillIds[static_cast<std::size_t>(index) - 1]);
  };
  skills_ = form_.in(content_).add(
      "skills",
      ui::newSimpleTableview(
          {.count = ThunderSlots::skillIds.size(), .view = {544, 414}, .cell = {544, 138}, .fill = fill}));
}

// An id of 0 marks an empty slot. A worn piece opens its tip even if the slot is not open at the
// present grade, an empty closed slot names the grade that opens it, and an empty open slot does
// nothing.
void ThunderView::onClickEquipItem(const GoodsPtr& piece) {
  if (piece->id != 0)
    ui::showGoodsTip(*this, piece, {.place = GoodsPlace::inrole, .roleIndex = who_.roleIndex()});
  else if (!ThunderSlots::isOpen(piece->loadposition))
    ui::showTip(fmt::format("{}转开启", ThunderModel::loadposition_to_grade(piece->loadposition)));
}

void ThunderView::fillSkill(Node& cell, int skillId) {
  const EquipThunderSkillRow* row = gameconfig::equip_thunder_skill[skillId];
  const SkillVoRow* skill = gameconfig::skillVO[skillId];
  // A skill that lacks either row leaves its cell blank.
  if (!row || !skill) return;
  const int hero = who_.roleIndex();
  const bool isActive = SkillModel::getInstance().getSkillInfo(skillId, hero);
  ui::addBackground(cell, "#common/itemBG.png", 3);
  form_.in(cell).add("skillIcon", ui::newSpr("#common/skillbj2.png"));
  form_.in(cell).add("skillIcon", ui::newSpr(SkillModel::getIconById(skillId)))->setGreyed(!isActive);
  form_.in(cell).add("skillName", ui::newLabel(row->title, {.color = ui::color::yellow}), byLeft);
  form_.in(cell).add("skillDesc",
                     ui::newHtmlLabel(Markup::of(std::string(skill->skill_desc)),
                                      {.width = 270, .size = 16, .color = ui::color::grey}),
                     byTopLeft);
  form_.in(cell).add("skillState",
                     ui::newLabel(isActive ? "(已激活)" : "(未激活)",
                                  {.size = 18, .color = isActive ? ui::color::green : ui::color::red}),
                     byMiddle);
  const auto button = form_.in(cell).add("detailBtn", ui::newBlueButtonSmall("详 情"));
  // Lights the button when the set is good enough and the skill is not yet active. It is worked
  // out only when the row is filled, so the list must be flushed after each change of pieces or
  // skills.
  GameUtil::setLightEffOnBtn(*button, ThunderModel::canActiveSkill(hero, *row));
  // The request leaves otherAttr at its default, as the skills shown here belong to the player's
  // own character.
  button->onClick([this, skillId, hero] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_THUNDER_SKILL_VIEW,
                              {.parent = popupPlace_.get(), .data = ThunderSkillRequest{skillId, hero}});
  });
}
