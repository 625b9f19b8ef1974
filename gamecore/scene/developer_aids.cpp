/*
 * Offers a random monster of the map and a player built from a made-up record.
 */
#include "gamecore/scene/developer_aids.h"

#include "gamecore/manager/layer_manager.h"
#include "gamecore/scene/element_head_character_node.h"
#include "gamecore/util/chance.h"

Monster* ElementsManager::getAnyMonsterForTest() {
  static std::mt19937 dice(freshSeed());
  const auto all = detail::all(Monster::table);
  // This must precede the draw: with no monsters, size() - 1 would wrap round to a huge index.
  if (all.empty()) return nullptr;
  return static_cast<Monster*>(all[std::uniform_int_distribution<std::size_t>(0, all.size() - 1)(dice)]);
}

Ref<Player> AnimationManager::showPlayer() {
  // The record never came from the server, so the figure is known to no element table.
  p_map_role record{.sex = 1, .category = 1, .hp = 1, .max_hp = 1, .pos = {0, 0, 1}};
  record.skin = {.clothes = 1020000, .mounts = 5040001};
  const Ref<Player> player = LayerManager::windowLayer->addChild(make<Player>(record));
  player->setPosition({400, 400});
  player->headCharacterNode->setVisible(false);
  player->stand(2);
  return player;
}
