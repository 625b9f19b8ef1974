/*
 * Follows the selection of a target and shows its name, level, health, owner and drops. Selection
 * events lead to elementSelect(), which lets go of the old target, hooks into the new figure's
 * health and hands the element to the scene. flush() collects what a player or monster has to show
 * and passes it to show(). selected_ is set even when the head stays hidden, so being selected and
 * being shown are separate states.
 */
#include "gamecore/modules/hud/mainUI/head/element_head_view.h"

#include "gamecore/common/goods_tip.h"
#include "gamecore/common/portraits.h"
#include "gamecore/config/cells.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/hud/mainUI/head/head_layer.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/scene/disguise.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

MainUIElementHeadView::MainUIElementHeadView() : BaseLayer(ui::Touches::ignored, {272, 70}) {
  const auto add = [this](auto node, std::string_view key, At place = {}) {
    return form_.add(key, std::move(node), place);
  };
  add(ui::newSpr("#common/otherHeadBg.png"), "plate");
  name_ = add(ui::newLabel("", {.size = 18, .color = ui::color::orange, .stroke = true}), "name1",
              anchored(0, 0.5f));
  owner_ = add(ui::newLabel("", {.size = 14, .color = ui::color::green}), "name2", anchored(0, 0.5f));
  add(ui::newSpr("#common/elementhpbg.png"), "hpbg");
  // Both bars share one place in the form. The trail is added first and so lies beneath, visible
  // just where it is longer than the health bar.
  trail_ = add(ui::newProgress("#common/elementhp6.png"), "hp");
  hp_ = add(ui::newProgress("#common/elementhp.png"), "hp");
  hpText_ = add(ui::newLabel("", {.size = 14, .color = ui::color::white, .stroke = true}), "hplabel");
  head_ = add(ui::newCustomButton({"#common/team3.png"}), "headBtn");
  head_->onClick([this] { onClickHead(); });
  portrait_ = ui::addChildEx(head_, ui::newSpr(), {0.5f, 0.5f});
  levelBadge_ = add(ui::newSpr("#common/lvbg.png"), "lvBg");
  level_ = ui::addChildEx(
      levelBadge_, ui::newLabel("", {.size = 16, .color = ui::color::white, .stroke = true}), {0.5f, 0.5f});
  const auto close = add(ui::newSmallCloseButton(), "closebtn");
  close->setScale(0.8f);
  close->setClickRect({-10, -10, 50, 50});
  close->onClick([this] { clearSelectElement(); });
  drops_ = add(ui::newNode(), "drops");
  drops_->setScale(0.38f);
  setVisible(false);

  using namespace EventType;
  listen(NOTIFY_ELEMENT_SELECT, [this](Element* element) { elementSelect(element); });
  listen(SELECT_ELEMENT_CHANGED, [this](const ElementChoice& choice) {
    Element* chosen = ElementsManager::getElement(choice.elementType, choice.elementId);
    // An event for the present target must stop here: elementSelect() would take it for a second
    // choice and start the continue timer.
    if (chosen && !isSelected(*chosen)) elementSelect(chosen);
  });
  listen(NOTIFY_ELEMENT_EXIT, [this](Element& element) {
    // One that is being removed has emptied every Ref to it already.
    if (isSelected(element) || element.ref() == ElementsManager::selectElement) clearSelectElement();
  });
  listen(SELECT_MONSTER_INFOR_UPDATE, [this](Monster& monster) {
    // News about a monster that is not the target must not change the name shown.
    if (isSelected(monster)) flushOwnerName(monster.mdata.drop_owner_name);
  });
}

// --- Selecting ---

void MainUIElementHeadView::elementSelect(Element* element) {
  if (!element) return clearSelectElement();
  auto* monster = dynamic_cast<Monster*>(element);
  // A bonfire is marked as selected by itself; the present target, the head and the scene's
  // selection stay as they are.
  if (monster && monster->getTypeId() == GameConstants::bonfireMonster) {
    if (!monster->isSelect()) monster->elementSelect(true);
    return;
  }
  // Choosing the same target again starts the continue timer and leaves the head as it is.
  if (isSelected(*element)) return SkillModule2::startContinueTimer();

  // Has to come before selected_ changes, because it deselects the figure found there.
  reset();
  selected_ = refTo(*element);
  if (auto* figure = dynamic_cast<Figure*>(element))
    figure->elementSelect(
        true, [head = refTo(*this), trails = monster != nullptr](Figure&, double hp, double maxHp) {
          // The figure may outlive this view, so the callback holds a Ref and tests it. A hidden
          // head takes no health updates; show() sets the values when it appears.
          if (head && head->isVisible()) head->updateHp(hp, maxHp, trails);
        });
  const auto* player = dynamic_cast<Player*>(element);
  // A mirror is selected like other players, but without the head.
  if (player && player->mdata.actor_type != ElementsManager::TYPE_MIRROR) flush(*player);
  // The monster's table row has to ask for the head, and the screen's guests may still hide it.
  if (monster && monster->mtype && monster->mtype->showoff_icon == 1 &&
      !MainScreen::guests.hidesTargetHead(monster->getTypeId()))
    flush(*monster);
  ElementsManager::setSelectElement(element);
  SkillModule2::clearContinueTimer();
}

void MainUIElementHeadView::clearSelectElement() {
  // reset() lets go of the target in this view; the lines after it clear the scene's selection
  // too. Leaving the screen calls reset() alone.
  reset();
  ElementsManager::setSelectElement(nullptr);
  SkillModule2::clearContinueTimer();
}

void MainUIElementHeadView::reset() {
  setVisible(false);
  if (auto* figure = dynamic_cast<Figure*>(selected_.get())) figure->elementSelect(false);
  selected_ = nullptr;
}

// --- Showing ---

void MainUIElementHeadView::flush(const Player& player) {
  const p_map_role& role = player.mdata;
  show(SceneModule::dealPlayerName(role), role.level, rolePortrait(role.category, role.sex, 5), role.hp,
       role.max_hp);
  // Clears the owner's name that a monster shown before may have left.
  flushOwnerName("");
  showDrops("0");
}

void MainUIElementHeadView::flush(const Monster& monster) {
  // Needs mtype to be set, which elementSelect() has tested.
  const MonsterVoRow& type = *monster.mtype;
  // "0" stands for no portrait. show() then hides the head button and puts the level badge in its
  // other place.
  show(type.displayName, type.level, type.npcheadpicId == "0" ? "" : Portrait::ofMonster(type),
       monster.mdata.hp, monster.mdata.max_hp);
  flushOwnerName(monster.mdata.drop_owner_name);
  showDrops(type.DropShowId);
}

void MainUIElementHeadView::show(const Text& name, int level, const std::string& portrait, double hp,
                                 double maxHp) {
  constexpr float nameRoom = 160, portraitWidth = 60;
  setVisible(true);
  name_->setString(name);
  // Shrinks long names to fit: one 200 wide is scaled by 160 / 200 = 0.8, while one of 160 or less
  // keeps its size.
  name_->setScale(nameRoom / std::max(nameRoom, name_->getContentSize().width));
  level_->setString(level);
  head_->setVisible(!portrait.empty());
  levelBadge_->setPosition(form_[portrait.empty() ? "lvBgAlone" : "lvBg"]);
  if (!portrait.empty()) {
    portrait_->setImage(portrait);
    // Unlike the name, the portrait is also enlarged: a width of 120 gives 0.5, one of 30 gives 2.
    portrait_->setScale(portraitWidth / std::max(portrait_->getContentSize().width, 1.0f));
  }
  // A pair that no real target has. Without it, a new target with the same health as the last
  // would count as unchanged in updateHp().
  shownHp_ = {-1, -1};
  updateHp(hp, maxHp, false);
}

/// Damage to a monster leaves a trail that follows the bar down.
void MainUIElementHeadView::updateHp(double hp, double maxHp, bool trails) {
  // Stores the new pair and compares it with the old one in a single step.
  if (std::exchange(shownHp_, {hp, maxHp}) == std::pair(hp, maxHp)) return;
  const float percent = healthPercent(hp, maxHp);
  trail_->stopAllActions();
  // From 80 to 50 percent the bar jumps and the trail follows within a quarter of a second.
  // Healing moves both at once.
  if (trails && trail_->getPercentage() > percent)
    trail_->moveTo(percent, 0.25f);
  else
    trail_->setPercentage(percent);
  hp_->setPercentage(percent);
  // Rounded down and not below zero: 0.6 and -5 both show 0.
  hpText_->setString(std::floor(std::max(hp, 0.0)));
}

void MainUIElementHeadView::flushOwnerName(std::string_view owner) {
  owner_->setVisible(!owner.empty());
  owner_->setString(fmt::format("({})", owner));
}

void MainUIElementHeadView::showDrops(std::string_view dropShowId) {
  constexpr std::size_t mostDrops = 6;
  drops_->removeAllChildren();
  for (const gameconfig::ItemBySex& drop : gameconfig::itemsBySex(dropShowId)) {
    // A drop can be a different item for each sex, so the player's own decides which one is shown.
    const int typeId = drop.of(myRole.sex);
    const ItemVoRow* item = gameconfig::itemVO[typeId];
    // A limit of 0 suits every category; items for another category than the player's are skipped.
    if (!item || (item->category_limit != 0 && item->category_limit != myRole.category)) continue;
    // The place comes from the number of cells already there, so skipped drops leave no gap: the
    // third cell stands at 168.
    const auto cell = ui::addChild(drops_, ui::newCustomButton({"#common/goodsBj2.png"}),
                                   at(84 * static_cast<float>(drops_->getChildrenCount()), 0));
    ui::addChildEx(cell, ui::newSpr(GoodsModel::getImgPathByTypeid(typeId)), {0.5f, 0.5f});
    cell->onClick([this, typeId] { ui::showGoodsTip(*this, typeId); });
    if (drops_->getChildrenCount() == mostDrops) break;
  }
}

void MainUIElementHeadView::onClickHead() {
  const auto* player = dynamic_cast<Player*>(selected_.get());
  // The menu opens for players other than heroes, and not during a masquerade, when it would give
  // away who is behind the name.
  if (!player || player->mdata.actor_type == ElementsManager::TYPE_HERO || SceneModule::isMasquerade())
    return;
  const p_map_role& role = player->mdata;
  Dispatcher::dispatchEvent(
      EventType::OPEN_CLOSE_MY_TEAM_TIPS,
      {.data = PlayerMenuSubject{role.role_name, role.role_id, role.team_id, role.family_id}});
}
