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
  popupPlace_ = ui::addChildAuto(layout_, *this, ui::newNode({560, 560}), "popup", At().z(10));
  listen(EventType::ROLE_EQUIP_CHANGED2, [this] {
    power_->setPower(ThunderModel::getTotalPower(who_.roleIndex()));
    skills_->flushView();
  });
  listen(EventType::ROLE_GRADE_CHANGED, [this] {
    content_->removeAllChildren();
    updateView();
  });
  keep(SkillModel::getInstance().update_skill.listen([this](const SkillChange& change) {
    if (change.hero == who_.roleIndex()) skills_->flushView();
  }));
}

void ThunderView::updateView() {
  popupPlace_->removeAllChildren();
  addSlots(ThunderSlots::loadpositionList, "#thunder/{}.png",
           [this](const GoodsPtr& piece) { onClickEquipItem(piece); });
  for (const auto& [position, slot] : slots_)
    if (!ThunderSlots::isOpen(position))
      ui::addChild(content_, ui::newSpr("#common/icon_lock.png"),
                   at(slot->getPosition() + Vec2{22, -22}).z(3));
  power_->setPower(ThunderModel::getTotalPower(who_.roleIndex()));
  ui::addChildAuto(layout_, content_, ui::newSpr("#thunder/stage.png"), "figure");
  ui::addChildAuto(layout_, content_, ui::newSpr("#thunder/1_1.png"), "figure");
  AnimationManager::showEffect("leitingzhanshi", "leitingzhanshi", *content_, layout_["figure"])
      ->setScale(1.5f);

  ui::addChildAuto(layout_, content_, ui::newBiaoTiFrame("炼狱神技", 360), "skillTitle", byMiddle);
  ui::addChildAuto(layout_, content_, ui::new9Spr("#common/panel0_2.png", {552, 461}), "skillsBg");
  const auto fill = [this](Node& cell, int index) {
    fillSkill(cell, ThunderSlots::skillIds[static_cast<std::size_t>(index) - 1]);
  };
  skills_ = ui::addChildAuto(
      layout_, content_,
      ui::newSimpleTableview(
          {.count = ThunderSlots::skillIds.size(), .view = {544, 414}, .cell = {544, 138}, .fill = fill}),
      "skills");
}

void ThunderView::onClickEquipItem(const GoodsPtr& piece) {
  if (piece->id != 0)
    ui::showGoodsTip(*this, piece, {.place = GoodsPlace::inrole, .roleIndex = who_.roleIndex()});
  else if (!ThunderSlots::isOpen(piece->loadposition))
    ui::showTip(fmt::format("{}转开启", ThunderModel::loadposition_to_grade(piece->loadposition)));
}

void ThunderView::fillSkill(Node& cell, int skillId) {
  const EquipThunderSkillRow* row = gameconfig::equip_thunder_skill[skillId];
  const SkillVoRow* skill = gameconfig::skillVO[skillId];
  if (!row || !skill) return;
  const int hero = who_.roleIndex();
  const bool isActive = SkillModel::getInstance().getSkillInfo(skillId, hero);
  ui::addBackground(cell, "#common/itemBG.png", 3);
  ui::addChildAuto(layout_, cell, ui::newSpr("#common/skillbj2.png"), "skillIcon");
  ui::addChildAuto(layout_, cell, ui::newSpr(SkillModel::getIconById(skillId)), "skillIcon")
      ->setGreyed(!isActive);
  ui::addChildAuto(layout_, cell, ui::newLabel(row->title, {.color = ui::color::yellow}), "skillName",
                   byLeft);
  ui::addChildAuto(layout_, cell,
                   ui::newHtmlLabel(Markup::of(std::string(skill->skill_desc)),
                                    {.width = 270, .size = 16, .color = ui::color::grey}),
                   "skillDesc", byTopLeft);
  ui::addChildAuto(layout_, cell,
                   ui::newLabel(isActive ? "(已激活)" : "(未激活)",
                                {.size = 18, .color = isActive ? ui::color::green : ui::color::red}),
                   "skillState", byMiddle);
  const auto button = ui::addChildAuto(layout_, cell, ui::newBlueButtonSmall("详 情"), "detailBtn");
  GameUtil::setLightEffOnBtn(*button, ThunderModel::canActiveSkill(hero, *row));
  button->onClick([this, skillId, hero] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_THUNDER_SKILL_VIEW,
                              {.parent = popupPlace_.get(), .data = ThunderSkillRequest{skillId, hero}});
  });
}
