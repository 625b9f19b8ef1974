/*
 * Raises the events behind the simple actions and lays out the panel that offers them. The panel's
 * height follows from the number of entries; a click closes it and then runs the entry's action on
 * the player it was opened for.
 */
#include "gamecore/modules/social/social/menus/player_actions.h"

#include "gamecore/common/formats.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/items/deal/deal_events.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/ui/desktop_keys.h"

void PlayerAction::lookUp(const PlayerMenuSubject& other) {
  Dispatcher::dispatchEvent(EventType::REQUEST_LOOKUP_PLAYER, other.role_id);
}

void PlayerAction::whisper(const PlayerMenuSubject& other) {
  // Opens the chat on the private channel and hands it the name and id of the player to talk to.
  Dispatcher::dispatchEvent(
      EventType::OPEN_CLOSE_CHAT_VIEW,
      {.index = CHAT_CHANNEL::PRIVATE, .data = ChatOpening{other.role_name, other.role_id}});
}

void PlayerAction::trade(const PlayerMenuSubject& other) {
  Dispatcher::dispatchEvent(EventType::EXCHANGE_REQUEST_TOS, other.role_id);
}

void PlayerAction::inviteToTeam(const PlayerMenuSubject& other) {
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_INVITE, other.role_id);
}

PlayerActionPanel::PlayerActionPanel(const PlayerMenuSubject& subject, const std::vector<Entry>& entries,
                                     Look look)
    : BaseLayer(ui::Touches::swallowed) {
  constexpr float width = 277, columnStep = 129;
  constexpr Size buttonSize{116, 42};
  const int count = static_cast<int>(entries.size());
  // With the default Look, three rows make 65 + 3 * 61 = 248.
  const float height = look.baseHeight + look.rowHeight * static_cast<float>(GameUtil::getCountRow(count, 2));
  setContentSize({width, height});
  setAnchorUsed(true);
  setAnchorPoint({0.5f, 0.5f});
  ui::addBackground(*this, "#common/tipsPanel.png");
  ui::addChild(*this, ui::newLabel(subject.role_name, {.size = 18, .color = ui::color::orange}),
               at(width / 2, height - 23));
  ui::addChild(*this, ui::new9Spr("#common/filter.png", {width - 30, 3}), at(width / 2, height - 42));

  for (int i = 0; i < count; ++i) {
    // Even indexes go to the left column at x 74, odd ones to the right at 203, each 64.5 from the
    // middle. Every second button starts a new row.
    const Vec2 place{width / 2 + columnStep * (static_cast<float>(i % 2) - 0.5f),
                     height - 80 - look.rowHeight * static_cast<float>(i / 2)};
    // Each handler has its own copy of the subject, because the constructor's reference need not
    // last as long as the panel.
    ui::addChild(*this, ui::newGrayButtonSmall(entries[i].label, {.size = 18, .box = buttonSize}), at(place))
        ->onClick([this, subject, work = entries[i].work] {
          removeFromParent();
          if (work) work(subject);
        });
  }

  if (look.modal) {
    ui::closeOnTouchOutside(*this);
    return;
  }
  ui::closeOnEscape(*this);
  // Returning false leaves the touch unclaimed: one beside the panel closes it and can still reach
  // what lies there, such as another row of the friend list.
  onTouch({.began = [this](const Touch& touch) {
    if (!containsWorldPoint(touch.location)) removeFromParent();
    return false;
  }});
}
