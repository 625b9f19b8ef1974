// What the player asks of the treasure hunt. Costs are checked by the server.
#pragma once
#include <vector>

namespace FindTreasureController {

void m_hunt_info_tos();
void m_hunt_fetch_tos(int times);

// The depot of the finds.
void m_hunt_depot_info_tos();
void m_hunt_depot_fetch_tos(std::vector<int> idList);
void m_hunt_depot_fetchall_tos();
void m_hunt_depot_use_tos();  // its experience pills
void m_hunt_depot_tidy_tos();
void m_hunt_depot_update_tos();

}  // namespace FindTreasureController
