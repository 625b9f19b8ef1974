// The lines of chat, the player's private partners, the switches of the channels, and the items that are
// linked into the line being typed. `channel` is a CHAT_CHANNEL throughout.
#pragma once
#include <deque>
#include <map>
#include <memory>

#include "gamecore/manager/base_model.h"
#include "gamecore/modules/social/chat_channels.h"
#include "gamecore/ui/text.h"

/// One line as the chat window shows it.
struct ChatLine {
  int channel = CHAT_CHANNEL::SYSTEM;  // or LABA_TYPE
  Markup channeltag = {}, titlemsg = {}, contentmsg = {};
  std::string voice_guid = {};  // not empty: a voice message
  int voice_len = 0;
  std::vector<std::string> params = {};  // of a show-off broadcast; its links read them
};
using ChatLinePtr = std::shared_ptr<const ChatLine>;

struct ChatPartner {
  std::string role_name;  // empty: nobody
  double role_id = 0;
};

class ChatModel : public BaseModel<ChatModel> {
 public:
  // --- Channels. What has no counterpart in the other numbering counts as the world. ---

  static std::uint8_t getSendChannel(int channel);
  static int getChannel(int channelType);
  static Markup getChannelPrefix(int channel, int size);  // 【世】
  static std::string_view getChannelName(int channel);    // 世界

  // --- Lines, the oldest first ---

  using Lines = std::deque<ChatLinePtr>;
  static constexpr std::size_t mostLines = 31;  // of each channel, and of all together

  void addRecord(ChatLine line);
  /// For the system channel alone: the main screen does not show it.
  void addSystemMessageManual(const Markup& text);
  const Lines& getRecord(int channel) { return byChannel_[channel]; }
  const Lines& getAllChatRecord() const { return all_; }
  Signal<const ChatLinePtr&> chatRecord;  // a line was filed

  /// What the player has said over the loudspeaker, the newest first.
  const std::deque<std::string>& getMsgFromLabaRecord() const { return labaRecord_; }
  void addMsgToLabaRecord(std::string text);

  // --- Private chat ---

  /// Recent partners, in the order of first use.
  const std::deque<ChatPartner>& getPrivateChatList() const { return partners_; }
  void setPrivateChatList(const ChatPartner& partner);
  /// Whether that player has written to this one.
  bool getMyPrivateList(double roleId) const;
  void setMyPrivateList(double roleId);

  // --- Switches ---

  /// Whether the channel's lines are received at all. The device remembers it for each role.
  static bool getChatSettingVal(int channel);
  static void setChatSettingVal(int channel, bool receive);
  /// Whether its voice messages play by themselves.
  bool getChatShowRecord(int channel) const { return !(muted_ >> channel & 1); }
  void setChatShowRecord(int channel, bool on) { setBit(muted_, channel, !on); }
  /// Whether its lines show on the main screen.
  bool getMainChatShowRecord(int channel) const { return !(hidden_ >> channel & 1); }
  void setMainChatShowRecord(int channel, bool on) { setBit(hidden_, channel, !on); }

  /// Where text that is typed on the combined tab goes.
  int getCurrentChannel() const { return currentChannel_; }
  void setCurrentChannel(int channel);
  int lastOpenID = CHAT_CHANNEL::SYNTHESIS;  // the tab

  // --- Item links of the input ---

  enum GoodsSource { bag = 1, worn = 2 };
  void addGood(GoodsSource source, int goodsId, std::string_view name);
  /// Before more is picked: an item whose name was erased must not stand for another one of that name.
  void forgetErasedGoods(std::string_view text);
  void removeGood() { goodRecord_.clear(); }
  Signal<const std::string&> goodAdded;  // with its name in brackets

  struct DealtText {
    std::string msg;  // with "$G" for each item
    std::vector<std::int32_t> goods_list;
    std::string shieldMsg;  // only what the player typed
  };
  /// Finds the names of the picked items in a text, equal ones in the order of picking, and passes the rest
  /// through the word filter.
  DealtText dealGood(std::string_view text) const;

  /// Whether a text looks like an advertisement: it has a listed word, or `limit` letters and digits.
  static bool shieldDeal(std::string_view text, std::optional<int> limit = {});

 private:
  struct LinkedGoods {
    GoodsSource source;
    int id;
    std::string name;
  };

  static void setBit(unsigned& bits, int index, bool on) {
    bits = on ? bits | 1u << index : bits & ~(1u << index);
  }

  std::map<int, Lines> byChannel_;
  Lines all_;
  std::deque<std::string> labaRecord_;
  std::deque<ChatPartner> partners_;
  std::deque<double> privateSenders_;
  unsigned muted_ = 1u << CHAT_CHANNEL::WORLD, hidden_ = 0;  // a bit for each channel
  int currentChannel_ = CHAT_CHANNEL::WORLD;
  std::vector<LinkedGoods> goodRecord_;
};

/// The chat takes no blanks, and no signs that could begin markup.
std::string cleanChatText(std::string_view typed);
