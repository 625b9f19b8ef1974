// What the tests of chat share: lines from another player, and a finger for links.
#pragma once
#include "engine/rich_text.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/broadcast.h"
#include "gamecore/proto/chat.h"
#include "tests/support/player.h"
#include "tests/support/whole_client.h"

// The default speaker; tests that whisper back address this name and id.
inline const p_chat_role stranger{.role_id = 777, .role_name = "路人甲"};

inline m_chat_channel_toc lineOf(std::string text, std::uint8_t channel = SEND_CHANNEL::WORLD,
                                 p_chat_role speaker = stranger) {
  return {.channel_type = channel, .msg = std::move(text), .role_info = std::move(speaker)};
}

/// Every link in the front-most window, with a point of it.
inline std::map<std::string, engine::Vec2> linksShown() {
  std::map<std::string, engine::Vec2> links;
  for (const player::Seen& seen : player::look(*WholeClient::find(byKey("list")))) {
    const auto* text = dynamic_cast<engine::RichText*>(seen.node);
    // Probes the text on a grid of 6 units, since a link has no node of its own. Nodes that are no
    // rich text fail the cast and are skipped by the first condition. For a target met twice,
    // emplace keeps the first point.
    for (float y = 8; text && y < text->getContentSize().height; y += 6)
      for (float x = 2; x < text->getContentSize().width; x += 6)
        if (const std::string* link = text->linkAt({x, y}))
          links.emplace(*link, text->convertToWorldSpace({x, y}));
  }
  return links;
}

inline void pressLink(WholeClient& game, std::string_view part) {
  // The map is sorted by target, so of several matches the first in that order is pressed. Without
  // a match it throws, which names the missing link in the test's output.
  for (const auto& [target, point] : linksShown())
    if (target.find(part) != target.npos) return game.touch(point);
  throw std::runtime_error("no link with " + std::string(part));
}

// For a private chat, opening carries the partner's name and id.
inline void openChat(WholeClient& game, int tab, const ChatOpening& opening = {}) {
  game.open(EventType::OPEN_CLOSE_CHAT_VIEW, {.index = tab, .data = opening});
  game.pass(0.5);
}

inline void closeChat(WholeClient& game) {
  game.close(EventType::OPEN_CLOSE_CHAT_VIEW);
  game.pass(0.5);
}

inline void writeInChat(WholeClient& game, std::string_view text) {
  // Replaces what stood in the input; a line that is refused stays there after the press.
  game.type(byKey("input"), text);
  game.press("发送");
}

inline void chooseFromMore(WholeClient& game, const char* key) {
  game.press(byKey("moreBtn"));
  game.press(byKey(key));
}
