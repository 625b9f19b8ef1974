/*
 * Makes animated figures for monsters and players and packs loose values into a role record. A
 * monster's row decides its way: types 10 and 11 are dressed like players through
 * createPlayerManager(), the others take the first number of npcPicId as their skin.
 */
#include "gamecore/common/figures.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/ui/place.h"

namespace ui {
namespace {

// playerSkin lies just below firstMonsterSkin and so is no monster's; unknownSkin lies above it.
constexpr int playerSkin = 10000, unknownSkin = 10005;
constexpr int largeStone = 75000303, stone = 71000201;  // while the monster's sheet is not on the device

Own<Animations> monsterFigure(int monsterId) {
  const MonsterVoRow* row = gameconfig::monsterVO[monsterId];
  if (row && (row->type == 10 || row->type == 11)) {
    // For these two types npcPicId holds a whole look instead of a list of numbers.
    const auto look = gameconfig::figureOf(row->npcPicId);
    return createPlayerManager(look.category, look.sex, look.weapon, look.clothes, look.wing, look.seal);
  }
  const auto picture = row ? gameconfig::numbers(row->npcPicId) : std::vector<std::int64_t>{};
  // A missing row and a row without a picture both end here: they are logged and drawn with
  // unknownSkin.
  if (picture.empty()) Log::warn("animation", "{}的怪物没有配置形象", monsterId);
  auto figure = make<Animations>(AnimationManager::TYPE_MONSTER);
  figure->updateSkin({.skinid = picture.empty() ? unknownSkin : static_cast<int>(picture[0]),
                      .stone_effect = row && row->displayColor > 3 ? largeStone : stone});
  return figure;
}

}  // namespace

Ref<Animations> createMonsterAnimation(int monsterId, Node& parent, Vec2 position) {
  return addChild(parent, monsterFigure(monsterId), at(position));
}

Own<Animations> createPlayerManager(int category, int sex, int weapon, int clothes, int wing, int stamp) {
  auto figure = make<Animations>(AnimationManager::TYPE_PLAYER);
  // Sex and category are set before the skin, since a FigureLook needs them beside it.
  figure->setBaseInfo(sex, category);
  figure->updateSkin(
      {.skinid = playerSkin, .weapon = weapon, .clothes = clothes, .fashion_wing = wing, .stamp = stamp});
  return figure;
}

}  // namespace ui

// The sex is narrowed to eight bits, and fields not named here keep their defaults.
p_map_role FunctionUtil::changeRoleData(const p_skin& skin, double roleId, std::string roleName, int titleId,
                                        double familyId, std::string familyName, int sex) {
  return {.role_id = roleId,
          .family_id = familyId,
          .sex = static_cast<std::uint8_t>(sex),
          .cur_title = titleId,
          .role_name = std::move(roleName),
          .family_name = std::move(familyName),
          .skin = skin};
}
