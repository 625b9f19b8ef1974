#include "gamecore/scene/element_head_character_node.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/scene/effects/words.h"
#include "gamecore/ui/place.h"

namespace {

constexpr Color familyColor{255, 250, 48};

Ref<Label> caption(Node& plate, float y, Color color) {
  auto label = ui::newLabel("", {.size = 16, .color = color});
  ui::setStroke(*label, {0, 0, 0});
  return ui::addChild(plate, std::move(label), at(0, y).anchor(0.5f, 0.5f).z(20));
}

void remove(const Ref<>& mark) { ui::removeSelf(mark); }

}  // namespace

// --- HpProgress ---

HpProgress::HpProgress(const Options& options) {
  ui::addChild(*this, make<Sprite>(options.hpbg), at(0, -5));
  progress_ = ui::addChild(*this, ui::newProgress(options.hpgreen), at(0, -5));
  setScale(options.scale);
}

void HpProgress::updateHp(double value, double max) {
  if (value == curHp_ && max == maxHp_) return;
  const auto share = [](double hp, double of) { return of > 0 ? static_cast<float>(hp / of * 100) : 0; };
  const float before = share(curHp_, maxHp_), now = share(value, max);
  progress_->moveTo(now, before - now >= 10 ? 0.2f : 0);
  curHp_ = value;
  maxHp_ = max;
}

// --- ElementHeadCharacterNode ---

ElementHeadCharacterNode::ElementHeadCharacterNode(const HeadPlateOptions& options) : options_(options) {
  nameLabel = caption(*this, options.nameY, ui::color::white);
  nameLabel->setVisible(!options.noName);
  familyName = caption(*this, options.nameY + 18, familyColor);
}

void ElementHeadCharacterNode::updatePlayerHeadCharacter(const p_map_role& record) {
  updateHpHandler(record.hp, record.max_hp);
  updateNeigongHandler(record.neigong, record.max_neigong);
  std::string name = record.role_name;
  if (record.super_vip_level >= 1) name += " [VIP]";
  if (!record.server_name.empty()) name = record.server_name + "." + name;
  nameLabel->setString(name);
  familyName->setString(record.family_name + (record.is_king_family ? "（皇城帮会）" : ""));
}

void ElementHeadCharacterNode::updateHeroHeadCharacter(const p_map_role& record) {
  updateHpHandler(record.hp, record.max_hp);
  updateNeigongHandler(record.neigong, record.max_neigong);
  nameLabel->setString(record.role_name);
}

void ElementHeadCharacterNode::updateMonsterHeadCharacter(const p_map_monster& record) {
  nameLabel->setString(record.monster_name);
  updateHpHandler(record.hp, record.max_hp);
}

void ElementHeadCharacterNode::updateHpHandler(double hp, double maxHp) {
  if (options_.noHp) return;
  if (!hpProgress_) hpProgress_ = ui::addChild(*this, make<HpProgress>(HpProgress::Options{}));
  hpProgress_->updateHp(hp, maxHp);
}

void ElementHeadCharacterNode::updateNeigongHandler(double value, double max) {
  if (options_.noHp || max == 0) return;
  if (!neigongProgress_)
    neigongProgress_ = ui::addChild(
        *this, make<HpProgress>(HpProgress::Options{.hpgreen = "#common/hpImg2.png"}), at(0, -4));
  neigongProgress_->updateHp(value, max);
}

// --- Marks ---

void ElementHeadCharacterNode::createNightFightBuff(int buffId) {
  remove(nightFight_);
  nightFightBuff_ = buffId;
  nightFight_ = AnimationManager::showNightFightEffect(*this, {0, 30}, buffId);
}
void ElementHeadCharacterNode::removeNightFightBuff(int buffId) {
  if (buffId >= nightFightBuff_) remove(nightFight_);
}

void ElementHeadCharacterNode::createZhanShenHeTiAni(std::string_view effect) {
  if (fusion_ || effect.empty() || effect == "0") return;
  fusion_ = AnimationManager::showEffect(effect, effect, *this, {}, {.z = 1});
  const Vec2 name = nameLabel->getPosition();
  const Size size = nameLabel->getContentSize();
  fusion_->setPosition(name.x - size.width / 2 - fusion_->frameRect().width / 2 - 10,
                       name.y - size.height / 2);
}
void ElementHeadCharacterNode::removeZhanSHenHeTiAni() { remove(fusion_); }

void ElementHeadCharacterNode::addFamilyColectEff() {
  if (!familyGathering_)
    familyGathering_ = ui::addChild(*this, make<Sprite>("icon/goods/20000403.png"), at(0, 70));
}
void ElementHeadCharacterNode::removeFamilyColectEff() { remove(familyGathering_); }

void ElementHeadCharacterNode::addYaBiaoEff() {
  if (!escort_) escort_ = AnimationManager::showEffect("yabiao", "yabiao", *this, {0, 70}, {.z = 1});
}
void ElementHeadCharacterNode::removeYaBiaoEff() { remove(escort_); }
