// The events of chat.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/modules/social/chat_channels.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/text.h"

/// What the chat window may be told besides its tab.
struct ChatOpening {
  std::string role_name = {};  // whom to talk to in private
  double role_id = 0;          // 0: the server finds the player by name
  std::string copy_name = {};  // a name for the input, in place of that
};

struct OutgoingChat {
  int channelIndex = CHAT_CHANNEL::WORLD;
  std::string privateChatName = {};
  double role_id = 0;
  std::string msg = {};
  std::vector<std::int32_t> goods_list = {};  // source and id of the item for each "$G" of the text
  bool shield = false;                        // it looks like an advertisement
  std::string voice_guid = {};
  int voice_len = 0;
};

struct ShownEquip {
  int goods_id = 0;
  std::uint8_t channel_type = SEND_CHANNEL::WORLD;
  std::uint8_t show_type = 1;
  double to_role_id = 0;
};

struct ChatGoodsQuery {
  int id = 0;
  double roleId = 0;  // the owner; 0: the server knows
};

struct BossTeamLink {
  int fb_id = 0, team_id = 0;
};

namespace EventType {
inline WindowEventOf<GoodsModel> OPEN_CLOSE_CHAT_LABA_VIEW{"OPEN_CLOSE_CHAT_LABA_VIEW"};
inline WindowEventOf<ChatOpening> OPEN_CLOSE_CHAT_VIEW{"OPEN_CLOSE_CHAT_VIEW"};  // index: a CHAT_CHANNEL

inline Event<const OutgoingChat&> SEND_CHAT_MESSAGE{"SEND_CHAT_MESSAGE"};
inline Event<const ShownEquip&> REQUEST_SHOW_EQUIP{"REQUEST_SHOW_EQUIP"};
inline Event<ChatGoodsQuery> REQUEST_CHAT_GOODS{"REQUEST_CHAT_GOODS"};  // its tip opens with the answer

// What broadcasts and their links ask of other features.
inline Event<BossTeamLink> OPEN_BOSS_SUBVIEW_FROM_CHAT{"OPEN_BOSS_SUBVIEW_FROM_CHAT"};
inline Event<std::string_view> REQUEST_FAMILY_APPLY{"REQUEST_FAMILY_APPLY"};  // the family's id
inline Event<> YIJIERUQING_REFRESH_GUIDE{"YIJIERUQING_REFRESH_GUIDE"};  // the night fight is about to begin
}  // namespace EventType
