// The way into and out of timed activities. Neither request has a reply: the server moves the player.
#pragma once

namespace ActivityController {
void m_activity_list_tos();
/// Level and hours are the server's to check.
void m_activity_join_tos(int id);
/// Out of whichever activity the player is in.
void m_activity_quit_tos();
}  // namespace ActivityController
