// Turns what the server sends into lines: files them for the chat window, and hands them to the main screen.
#pragma once
#include "gamecore/proto/broadcast.h"
#include "gamecore/proto/chat.h"
#include "gamecore/ui/html_util.h"

namespace ChatFormat {

/// Font sizes of the chat window and of the main screen's strip.
inline constexpr int windowSize = 18, stripSize = 16;
inline constexpr const char *nameColor = "#efcb7f", *systemColor = "#e5d508", *familyColor = "#0edb34",
                            *teamColor = "#04d7ff";

/// A name as a part of a line. It can't be taken for markup, nor for the channel at the beginning of a line.
std::string cleanName(std::string_view name);
/// A player's name as a link that opens the menu for that player.
Markup playerLink(std::string_view name, std::string_view roleId,
                  HtmlUtil::LinkOptions options = {.noLine = true});

/// For the world, family, team, near and cross-server channels.
void onChatInChannel(const m_chat_channel_toc& line);
void onChatInPairs(const m_chat_private_toc& line);
void onLabaShowOff(const m_broadcast_laba_toc& line);
void onGeneralBroadcast(const m_broadcast_general_toc& broadcast);
/// A text of the table showOff, filled with the message's parameters.
void onBroadCastShowOff(const m_broadcast_show_off_toc& message);

}  // namespace ChatFormat
