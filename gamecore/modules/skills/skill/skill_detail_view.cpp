/*
 * Lists one character's skills with level, cost and an upgrade button each, and offers a button to
 * upgrade them together. refresh rebuilds the list when the character changes or the whole list
 * arrives; in between, rows listen to the store and the role and repaint themselves. An upgrade
 * goes from the row through a callback to the view, which raises the request; the result comes
 * back through the store's signals. Characters count from 1, the main role.
 */
#include "gamecore/modules/skills/skill/skill_detail_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/money.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/skill_level_attr.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/modules/forge/compose/compose_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/modules/skills/skill/skill_setting_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr Size skillListSize{544, 476}, skillRowSize{544, 112};
constexpr int ringSmith = 10000263, ringRecipesTab = 3;

/// One skill. It changes in place, so that a drag or a press outlasts the silver that a fight brings in.
class SkillRow : public ui::BaseLayer {
 public:
  SkillRow(const SkillVoRow& skill, int hero, Own<SkillDragSprite> icon, std::function<void()> askUpgrade)
      : BaseLayer(ui::Touches::ignored, skillRowSize),
        id_(skill.sid),
        hero_(hero),
        askUpgrade_(std::move(askUpgrade)) {
    const ui::Form form(*this, "SkillDetailView2");
    ui::addBackground(*this, "#common/itemBG.png", 2);
    form.add("icon", ui::newSpr("#skill/slot.png"));
    icon_ = form.add("icon", std::move(icon));
    if (SkillModel::isPassiveSkill(id_))
      form.centred("passive", ui::newLabel("被动", {.size = 16, .color = ui::color::green, .stroke = true}));
    form.left("name", ui::newLabel(skill.name, {.color = ui::color::yellow}));
    level_ = form.left("level", ui::newLabel("", {.size = 18}));
    desc_ = form.add("desc", ui::newHtmlLabel("", {.width = 280, .size = 17, .color = ui::color::def2}),
                     anchored(0, 1));
    costPlace_ = form.add("cost", ui::newNode());
    button_ = form.add("upgradeBtn", ui::newBlueButton("一键升级"));
    button_->onClick([this] { upgrade(); });
    showLevel();

    keep(SkillModel::getInstance().update_skill.listen(
        [this](const SkillChange& change) { changed(change); }));
    // Silver, grade and level touch the button and the price, not the text or the icon, so
    // showLevel isn't needed.
    const auto controls = [this] { showControls(); };
    listen(EventType::ROLE_SILVER_CHANGED, controls);
    listen(EventType::ROLE_BSILVER_CHANGED, controls);
    listen(EventType::ROLE_GRADE_CHANGED, controls);
    listen(EventType::ROLE_LEVEL_CHANGED, controls);
  }

 private:
  int level() const { return SkillModel::getInstance().levelOf(id_, hero_); }
  const SkillLevelAttrRow& step() const {
    // The row of the present level holds what the next step asks for; a level without a row falls
    // back to row 1.
    const SkillLevelAttrRow* row = gameconfig::skillLevelAttr[level()];
    return row ? *row : gameconfig::skillLevelAttr.at(1);
  }
  /// What the main role has yet to reach; "" nothing.
  std::string missing() const {
    // Level is named before grade: a role at level 50 and grade 0, facing 60 and 1, reads 60级可升.
    if (myRole.level < step().need_level) return fmt::format("{}级可升", step().need_level);
    return myRole.grade < step().need_grade ? fmt::format("{}转可升", step().need_grade) : "";
  }

  void showLevel() {
    level_->setString(fmt::format("LV:{}", level()));
    if (const SkillLevelVoRow* row = gameconfig::skillLevelVO(id_, level()))
      desc_->setString(Markup::of(std::string(row->dec)));
    icon_->setGreyed(level() == 0);
    // Dragging is for the main role's hotkeys, so heroes' skills, unlearned ones and passive ones
    // stay put.
    icon_->setDrag(level() > 0 && hero_ == 1 && !SkillModel::isPassiveSkill(id_));
    showControls();
  }

  void showControls() {
    // False for an unlearned skill and at the cap: with a cap of 10, levels 0 and 10 hide button
    // and price.
    const bool rises = level() > 0 && level() < SkillModel::levelCap(id_),
               ring = SkillModel::isRingSkill(id_);
    button_->setVisible(rises);
    // Cleared before the early return, so that no old price is left when the skill reaches its
    // cap.
    costPlace_->removeAllChildren();
    if (!rises) return;
    const std::string lack = missing();
    button_->setString(ring ? "合 成" : lack.empty() ? "一键升级" : lack);
    button_->setGreyEffect(!lack.empty());
    // For a ring the compose model decides, whatever the silver; other skills need the role's
    // level and grade and the money.
    const bool ready =
        ring ? ComposeModel::isRingsCanCompose(id_) : lack.empty() && SkillModel::hasEnoughMoney(id_, step());
    GameUtil::setLightEffOnBtn(*button_, ready);
    if (ring) return;
    // Both kinds of silver count together: 300 and 200 pay a price of 500, shown in orange; with
    // 499 it turns red.
    const bool paid = myRole.silver + myRole.silver_bind >= step().consume_silver;
    ui::addChild(costPlace_,
                 ui::newMoneyLabel(Money::silver, step().consume_silver,
                                   {.size = 18, .color = paid ? ui::color::orange4 : ui::color::red}));
  }

  void changed(const SkillChange& change) {
    if (change.hero != hero_) return;
    // Another skill of the same character changed: level and text stay, but the button's state is
    // worked out again.
    if (change.now.skill_id != id_) return showControls();
    showLevel();
    // Removes the effect of the last upgrade, so that quick ones don't pile up.
    ui::removeSelf(effect_);
    effect_ = AnimationManager::showEffect("jinengshengji", "jinengshengji", *this, icon_->getPosition(),
                                           {.loop = false, .z = 1});
  }

  void upgrade() {
    // A ring isn't upgraded by request: the window closes and the role is taken to the smith's
    // recipes.
    if (SkillModel::isRingSkill(id_)) {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SKILL_VIEW, {.tag = OpenClose::close});
      GameUtil::carryToNpcAndOpen(ringSmith, {.talk = {.index = ringRecipesTab}});
    } else if (const std::string lack = missing(); !lack.empty()) {
      ui::showTip(lack, {.color = ui::color::red});
    } else {
      askUpgrade_();
    }
  }

  int id_, hero_;
  std::function<void()> askUpgrade_;
  Ref<SkillDragSprite> icon_;
  Ref<Label> level_;
  Ref<ui::HtmlLabel> desc_;
  Ref<ui::Button> button_;
  Ref<> costPlace_, effect_;
};

}  // namespace

SkillDetailView2::SkillDetailView2(SkillSettingView2& hotkeys, Node& closeButton)
    : hotkeys_(hotkeys), closeButton_(closeButton) {
  const auto fill = [this](Node& cell, int index) {
    const SkillVoRow* skill = gameconfig::skillVO[allSkillList_[index - 1]];
    if (!skill) return;
    auto icon = hotkeys_.newDragIcon(skill->sid);
    // list_ is assigned after the table is built, so no cell may be filled before that; refresh
    // sets the length later.
    icon->setScrollView(*list_);
    const auto askUpgrade = [this, id = skill->sid] { upgrade(id); };
    ui::addChild(cell, make<SkillRow>(*skill, hero_, std::move(icon), askUpgrade), at(0, 0).anchor(0, 0));
  };
  list_ =
      form_.add("list", ui::newSimpleTableview({.view = skillListSize, .cell = skillRowSize, .fill = fill}));
  upgradeAll_ = form_.add("upgradeAllBtn", ui::newYellowButton("全部升级"));
  // 0 in place of a skill id asks for all of the character's skills.
  upgradeAll_->onClick([this] { upgrade(0); });

  SkillModel& model = SkillModel::getInstance();
  keep(model.notice.listen([this] { showNotice(); }));
  // A reconnection brings the whole list anew.
  keep(Dispatcher::addEventListener(EventType::MAINUI_SKILL_REFRESH, [this] { refresh(); }));
  keep(model.skillsUpdated.listen([this] {
    showPrice();
    guide();
  }));
}

void SkillDetailView2::changeHero(int hero) {
  hero_ = hero;
  refresh();
  list_->scrollToTop();
}

void SkillDetailView2::refresh() {
  // Must come first: the cells, the price and the guide read this list.
  allSkillList_ =
      SkillModel::getInstance().getShowSkillList(hero_, HeroModel::getCategoryByThreeRoleTabBarIndex(hero_));
  list_->flushView(allSkillList_.size());
  showNotice();
  guide();
}

void SkillDetailView2::upgrade(int skillId) {
  // The request counts from 0: the main role, 1 here, goes out as 0.
  Dispatcher::dispatchEvent(EventType::REQUEST_UPGRADE_SKILL, {skillId, hero_ - 1});
}

void SkillDetailView2::showNotice() {
  GameUtil::setRedEffOnBtn(*upgradeAll_, SkillModel::getInstance().hasNotice(hero_));
  showPrice();
}

void SkillDetailView2::showPrice() {
  std::int64_t price = 0;
  // Adds one step per skill, not the whole way to the cap: steps of 100 and 250 with a third skill
  // at its cap make 350.
  for (const int id : allSkillList_) {
    const int level = SkillModel::getInstance().levelOf(id, hero_);
    const SkillLevelAttrRow* step = gameconfig::skillLevelAttr[level];
    if (step && level < SkillModel::levelCap(id) && !SkillModel::isRingSkill(id) &&
        myRole.level >= step->need_level && myRole.grade >= step->need_grade)
      price += step->consume_silver;
  }
  ui::removeSelf(price_);
  if (price > 0) price_ = form_.add("upgradeAllPrice", ui::newMoneyLabel(Money::silver, price, {.size = 18}));
}

void SkillDetailView2::guide() {
  // Both pointers go first, so that repeated calls don't stack them and a change to a hero leaves
  // none.
  ui::removeGuideTip(*upgradeAll_);
  ui::removeGuideTip(closeButton_);
  if (hero_ != 1) return;
  const SkillModel& model = SkillModel::getInstance();
  const PlayerGuideModule& board = PlayerGuideModule::getInstance();
  if (board.isGuideUpgradeSkill) {
    // Stays set, so the close button is still pointed at after the board has dropped its flag.
    isGuide_ = true;
    std::int64_t levels = 0;
    for (const int id : allSkillList_) levels += model.levelOf(id);
    // Levels 4, 3 and 2 make 9: with a goal of 10 and a notice for the main role, the pointer sits
    // on the upgrade button; at 10, or without a notice, it moves to the close button.
    if (levels < board.guideNeedValue && model.hasNotice(1)) {
      ui::newGuideTip(*upgradeAll_, {.touchType = GuideTouch::onTarget, .type = GuideSide::right});
      return;
    }
  }
  if (isGuide_) ui::newGuideTip(closeButton_, {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
}
