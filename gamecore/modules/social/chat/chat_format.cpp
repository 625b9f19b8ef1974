#include "gamecore/modules/social/chat/chat_format.h"

#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/modules/social/chat/player_text.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/broadcast.h"
#include "gamecore/util/replace.h"
#include "gamecore/util/strings.h"

namespace ChatFormat {
namespace {

using HtmlUtil::font;

constexpr const char* privateColor = "#d804da";

struct ChannelLook {
  std::string_view tag;
  const char* color;
};

ChannelLook lookOf(int channel) {
  switch (channel) {
    case CHAT_CHANNEL::FAMILY:
      return {"【帮】", familyColor};
    case CHAT_CHANNEL::TEAM:
      return {"【队】", teamColor};
    case CHAT_CHANNEL::NEAR:
      return {"【附】", "#e6e7eb"};
    case CHAT_CHANNEL::PRIVATE:
      return {"【私】", privateColor};
    case CHAT_CHANNEL::SYSTEM:
      return {"【系】", systemColor};
  }
  return {"【世】", systemColor};
}

Markup vipMark(const p_chat_role& role, int size) {
  return (role.super_vip_level >= 1 ? font("[VIP]", "#d6b883", size) : Markup()) + " ";
}

Markup showSaid(std::string_view text, const std::string& voiceId) {
  return voiceId.empty() ? showPlayerText(text) : showPlayerWords(text);
}

/// Files the line, and shows it on the main screen if the player wants its channel there.
template <class Title>
void post(int channel, Title titleOfSize, const Markup& text, const std::string& voiceId = {},
          int seconds = 0) {
  ChatModel& chat = ChatModel::getInstance();
  const auto [tag, color] = lookOf(channel);
  chat.addRecord({.channel = channel,
                  .channeltag = font(tag, color, windowSize),
                  .titlemsg = titleOfSize(windowSize),
                  .contentmsg = font(text, color, windowSize),
                  .voice_guid = voiceId,
                  .voice_len = seconds});
  if (!chat.getMainChatShowRecord(channel)) return;
  Dispatcher::dispatchEvent(EventType::MAINUI_CHATMESSAGE_ADD,
                            {.channel = ChatModel::getChannelName(channel),
                             .title = titleOfSize(stripSize),
                             .content = font(text, color, stripSize),
                             .voice_len = voiceId.empty() ? std::nullopt : std::optional(seconds)});
}

Markup marqueeText(const std::string& content) {
  const bool styled = content.find("<font") != content.npos;
  return font("【系】", "#f40600", windowSize) +
         (styled ? Markup::of(replaceAll(content, "<font", "<font face='font18'"))
                 : font(Markup::of(content), "#ffffff", windowSize));
}

}  // namespace

std::string cleanName(std::string_view name) {
  std::string clean = withPlainBrackets(std::string(name));
  std::ranges::replace_if(
      clean, [](char sign) { return sign == '<' || sign == '>' || sign == '"'; }, '*');
  return clean;
}

Markup playerLink(std::string_view name, std::string_view roleId, HtmlUtil::LinkOptions options) {
  return HtmlUtil::link(cleanName(name), fmt::format("somebody_{}_{}", name, roleId), options);
}

void onChatInChannel(const m_chat_channel_toc& line) {
  const p_chat_role& speaker = line.role_info;
  const Markup name = playerLink(speaker.role_name, plainNumber(speaker.role_id));
  const auto title = [&](int size) {
    if (speaker.role_name.empty()) return Markup();  // a notice
    return font(name + vipMark(speaker, size) + ":", nameColor, size);
  };
  // On a cross server, its channel is the world.
  const int channel = line.channel_type == SEND_CHANNEL::CROSS ? CHAT_CHANNEL::WORLD
                                                               : ChatModel::getChannel(line.channel_type);
  const std::string said = replaceAll(line.msg, speaker.role_name, cleanName(speaker.role_name));
  post(channel, title, showSaid(said, line.voice_guid), line.voice_guid, line.voice_len);
}

void onChatInPairs(const m_chat_private_toc& line) {
  if (line.msg.empty() && line.voice_guid.empty()) return;
  const bool mine = line.from_role_info.role_id == myRole.role_id;
  const p_chat_role& other = mine ? line.to_role_info : line.from_role_info;
  const Markup name = playerLink(other.role_name, plainNumber(other.role_id), {.underline = true});
  const auto title = [&](int size) {
    const Markup named = font(name, nameColor, size);
    return font(mine ? markup("你对{}说：", named) : markup("{}对你说：", named), privateColor, size);
  };
  ChatModel::getInstance().setMyPrivateList(line.from_role_info.role_id);
  post(CHAT_CHANNEL::PRIVATE, title, showSaid(line.msg, line.voice_guid), line.voice_guid, line.voice_len);
}

void onLabaShowOff(const m_broadcast_laba_toc& line) {
  if (line.type != 0) return;  // other kinds have nothing to show
  const p_chat_role& speaker = line.role_info;
  const Markup name = speaker.role_id == myRole.role_id
                          ? Markup(cleanName(speaker.role_name))
                          : playerLink(speaker.role_name, plainNumber(speaker.role_id));
  const LoudspeakerLine shown{vipMark(speaker, 22) + font(name), showPlayerWords(line.content)};
  ChatModel::getInstance().addRecord(
      {.channel = LABA_TYPE, .titlemsg = shown.title, .contentmsg = shown.content});
  Dispatcher::dispatchEvent(EventType::CHAT_LABA_DISPLAY, shown);
}

void onGeneralBroadcast(const m_broadcast_general_toc& broadcast) {
  constexpr int marquee = 2001, popupAndChat = 2002, chatOnly = 2003;
  const auto untitled = [](int) { return Markup(); };
  for (const int place : broadcast.type) {
    if (place == marquee) BroadcastMessage::addMsg(marqueeText(broadcast.content));
    if (place == popupAndChat) BroadcastMessage::addShowMsg(marqueeText(broadcast.content));
    if (place == popupAndChat || place == chatOnly)
      post(CHAT_CHANNEL::SYSTEM, untitled, Markup::of(broadcast.content));
  }
}

}  // namespace ChatFormat
