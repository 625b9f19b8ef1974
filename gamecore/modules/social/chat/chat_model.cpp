/*
 * Files chat lines in bounded lists, translates between two channel numberings, and turns a text
 * with item names into a message plus a list of items. The channel lookups and the keys of the
 * receive switches read one constant table. The item functions share goodRecord_: addGood appends
 * to it, forgetErasedGoods drops what is gone from the text, and dealGood reads it without
 * changing it. Picks therefore outlive dealGood until removeGood or forgetErasedGoods takes them
 * out.
 */
#include "gamecore/modules/social/chat/chat_model.h"

#include <algorithm>

#include "engine/store.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/html_util.h"
#include "gamecore/util/replace.h"
#include "gamecore/util/strings.h"

namespace {

constexpr std::size_t mostLoudspeakerTexts = 30, mostPartners = 50, mostPrivateSenders = 500;

// A channel without a row gets no prefix and an empty name, and getSendChannel answers WORLD for
// it.
struct ChannelFacts {
  int channel;
  std::uint8_t channelType;  // 0: none
  std::string_view tag, name, color;
  std::string_view receiveSetting;
};
constexpr ChannelFacts channelFacts[] = {
    {CHAT_CHANNEL::SYNTHESIS, 0, "【综】", "综合", "", ""},
    {CHAT_CHANNEL::WORLD, SEND_CHANNEL::WORLD, "【世】", "世界", "#c7b601", "isRecvWorldMsg"},
    {CHAT_CHANNEL::FAMILY, SEND_CHANNEL::FAMILY, "【帮】", "帮会", "#0edb34", "isRecvFamilyMsg"},
    {CHAT_CHANNEL::TEAM, SEND_CHANNEL::TEAM, "【队】", "队伍", "#04d7ff", "isRecvTeamMsg"},
    {CHAT_CHANNEL::NEAR, SEND_CHANNEL::NEAR, "【附】", "附近", "#e6e7eb", "isRecvNearMsg"},
    {CHAT_CHANNEL::PRIVATE, SEND_CHANNEL::PRIVATE, "【私】", "私聊", "#d804da", "isRecvPrivateMsg"},
    {CHAT_CHANNEL::SYSTEM, 0, "【系】", "系统", "#e5d508", ""},
    {CHAT_CHANNEL::CROSS, SEND_CHANNEL::CROSS, "【跨】", "跨服", "", ""},
};

ChannelFacts factsOf(int channel) {
  const auto facts = std::ranges::find(channelFacts, channel, &ChannelFacts::channel);
  // The empty row has channelType 0 and an empty tag, which the callers handle like a channel that
  // has none.
  return facts == std::end(channelFacts) ? ChannelFacts{} : *facts;
}

/// The role id stands there twice; devices already hold values under such keys.
std::string receiveKey(int channel) {
  // The id is a double, and .0f writes it without decimals: role 12 and the world give
  // "1212isRecvWorldMsg".
  return fmt::format("{0:.0f}{0:.0f}{1}", myRole.role_id, factsOf(channel).receiveSetting);
}

template <class Entry>
void appendBounded(std::deque<Entry>& list, Entry entry, std::size_t most) {
  // Dropping first keeps the list from ever exceeding most, which must be at least 1 because
  // pop_front needs an entry.
  if (list.size() >= most) list.pop_front();
  list.push_back(std::move(entry));
}

}  // namespace

std::uint8_t ChatModel::getSendChannel(int channel) {
  const std::uint8_t type = factsOf(channel).channelType;
  return type != 0 ? type : std::uint8_t{SEND_CHANNEL::WORLD};
}

int ChatModel::getChannel(int channelType) {
  const auto facts = std::ranges::find(channelFacts, channelType, &ChannelFacts::channelType);
  // Zero needs its own test, since find would stop at SYNTHESIS, the first row whose channelType
  // is 0.
  return channelType == 0 || facts == std::end(channelFacts) ? CHAT_CHANNEL::WORLD : facts->channel;
}

Markup ChatModel::getChannelPrefix(int channel, int size) {
  const ChannelFacts facts = factsOf(channel);
  return facts.tag.empty() ? Markup() : HtmlUtil::font(facts.tag, facts.color, size);
}

std::string_view ChatModel::getChannelName(int channel) { return factsOf(channel).name; }

void ChatModel::addRecord(ChatLine line) {
  // Both lists share this one object. After 31 newer lines in other channels, a family line has
  // left all_ but still stands in its own channel's list.
  const ChatLinePtr filed = std::make_shared<ChatLine>(std::move(line));
  appendBounded(byChannel_[filed->channel], filed, mostLines);
  appendBounded(all_, filed, mostLines);
  // Comes last, so that a listener finds the line already filed.
  chatRecord.emit(filed);
}

void ChatModel::addSystemMessageManual(const Markup& text) {
  if (!text.empty()) addRecord({.contentmsg = text});
}

void ChatModel::addMsgToLabaRecord(std::string text) {
  labaRecord_.push_front(std::move(text));
  if (labaRecord_.size() > mostLoudspeakerTexts) labaRecord_.pop_back();
}

void ChatModel::setPrivateChatList(const ChatPartner& partner) {
  const auto isSame = [&](const ChatPartner& known) {
    // Names are compared only when the new partner comes without an id.
    return partner.role_id != 0 ? known.role_id == partner.role_id : known.role_name == partner.role_name;
  };
  // A known partner keeps its place and its stored data; only a new one can push out the oldest.
  if (std::ranges::none_of(partners_, isSame)) appendBounded(partners_, partner, mostPartners);
}

bool ChatModel::getMyPrivateList(double roleId) const {
  return std::ranges::find(privateSenders_, roleId) != privateSenders_.end();
}

void ChatModel::setMyPrivateList(double roleId) {
  // Once the list is full, the oldest sender is forgotten and getMyPrivateList answers false for
  // that one again.
  if (roleId != 0 && !getMyPrivateList(roleId)) appendBounded(privateSenders_, roleId, mostPrivateSenders);
}

bool ChatModel::getChatSettingVal(int channel) {
  return engine::deviceStore().flag(receiveKey(channel), true);
}

void ChatModel::setChatSettingVal(int channel, bool receive) {
  engine::deviceStore().setFlag(receiveKey(channel), receive);
}

void ChatModel::setCurrentChannel(int channel) {
  // Neither of these has a send channel, so the previous choice stays.
  if (channel != CHAT_CHANNEL::SYSTEM && channel != CHAT_CHANNEL::SYNTHESIS) currentChannel_ = channel;
}

void ChatModel::addGood(GoodsSource source, int goodsId, std::string_view name) {
  // dealGood looks for exactly this spelling in the text. The brackets also keep it from being
  // empty, so each match there moves forward.
  const std::string bracketed = "[" + cleanChatText(name) + "]";
  goodRecord_.push_back({source, goodsId, bracketed});
  goodAdded.emit(bracketed);
}

void ChatModel::forgetErasedGoods(std::string_view text) {
  std::string rest(text);
  std::erase_if(goodRecord_, [&](const LinkedGoods& goods) {
    const std::size_t at = rest.find(goods.name);
    if (at == rest.npos) return true;
    // Each occurrence vouches for one pick only: with "[Sword]" picked twice and standing once in
    // the text, the first pick stays and the second is forgotten.
    rest.erase(at, goods.name.size());
    return false;
  });
}

ChatModel::DealtText ChatModel::dealGood(std::string_view text) const {
  DealtText dealt;
  std::vector<LinkedGoods> picked = goodRecord_;
  std::string typed;
  const auto endTyped = [&] {
    // The server puts the next item in place of every "$G", so a typed one must not look like it.
    const std::string filtered = replaceAll(WordFilterManager::filter(typed, true), "$G", "＄G");
    dealt.msg += filtered;
    dealt.shieldMsg += filtered;
    typed.clear();
  };
  while (!text.empty()) {
    const auto goods =
        std::ranges::find_if(picked, [&](const LinkedGoods& one) { return text.starts_with(one.name); });
    if (goods == picked.end()) {
      // Going byte by byte splits no character for the filter, as the bytes gather in typed until
      // an item or the end.
      typed += text.front();
      text.remove_prefix(1);
      continue;
    }
    // The text before the item has to be appended first, or the order in msg would change.
    endTyped();
    dealt.msg += "$G";
    dealt.goods_list.insert(dealt.goods_list.end(), {goods->source, goods->id});
    text.remove_prefix(goods->name.size());
    // The last pick of a name stays for further occurrences: picks 5 and 9 from the bag, both
    // "[Sword]", and three "[Sword]" in the text give the list 1, 5, 1, 9, 1, 9. The erase ends
    // the use of goods, which it invalidates.
    if (std::ranges::count(picked, goods->name, &LinkedGoods::name) > 1) picked.erase(goods);
  }
  endTyped();
  return dealt;
}

std::string cleanChatText(std::string_view typed) {
  std::string text(typed);
  // Only ASCII signs are compared, so no byte of a longer UTF-8 character is hit: "<b> x" becomes
  // "*b*x".
  std::erase_if(text, [](char sign) { return sign == ' ' || sign == '\t' || sign == '\r' || sign == '\n'; });
  std::ranges::replace_if(
      text, [](char sign) { return sign == '<' || sign == '>'; }, '*');
  return text;
}
