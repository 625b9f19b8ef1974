/*
 * Keeps one figure on the map in step with the server's record of it. Its init passes the figure's
 * own record through updateData, the path that later records take too, so buffs, skin, head plate
 * and tag are derived in one place. The cell it stands on is entered in cellChanged and given up
 * on a move, on death and on exit. A touch is sorted by the kind and the type id in the record.
 */
#include "gamecore/scene/elements/monster.h"

#include <charconv>

#include "gamecore/animation/figure_sheets.h"
#include "gamecore/config/row_readers.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/scene/combat/manual_attack.h"
#include "gamecore/scene/map/cells.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/scene/scene_show_mod.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/ui/place.h"

using namespace ElementsManager;

namespace {

constexpr int treasureBox = 300003001;  // of the cross-server treasure room

// The skin stays 0 when the text is empty or doesn't begin with a number, because from_chars then
// leaves it untouched.
int skinOf(const MonsterVoRow& row) {
  int skin = 0;
  std::from_chars(row.npcPicId.data(), row.npcPicId.data() + row.npcPicId.size(), skin);
  return skin;
}

/// War gods, decoys and miners are drawn as players in the clothes that the table lists.
bool looksLikePlayer(const MonsterVoRow* row) {
  return row && row->npcPicId.find('|') != std::string_view::npos;
}

}  // namespace

// The figure's type is settled here from the first record; updateData replaces mdata and mtype but
// not that type. A type id without a row leaves mtype null, which look and playSound test for.
Monster::Monster(const p_map_monster& record)
    : Figure(record.monster_type == godOfWar ? TYPE_GOD_OF_WAR : TYPE_MONSTER, record.monsterid),
      mdata(record),
      mtype(gameconfig::monsterVO[record.typeid_]) {}

void Monster::init() {
  Figure::init();
  showOrHide(SceneShowMod::shows(*this));
  dir = mdata.pos.dir;
  setPlayerPosition(mdata.pos.tx, mdata.pos.ty);
  updateData(mdata);
}

void Monster::updateData(const p_map_monster& record) {
  // Compared before mdata is overwritten. From init the record is mdata itself, so the names are
  // equal and no event goes out.
  const bool otherOwner = record.drop_owner_name != mdata.drop_owner_name;
  mdata = record;
  mtype = gameconfig::monsterVO[record.typeid_];
  updateMoveSpeed(record.move_speed);
  FigureBuffs::limit(mdata.state_buffs);
  buffs.updateBuff(mdata.state_buffs);
  refreshSkin();
  headCharacterNode->updateMonsterHeadCharacter(mdata);
  handleGrobTag();
  if (otherOwner) Dispatcher::dispatchEvent(EventType::SELECT_MONSTER_INFOR_UPDATE, *this);
}

// The record and healthChanged get the new value at once; only the bar waits. The delayed call
// reads mdata when it runs: after blows to 80 and then to 50 within the delay, both calls draw 50.
void Monster::updateCurrentHp(double hp, double delay) {
  mdata.hp = hp;
  const auto show = [this] { headCharacterNode->updateHpHandler(mdata.hp, mdata.max_hp); };
  if (delay > 0)
    after(static_cast<float>(delay), show);
  else
    show();
  healthChanged(hp, mdata.max_hp);
}

void Monster::die() {
  updateCurrentHp(0);  // it may fall without a blow
  Figure::die();
  deleteMonsterPosition(lastCell, id);
}

// The old tag goes first, so repeated updates never stack tags, and a miner whose text has become
// empty loses its own.
void Monster::handleGrobTag() {
  ui::removeSelf(tag_);
  const std::string text = is(miner) ? scenePorts.minerTag(*this) : "";
  if (text.empty()) return;
  auto tag = ui::newLabel(text, {.size = 16, .color = ui::color::orange, .stroke = true});
  tag_ = ui::addChild(headCharacterNode, std::move(tag), at(0, 28).anchor(0.5f, 0.5f));
}

void Monster::playSound(Sound sound) const {
  if (!mtype) return;
  const std::string_view name = sound == Sound::birth    ? mtype->soundbirth
                                : sound == Sound::attack ? mtype->soundAttack
                                                         : mtype->soundBeAttack;
  // The table may write "0" for no sound, so that is passed over like an empty name.
  if (!name.empty() && name != "0") GameMusicManager::playEffect2(name, true);
}

bool Monster::isFakeMagicPlayer() const { return looksLikePlayer(mtype) && look().category != 1; }

bool Monster::isMine() const {
  return static_cast<ElementId>(mdata.roleid) == DataGlobal.myId ||
         HeroList::getInstance().byId(mdata.roleid);
}

bool Monster::isMyPet() const { return is(pet) && mdata.roleid == static_cast<double>(DataGlobal.myId); }

Node& Monster::layer() const {
  return is(familyCart) || is(personalCart) ? *SceneView::getInstance().lowLayer : Figure::layer();
}

void Monster::onExit() {
  Figure::onExit();
  deleteMonsterPosition(lastCell, id);
}

Figure::Look Monster::look() const {
  if (!mtype) return {};
  if (looksLikePlayer(mtype)) {
    const gameconfig::Figure worn = gameconfig::figureOf(mtype->npcPicId);
    return {{.skinid = 1,
             .weapon = worn.weapon,
             .clothes = worn.clothes,
             .fashion_wing = worn.wing,
             .seal = worn.seal},
            worn.sex,
            worn.category};
  }
  // Without a '|' the text is a single number: "205" gives skinid 205, with no weapon, clothes or
  // class.
  return {{.skinid = skinOf(*mtype)}};
}

void Monster::cellChanged(MapCell before) {
  deleteMonsterPosition(before, id);
  // A dead one gives up its old cell but takes no new one, or a corpse would go on holding ground.
  if (!isDead) addMonsterPosition(lastCell, id);
}

// The order decides: a gathered thing with the type id of the treasure box or of a fish takes that
// branch and never gets to manualCollect.
void Monster::touched() {
  if (is(miner)) return Dispatcher::dispatchEvent(EventType::CLICK_MINER_MONSTER, mdata.monsterid);
  if (getTypeId() == treasureBox)
    return Dispatcher::dispatchEvent(EventType::ON_TOUCH_CROSS_TREASURE_BOX, mdata.monsterid);
  if (getTypeId() == GameConstants::fishMonster || getTypeId() == GameConstants::fishMonster2)
    return scenePorts.setSelectFish(*this);
  if (isCollect()) return SkillModule::manualCollect(*this);
  Dispatcher::dispatchEvent(EventType::NOTIFY_ELEMENT_SELECT, this);
}
