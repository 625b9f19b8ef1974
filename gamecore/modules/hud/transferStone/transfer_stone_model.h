// The destinations of the teleport stones, and what a map asks of those who enter it.
#pragma once
#include <string>
#include <vector>

#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/newcomer_roll.h"

namespace TransferStoneModel {

enum Group { CITY_TYPE = 1, UNSAFE_TYPE = 2, DABAO_TYPE = 4, GUAJI_TYPE = 6 };
using Destinations = std::vector<const NewcomerRollRow*>;

/// The groups that have rows, each in the order of its ids; the first row of a group holds its title.
std::vector<Destinations> getAllMapList();
Destinations getMapListByType(int group);

/// `id` is a map, or an NPC who stands on it.
const MapServerVoRow* getServerMapDataById(int id);
const MapClientVoRow* getMapDetailById(int id);

/// A map of the wild is named with the rebirth grade or the level that it asks for.
std::string getMapName(const NewcomerRollRow& destination);
/// What the player is told when he may not enter yet; else "".
std::string refusalOf(const NewcomerRollRow& destination);

}  // namespace TransferStoneModel
