#include "gamecore/scene/elements/monster.h"

#include "gamecore/animation/figure_sheets.h"
#include "gamecore/config/row_readers.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_music_manager.h"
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

/// War gods, decoys and miners are drawn as players in the clothes that the table lists.
bool looksLikePlayer(const MonsterVoRow* row) { return row && row->npcPicId.find('|') != std::string_view::npos; }

}  // namespace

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
  const bool otherOwner = record.drop_owner_name != mdata.drop_owner_name;
  mdata = record;
  updateMoveSpeed(record.move_speed);
  buffs.updateBuff(mdata.state_buffs);
  refreshSkin();
  headCharacterNode->setPositionY(getMCContentSize().height + 12);
  headCharacterNode->updateMonsterHeadCharacter(mdata);
  if (otherOwner) Dispatcher::dispatchEvent(EventType::SELECT_MONSTER_INFOR_UPDATA, *this);
}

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
  Figure::die();
  deleteMonsterPosition(lastCell, id);
}
