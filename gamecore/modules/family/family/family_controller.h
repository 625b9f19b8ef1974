// What the family's windows ask of the server. The replies are handled in messages/.
#pragma once
#include <string>

namespace FamilyController {

void closeFamilyPanel();

// --- Membership ---
void m_family_list_tos();
// Ids of families and roles are doubles here, as in the messages; a double holds whole numbers
// exactly up to 2^53.
void requestFamilyApplyHandler(double familyId);
void requestFamilyCreateHandler(const std::string& name);
void requestFamilySelfHandler();  // its reply opens the panel
void requestFamilyPriNoticeSetHandler(const std::string& content);
void requestFamilyLeaveHandler();
void requestFamilyDismissHandler();
void m_family_apply_list_tos();
// Stands in for a roleId in the two requests below. It is sent as a plain 0, with no special case
// on this side.
inline constexpr double allApplicants = 0;
void requestFamilyApplyAgreeHandler(double roleId);
void requestFamilyApplyRefuseHandler(double roleId);
// Also stores the level in FamilyModel at once; it must fit into 16 signed bits.
void m_family_auto_agree_tos(int level);  // 0: off
void requestFamilyFireHandler(double roleId);
void requestFamilySetTitleHandler(double roleId, int title);
void requestFamilySetOwnerHandler(double roleId);
void requestFamilyNoteHandler();  // the log

// --- Shared property and government ---
void m_family_skill_list_tos();
// The id must fit into 8 unsigned bits.
void requestFamilySkillUpgrade(int id);
void m_fmldepot_info_tos();
// Also notes the item in FamilyDepotModel, which needs it when the depot receives the goods.
void m_fmldepot_putin_tos(int itemId);
void m_fmldepot_takeout_tos(int itemId);
void m_fmldepot_destroy_tos(int itemId);
void m_fmldepot_setting_tos(int grade);
void m_fmldepot_compose_tos();
void m_family_donate_tos(int coins);
void m_family_red_packets_info_tos();
void m_family_red_packets_send_tos(int gold, int num);
void m_family_red_packets_grab_tos(double id);
// The values go to the server as numbers, 1 to 3 here and 1 to 2 for Vote, so the order of the
// names must not change.
enum Impeachment { impeachmentStart = 1, impeachmentVote, impeachmentState };
enum Vote { voteFor = 1, voteAgainst };
// The default lets callers that only start an impeachment or ask for its state leave the vote out.
void m_family_impeachment_tos(Impeachment type, Vote vote = voteFor);
void m_family_merge_req_tos(double familyId);
void m_family_set_realtime_talk_tos(double roleId, bool mayTalk);

// --- Activities ---
void m_family_activity_info_tos();
void m_family_forbidden_fb_team_list_tos();
void m_family_forbidden_fb_join_team_tos(int teamId);
void m_family_forbidden_fb_fast_join_tos();
void m_family_forbidden_fb_add_team_tos();
void m_family_forbidden_fb_showoff_tos();  // calls the members
void m_family_forbidden_fb_start_tos();
void m_family_forbidden_fb_stop_tos();
void m_family_forbidden_fb_quit_tos();
void m_family_forbidden_fb_reward_tos();
void m_family_escort_prisoner_transfer_tos();
void m_family_escort_prisoner_cancel_tos();
void m_family_escort_prisoner_pos_tos();
bool m_family_escort_prisoner_reward_tos(bool isDouble);  // false without a connection

}  // namespace FamilyController
