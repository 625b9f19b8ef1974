/*
 * Fills the plate over a head from map records: name, family, colours and the two bars. The owner
 * sets `isMySelf` and `isMyHero` and then calls the update for its kind of element; colours depend
 * on those flags, on `myRole` and on the current map. Bars are made on first use and only updated
 * later. One strategy, set for the whole program, can adjust each player's plate during its
 * update.
 */
#include "gamecore/scene/element_head_character_node.h"

#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/scene/disguise.h"
#include "gamecore/scene/element_ref.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/place.h"

using namespace ElementsManager;

namespace {

constexpr Color familyColor{255, 250, 48};
constexpr int warGod = 10, familyCart = 12;  // types of monsters

// Shared by every plate, so setting a new one replaces the old for all of them.
ElementHeadCharacterNode::ShowStrategy showStrategy;

Ref<Label> caption(Node& plate, float y, Color color) {
  auto label = ui::newLabel("", {.size = 16, .color = color});
  ui::setStroke(*label, {0, 0, 0});
  return ui::addChild(plate, std::move(label), at(0, y).anchor(0.5f, 0.5f).z(20));
}

bool isOtherCamp(const p_map_role& record) { return record.battle_team != myRole.battle_team; }

std::string playerName(const p_map_role& record) {
  std::string name(SceneModule::dealPlayerName(record));
  // In disguise the name stands alone, since the VIP mark and the server would tell more about the
  // player. Otherwise "Name" of server "S1" with VIP level 1 becomes "S1.Name [VIP]".
  if (SceneModule::isMasquerade()) return name;
  if (record.super_vip_level >= 1) name += " [VIP]";
  return record.server_name.empty() ? name : record.server_name + "." + name;
}

// --- Colours of names ---

Color myOwnColor(const p_map_role& record) {
  // Goes by the mode in the record itself, whereas `colorOfOther` goes by the mode in `myRole`.
  switch (record.pk_mode) {
    case PK_TEAM:
      return record.team_id ? ui::color::green : ui::color::white;
    case PK_FAMILY:
      return record.family_id ? ui::color::blue : ui::color::white;
    case PK_BATTLE:
      return ui::color::blue;
    default:
      return ui::color::white;
  }
}

/// Tells friend from foe by the mode in which I fight.
Color colorOfOther(const p_map_role& record, bool isMyHero) {
  switch (myRole.pk_mode) {
    case PK_ALL:
      return isMyHero ? ui::color::white : ui::color::red;
    case PK_TEAM:
      // Having no team myself must be ruled out first, or two players with team id 0 would pass
      // for team mates. The family case below does the same.
      return myRole.team_id && record.team_id == myRole.team_id ? ui::color::green : ui::color::white;
    case PK_FAMILY:
      if (!myRole.family_id) return ui::color::white;
      return record.family_id == myRole.family_id ? ui::color::blue : ui::color::orange;
    case PK_BATTLE:
      return isOtherCamp(record) ? ui::color::orange : ui::color::blue;
    default:
      return ui::color::white;
  }
}

// A missing row gives white. War gods and family carts are coloured by whether they are mine or my
// family's; other monsters use their table colour only from 2 upwards.
Color monsterColor(const p_map_monster& record, const MonsterVoRow* row) {
  if (row && row->type == warGod)
    return record.roleid == myRole.role_id ? ui::color::white : ui::color::green;
  if (row && row->type == familyCart) return ui::goodsColor(record.family_id == myRole.family_id ? 3 : 6);
  return row && row->displayColor >= 2 ? ui::goodsColor(row->displayColor) : ui::color::white;
}

}  // namespace

ElementHeadCharacterNode::ElementHeadCharacterNode(const HeadPlateOptions& options) : options_(options) {
  nameLabel = caption(*this, options.nameY, ui::color::white);
  nameLabel->setVisible(!options.noName);
  // The family stands 18 above the name, at 25 with the usual `nameY` of 7.
  familyName = caption(*this, options.nameY + 18, familyColor);
}

void ElementHeadCharacterNode::setPlayerShowStrategyHandler(ShowStrategy strategy) {
  showStrategy = std::move(strategy);
}

// --- Players and heroes ---

void ElementHeadCharacterNode::updatePlayerHeadCharacter(const p_map_role& record) {
  updateHpHandler(record.hp, record.max_hp);
  updateNeigongHandler(record.neigong, record.max_neigong);
  updatePlayerName(record);
  familyName->setString(
      SceneModule::isMasquerade() ? "" : record.family_name + (record.is_king_family ? "（皇城帮会）" : ""));
  constexpr int sealCovered = 99;
  // Weapon 99 covers the seal, so 0 is passed in its place.
  showSeal(record.skin.assis_weapon == sealCovered ? 0 : record.skin.seal);
  // Runs after name, family and seal are set, so it can overwrite them. Title, fire and skill book
  // are set after it.
  if (showStrategy) showStrategy(*this, record);
  showTitle(SceneModule::dealHideTitle(record) ? 0 : record.cur_title);
  showFire(record.skin.xfire);
  showSkillBook(record.book_end_time);
}

void ElementHeadCharacterNode::updateHeroHeadCharacter(const p_map_role& record) {
  updateHpHandler(record.hp, record.max_hp);
  updateNeigongHandler(record.neigong, record.max_neigong);
  // Only the text changes here; the colour is left to `updatePlayerNameColor`.
  nameLabel->setString(SceneModule::dealPlayerName(record));
}

void ElementHeadCharacterNode::updatePlayerName(const p_map_role& record) {
  nameLabel->setString(playerName(record));
  updatePlayerNameColor(record);
  updateHeadIcon(record);
}

void ElementHeadCharacterNode::updatePlayerNameColor(const p_map_role& record) {
  const MapServerVoRow* row = gameconfig::mapServerVO[GameGlobal.map.mapId];
  // On a map that forces a fighting mode the points of a killer do not show. Elsewhere they come
  // before the mode's colour: 150 points give yellow, and 200 or more give red.
  const bool modeOfMap = row && row->force_pk_mode >= 0;
  if (!modeOfMap && record.pk_point >= 200)
    nameLabel->setColor(ui::color::red2);
  else if (!modeOfMap && record.pk_point >= 100)
    nameLabel->setColor(ui::color::yellow);
  else
    nameLabel->setColor(isMySelf ? myOwnColor(record) : colorOfOther(record, isMyHero));
}

// --- Monsters ---

void ElementHeadCharacterNode::updateMonsterHeadCharacter(const p_map_monster& record,
                                                          const HpProgress::Options& bar) {
  const MonsterVoRow* row = gameconfig::monsterVO[record.typeid_];
  // The test for 0 keeps a monster without an owner from counting as mine while my own id is 0. My
  // own monsters take the table's name instead of the record's.
  const bool mine = record.roleid != 0 && record.roleid == myRole.role_id;
  nameLabel->setString(mine && row ? std::string(row->displayName) : record.monster_name);
  nameLabel->setColor(monsterColor(record, row));
  if (row && row->type == warGod) nameLabel->setPositionY(10);
  updateHpHandler(record.hp, record.max_hp, bar);
  if (row) showMonsterTitle(row->monster_title);
}

// --- Bars ---

void ElementHeadCharacterNode::updateHpHandler(double hp, double maxHp, const HpProgress::Options& bar) {
  if (options_.noHp) return;
  // `bar` counts only when the bar is made; later calls with other options just change the values.
  if (!hpProgress_) hpProgress_ = ui::addChild(*this, make<HpProgress>(bar));
  // Each update shows the bar again, so `showHideHpProgress(false)` lasts only until the next one.
  hpProgress_->setVisible(true);
  hpProgress_->updateHp(hp, maxHp);
}

void ElementHeadCharacterNode::showHideHpProgress(bool show) {
  if (hpProgress_) hpProgress_->setVisible(show);
}

void ElementHeadCharacterNode::updateNeigongHandler(double value, double max) {
  // A maximum of 0 makes no bar, and leaves one that is already there with its last values.
  if (options_.noHp || max == 0) return;
  if (!neigongProgress_)
    neigongProgress_ = ui::addChild(
        *this, make<HpProgress>(HpProgress::Options{.hpgreen = "#common/hpImg2.png"}), at(0, -4));
  neigongProgress_->updateHp(value, max);
}
