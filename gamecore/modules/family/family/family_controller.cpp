/*
 * Turns calls from the family's windows into protocol messages and hands them to
 * ProtoManager::send. The functions don't wait for an answer and, apart from the result of the
 * escort reward request, don't report whether sending worked. Two of them also write to a model
 * before they send: the automatic admission level goes to FamilyModel, and the item put into the
 * depot to FamilyDepotModel. Numbers are narrowed to the width of the message field without a
 * range check, so callers must pass values that fit.
 */
#include "gamecore/modules/family/family/family_controller.h"

#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/family/family/family_depot_model.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/proto/family_escort_prisoner.h"

namespace FamilyController {

using ProtoManager::send;

// Nothing is sent here: the panel is closed through the same event that opens it, with the tag set
// to close and the type naming the player's own family window.
void closeFamilyPanel() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FAMILY_VIEW,
                            {.tag = OpenClose::close, .type = FamilyWindow::my});
}

// --- Membership ---

void m_family_list_tos() { send(::m_family_list_tos{}); }
void requestFamilyApplyHandler(double familyId) { send(m_family_request_tos{familyId}); }
void requestFamilyCreateHandler(const std::string& name) { send(m_family_create_tos{.family_name = name}); }
void requestFamilySelfHandler() { send(m_family_self_tos{}); }
void requestFamilyPriNoticeSetHandler(const std::string& content) {
  send(m_family_update_pri_notice_tos{content});
}
void requestFamilyLeaveHandler() { send(m_family_leave_tos{}); }
void requestFamilyDismissHandler() { send(m_family_dismiss_tos{}); }
// The leading :: is needed because the function has the same name as the message type and hides it
// inside this namespace. The same holds for the other functions named after their message.
void m_family_apply_list_tos() { send(::m_family_apply_list_tos{}); }
void requestFamilyApplyAgreeHandler(double roleId) { send(m_family_agree_f_tos{roleId}); }
void requestFamilyApplyRefuseHandler(double roleId) { send(m_family_refuse_f_tos{roleId}); }
void m_family_auto_agree_tos(int level) {
  // The model takes the new level at once, before the server has answered.
  FamilyModel::getInstance().autoLevel = level;
  send(::m_family_auto_agree_tos{static_cast<std::int16_t>(level)});
}
void requestFamilyFireHandler(double roleId) { send(m_family_fire_tos{roleId}); }
void requestFamilySetTitleHandler(double roleId, int title) { send(m_family_set_title_tos{roleId, title}); }
void requestFamilySetOwnerHandler(double roleId) { send(m_family_set_owner_tos{roleId}); }
void requestFamilyNoteHandler() { send(m_family_note_tos{}); }

// --- Shared property and government ---

void m_family_skill_list_tos() { send(::m_family_skill_list_tos{}); }
// The field has 8 bits, so only ids from 0 to 255 arrive unchanged; 256 would become 0.
void requestFamilySkillUpgrade(int id) { send(m_family_skill_upgrade_tos{static_cast<std::uint8_t>(id)}); }
void m_fmldepot_info_tos() { send(::m_fmldepot_info_tos{}); }
void m_fmldepot_putin_tos(int itemId) {
  // Remembered before the request goes out, because the answer is handled later:
  // FamilyDepotModel::addFamilyDepotRightGood uses this id to leave the item out of the list of
  // goods to put in.
  FamilyDepotModel::getInstance().putInItemId = itemId;
  send(::m_fmldepot_putin_tos{itemId});
}
void m_fmldepot_takeout_tos(int itemId) { send(::m_fmldepot_takeout_tos{itemId}); }
void m_fmldepot_destroy_tos(int itemId) { send(::m_fmldepot_destroy_tos{itemId}); }
// Limited to 0..255 by the field, like the skill id above.
void m_fmldepot_setting_tos(int grade) { send(::m_fmldepot_setting_tos{static_cast<std::uint8_t>(grade)}); }
void m_fmldepot_compose_tos() { send(::m_fmldepot_compose_tos{.type = 1}); }
// The donation type is fixed, so only the number of coins varies.
void m_family_donate_tos(int coins) { send(::m_family_donate_tos{.donate_type = 2, .donate_value = coins}); }
void m_family_red_packets_info_tos() { send(::m_family_red_packets_info_tos{}); }
void m_family_red_packets_send_tos(int gold, int num) { send(::m_family_red_packets_send_tos{gold, num}); }
void m_family_red_packets_grab_tos(double id) { send(::m_family_red_packets_grab_tos{id}); }
// The vote is always part of the message, so starting an impeachment or asking for its state sends
// one too, voteFor unless the caller says otherwise.
void m_family_impeachment_tos(Impeachment type, Vote vote) {
  send(::m_family_impeachment_tos{static_cast<std::uint8_t>(type), static_cast<std::uint8_t>(vote)});
}
void m_family_merge_req_tos(double familyId) { send(::m_family_merge_req_tos{familyId}); }
// The fields are named because the message has the status before the role, the reverse of the
// parameters.
void m_family_set_realtime_talk_tos(double roleId, bool mayTalk) {
  send(::m_family_set_realtime_talk_tos{.status = mayTalk, .target_role_id = roleId});
}

// --- Activities ---

void m_family_activity_info_tos() { send(::m_family_activity_info_tos{}); }
void m_family_forbidden_fb_team_list_tos() { send(::m_family_forbidden_fb_team_list_tos{}); }
void m_family_forbidden_fb_join_team_tos(int teamId) { send(::m_family_forbidden_fb_join_team_tos{teamId}); }
void m_family_forbidden_fb_fast_join_tos() { send(::m_family_forbidden_fb_fast_join_tos{}); }
void m_family_forbidden_fb_add_team_tos() { send(::m_family_forbidden_fb_add_team_tos{}); }
void m_family_forbidden_fb_showoff_tos() { send(::m_family_forbidden_fb_showoff_tos{}); }
void m_family_forbidden_fb_start_tos() { send(::m_family_forbidden_fb_start_tos{}); }
void m_family_forbidden_fb_stop_tos() { send(::m_family_forbidden_fb_stop_tos{}); }
void m_family_forbidden_fb_quit_tos() { send(::m_family_forbidden_fb_quit_tos{}); }
void m_family_forbidden_fb_reward_tos() { send(::m_family_forbidden_fb_reward_tos{}); }
void m_family_escort_prisoner_transfer_tos() { send(::m_family_escort_prisoner_transfer_tos{}); }
void m_family_escort_prisoner_cancel_tos() { send(::m_family_escort_prisoner_cancel_tos{}); }
void m_family_escort_prisoner_pos_tos() { send(::m_family_escort_prisoner_pos_tos{}); }
// Passes on the result of send, so that the caller can tell whether the request went out.
bool m_family_escort_prisoner_reward_tos(bool isDouble) {
  return send(::m_family_escort_prisoner_reward_tos{isDouble});
}

}  // namespace FamilyController
