// What the player writes and says in the chat window, and the checks that it passes on its way out.
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/chat_config.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/social/chat/chat_controller.h"
#include "gamecore/modules/social/chat/player_text.h"
#include "gamecore/modules/social/chat/window/chat_view.h"
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"
#include "gamecore/modules/social/voiceCenter/voice_center.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace {

/// In debug builds, a word of settings/developer_words.json names the event of a developer's window.
std::string developerEventOf(const std::string& word) {
  // Outside debug builds the file is not even read. A file that cannot be parsed does not throw
  // here: the lookup finds nothing and the result is empty, as for an unknown word.
  const auto file = GameGlobal.isDebug ? engine::files::read("settings/developer_words.json") : std::nullopt;
  if (!file) return {};
  const auto words = nlohmann::json::parse(*file, nullptr, false);
  const auto event = words.find(word);
  return event != words.end() && event->is_string() ? event->get<std::string>() : "";
}

// Drops each "$" that two digits follow, so "a$01b$1" becomes "ab$1". Only the text for the shield
// check is stripped; the message keeps its codes.
std::string withoutExpressions(std::string_view text) {
  const auto isDigit = [&](std::size_t at) { return at < text.size() && text[at] >= '0' && text[at] <= '9'; };
  std::string rest;
  for (std::size_t at = 0; at < text.size(); ++at) {
    if (text[at] == '$' && isDigit(at + 1) && isDigit(at + 2))
      at += 2;
    else
      rest += text[at];
  }
  return rest;
}

}  // namespace

void ChatView::append(const std::string& text) { input_->setText(input_->getText() + text); }

void ChatView::limitInput() {
  constexpr std::size_t longest = 90;  // bytes
  const std::string text = input_->getText();
  if (text.size() <= longest) return;
  ui::showTip(fmt::format("聊天消息不能超过{}个字符", longest));
  // The cut can fall inside a character of several bytes, whose rest is then dropped. One letter
  // and 30 characters of three bytes make 91 bytes; the cut leaves 90, and without the broken
  // character 88.
  input_->setText(StringUtil::removeBrokenTailChar(std::string_view(text).substr(0, longest)));
}

// The checks run before anything is handed out, and each refusal shows a tip and returns. A
// developer's word is looked up first, so it works on any channel and is never sent as chat.
void ChatView::onSendBtnClick() {
  const std::string typed = cleanChatText(input_->getText());
  if (const std::string event = developerEventOf(typed); !event.empty()) {
    slideOut();
    if (WindowEvent* window = WindowEvent::named(event)) Dispatcher::dispatchEvent(*window);
    return;
  }
  const int to = channel();
  const bool whisper = to == CHAT_CHANNEL::PRIVATE;
  if (to == CHAT_CHANNEL::SYSTEM) return ui::showTip("系统频道不能发送信息！");
  if (whisper && partner_.role_name == myRole.role_name) {
    input_->setText("");
    return ui::showTip("不能给自己发送私聊信息！");
  }
  // The bar stays visible when a team or family is lost, so its audience is checked again here.
  // Such a text is dropped, while a whisper without a partner keeps it.
  if (const std::string_view missing = missingAudience(to); !missing.empty()) {
    if (!whisper) input_->setText("");
    return ui::showTip(missing);
  }
  if (typed.empty()) return ui::showTip("请在此输入您想说的话");
  if (mustWait()) return;

  ChatModel::DealtText dealt = chat_.dealGood(typed);
  OutgoingChat line = addressed(to);
  line.msg = std::move(dealt.msg);
  line.goods_list = std::move(dealt.goods_list);
  // A whisper that is not free is flagged whatever it says; other lines are flagged by their text
  // without expressions.
  line.shield =
      (whisper && !mayWhisperFreely()) || ChatModel::shieldDeal(withoutExpressions(dealt.shieldMsg));
  if (!ChatController::maySpeak(line)) return;
  // The state is read before the dispatch, which may change it. Without a connection the text, its
  // goods and the waiting time stay as they are, so the player can send again.
  const bool isConnected = GameGlobal.netState == 0;  // else the request only brings the connection back
  Dispatcher::dispatchEvent(EventType::SEND_CHAT_MESSAGE, line);
  if (!isConnected) return;
  input_->setText("");
  chat_.removeGood();
  lastSayTime_ = GameGlobal.serverTime;
}

// Sends a link to the player's place through the same audience, pause and permission checks as a
// text. What stands in the input is left alone.
void ChatView::sendPos() {
  const int to = channel();
  if (const std::string_view missing = missingAudience(to); !missing.empty()) return ui::showTip(missing);
  OutgoingChat line = addressed(to);
  if (mustWait() || !ChatController::maySpeak(line)) return;
  lastSayTime_ = GameGlobal.serverTime;
  line.msg =
      positionLink(GameGlobal.map.mapId, GameGlobal.map.name, ElementsManager::getMyPlayer().gridPosition())
          .string();
  Dispatcher::dispatchEvent(EventType::SEND_CHAT_MESSAGE, line);
}

// Every refusal returns before talking_ is set, so letting go of the button then closes nothing.
void ChatView::startTalking() {
  if (!JavaVoiceManager::isSupportGVoice()) return;
  const int to = channel();
  if (const int level = GameUtil::getChatLimitLevelByChannel(to); myRole.level < level)
    return ui::showTip(fmt::format("聊天{}级开启!", level));
  const bool whisper = to == CHAT_CHANNEL::PRIVATE;
  if (whisper && partner_.role_name.empty()) return ui::showTip("私聊对象为空");
  talking_ = true;
  VoiceCenterController::openView(true, {to, whisper ? partner_.role_id : 0});
}

std::string_view ChatView::missingAudience(int channel) const {
  if (channel == CHAT_CHANNEL::TEAM && myRole.team_id == 0) return "队伍已解散";
  if (channel == CHAT_CHANNEL::FAMILY && myRole.family_id == 0) return "帮派已解散";
  return channel == CHAT_CHANNEL::PRIVATE && partner_.role_name.empty() ? "私聊对象为空" : "";
}

// Only a cross-server map has the pause. After a line at time 100, one at 109 must wait and one at
// 110 may go. It shows the tip itself, so callers just return.
bool ChatView::mustWait() const {
  constexpr int crossServerPause = 10;
  const bool early = DataGlobal.is_cross_server && GameGlobal.serverTime - lastSayTime_ < crossServerPause;
  if (early) ui::showTip("说话太频繁，请稍候！");
  return early;
}

/// Players without a paid VIP level may only answer; what they begin themselves is flagged for the server.
bool ChatView::mayWhisperFreely() const {
  constexpr int trialVip = 99, usualLevel = 3;
  const ChatConfigRow* row = gameconfig::chat_config["chat_private_vip_Level"];
  const int needed = row ? wholeNumber(row->value, usualLevel) : usualLevel;
  // At the usual level 3 is enough and 2 is not; 99 is the trial and does not count although it is
  // higher. Either may still write to a partner for whom getMyPrivateList holds.
  return (myRole.super_vip_level >= needed && myRole.super_vip_level != trialVip) ||
         chat_.getMyPrivateList(partner_.role_id);
}

// Only a private line carries a name and an id. On a cross-server map WORLD turns into CROSS, and
// maySpeak sees that channel too.
OutgoingChat ChatView::addressed(int channel) const {
  if (channel == CHAT_CHANNEL::PRIVATE) return {channel, partner_.role_name, partner_.role_id};
  return {DataGlobal.is_cross_server && channel == CHAT_CHANNEL::WORLD ? int{CHAT_CHANNEL::CROSS} : channel};
}
