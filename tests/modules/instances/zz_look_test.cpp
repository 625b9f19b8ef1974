/*
 * Puts a veteran on six maps in turn and saves a numbered picture of each, after opening a window
 * on the first and feeding in a progress message on the second. Nothing is checked.
 */
#include "tests/modules/instances/instance_test.h"
#include "tests/support/game_test.h"
TEST_F(GameTest, LookAtMaps) {
  enter({.veteran = true});
  int i = 0;
  for (auto [m, x, y] : {std::tuple{640002, 12, 12}, {640001, 30, 44}, {300001, 10, 40}, {520001, 8, 8}, {66001, 40, 40}, {800001, 100, 90}}) {
    moveTo(*this, m, {x, y});
    if (i == 0) open(EventType::OPEN_CLOSE_EVERYDAY_FB_MSG_VIEW);
    if (i == 1) say(m_copy_enter_toc{.map_id = 640001, .monster_list = {0, 1, 1}});
    save("/tmp/inst_map" + std::to_string(i++) + ".png");
  }
}
