/*
 * Builds a menu of actions on one player from a list of button labels. createView looks each label
 * up in a fixed table and gives the panel the pairs of label and work, together with the player
 * they are about. The work raises an event or calls a shared PlayerAction. What changes a list for
 * the worse goes through askThen, which runs it from the second button of a question.
 */
#include "gamecore/modules/social/social/menus/social_menu.h"

#include "engine/canvas.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/social/social_model.h"

namespace SocialMenu {
namespace {

using namespace FriendList;
using Dispatcher::dispatchEvent;
using Target = const PlayerMenuSubject&;

/// The menu has gone by the time the player answers.
void askThen(const Markup& question, const char* tag, PlayerAction::Work work, Target target) {
  // Target is a reference, yet the capture copies the subject itself, so the work still has a
  // player to act on. Only the second button carries work.
  ui::createAlertView(ui::noWindow(), {.desc = question,
                                       .btns = {{}, {.work = [work, target] { work(target); }}},
                                       .dontShowAgain = tag,
                                       .title = {},
                                       .titleBg = false});
}

void deleteFriend(Target target) {
  askThen(markup("您确定将好友{}删除么？", target.role_name), "deletefriendview5",
          PlayerAction::removeFrom<FRIEND>, target);
}

void deleteEnemy(Target target) {
  askThen(markup("您确定将{}从列表中删除么？", target.role_name), "deletefriendview5",
          PlayerAction::removeFrom<ENEMY>, target);
}

void block(Target target) {
  askThen(markup("您确定将{}加为黑名单？", target.role_name), "addBlackview", PlayerAction::addTo<BLACK>,
          target);
}

void unblock(Target target) {
  askThen(markup("您确定将{}从黑名单中移除么？", target.role_name), "deletefriendview8",
          PlayerAction::removeFrom<BLACK>, target);
}

/// The server keeps no applications: refusing one only forgets it.
void refuseApplication(Target target) {
  // Nothing is sent, so no reply will announce the change and the event has to be raised here. The
  // social controller passes it to applicationsChanged, which takes the icon off the main screen
  // once the list is empty.
  std::erase_if(SocialModel::getInstance().applyFriendList,
                [&](const p_friend_info& applicant) { return applicant.role_id == target.role_id; });
  dispatchEvent(EventType::RECEIVE_OTHER_APPLY_FRIEND);
}

// The friend window is closed before the whisper begins.
void chat(Target target) {
  dispatchEvent(EventType::OPEN_CLOSE_FRIEND_VIEW, {.tag = OpenClose::close});
  PlayerAction::whisper(target);
}

void copyName(Target target) {
  dispatchEvent(EventType::OPEN_CLOSE_CHAT_VIEW, {.data = ChatOpening{.copy_name = target.role_name}});
}

// The request names the player and not his team, so a subject whose team_id is 0 because it is not
// known will do.
void applyToTeam(Target target) {
  dispatchEvent(EventType::REQUEST_TEAM_APPLY, {TeamApply::apply, target.role_id});
}

void openMail(Target) { dispatchEvent(EventType::OPEN_CLOSE_MAIL_VIEW); }

void writeLetter(Target target) {
  if (!target.role_name.empty()) openMail(target);
}

// The label is the key and the first match wins, so labels must stay unique. Agreeing to an
// application is the same work as adding a friend: the reply to it drops the applicant.
constexpr PlayerActionPanel::Entry socialMenuConfig[] = {
    {"聊天", chat},
    {"邀请入队", PlayerAction::inviteToTeam},
    {"申请入队", applyToTeam},
    {"添加好友", PlayerAction::addTo<FRIEND>},
    {"删除好友", deleteFriend},
    {"拉入黑名单", block},
    {"查看", PlayerAction::lookUp},
    {"移除黑名单", unblock},
    {"同意", PlayerAction::addTo<FRIEND>},
    {"拒绝", refuseApplication},
    {"删除仇人", deleteEnemy},
    {"复制人名", copyName},
    {"写信", writeLetter},
    {"私聊", PlayerAction::whisper},
    {"发送邮件", openMail},
    {"交易", PlayerAction::trade},
};

PlayerAction::Work actionOf(std::string_view label) {
  const auto entry = std::ranges::find(socialMenuConfig, label, &PlayerActionPanel::Entry::label);
  // A null work is the agreed answer for an unknown label; the button is still made.
  if (entry != std::end(socialMenuConfig)) return entry->work;
  Log::debug("social", "没有该文字类型的：{}", label);
  return nullptr;
}

}  // namespace

Ref<> createView(Node& parent, const std::vector<std::string_view>& labels, Target target) {
  std::vector<PlayerActionPanel::Entry> entries;
  for (const std::string_view label : labels) entries.push_back({label, actionOf(label)});
  // The middle of the screen is converted into the parent's coordinates, so the parent may stand
  // anywhere. On a screen of 960 by 640 the point converted is (480, 320).
  const Size screen = engine::canvas::size();
  return ui::addChild(parent, make<PlayerActionPanel>(target, entries, PlayerActionPanel::Look{}),
                      at(parent.convertToNodeSpace({screen.width / 2, screen.height / 2})).z(100));
}

}  // namespace SocialMenu
