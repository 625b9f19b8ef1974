// The events of the challenge ladder.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/halloffame_fb.h"

struct LadderCheck {
  int mission_id = 1;
  bool failure = false;  // the mission was just lost
};

namespace EventType {
inline WindowEvent OPEN_CLOSE_HALL_OF_FAME_VIEW{"OPEN_CLOSE_HALL_OF_FAME_VIEW"};
inline WindowEventOf<LadderCheck> OPEN_CLOSE_HALL_OF_FAME_TEST_VIEW{"OPEN_CLOSE_HALL_OF_FAME_TEST_VIEW"};
inline WindowEventOf<m_halloffame_fb_status_toc> OPEN_CLOSE_HALL_FAME_FINISH_VIEW{
    "OPEN_CLOSE_HALL_FAME_FINISH_VIEW"};
/// type: the map of a temple that was lost, whose row names the ways to grow; 0 for the ladder.
inline WindowEvent OPEN_CLOSE_HALL_FAIL_INFO_VIEW{"OPEN_CLOSE_HALL_FAIL_INFO_VIEW"};
inline WindowEvent OPEN_CLOSE_HALL_FAME_INFO_VIEW{
    "OPEN_CLOSE_HALL_FAME_INFO_VIEW"};  // only closes the side panel
inline Event<const m_halloffame_fb_info_toc&> RECV_HALL_FAME_FB_INFO_TOC{"RECV_HALL_FAME_FB_INFO_TOC"};
inline Event<const m_halloffame_fb_check_toc&> RECV_M_HALLOFFAME_FB_CHECK_TOC{
    "RECV_M_HALLOFFAME_FB_CHECK_TOC"};
// Windows that the ladder links to and that this game does not have.
inline WindowEvent OPEN_CLOSE_BLOOD_SYSTEM_VIEW{"OPEN_CLOSE_BLOOD_SYSTEM_VIEW"};
inline WindowEvent OPEN_CLOSE_STRONGER_VIEW{"OPEN_CLOSE_STRONGER_VIEW"};
}  // namespace EventType
