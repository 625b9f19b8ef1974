// Chat: routes lines by channel and puts links in place of item placeholders. Companions answer in private
// and in their team, and elsewhere when they are named.
#include "practice/social/chat.h"

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/broadcast.h"
#include "gamecore/proto/chat.h"
#include "gamecore/proto/goods.h"
#include "gamecore/util/strings.h"
#include "practice/social/friends.h"
#include "practice/social/teams.h"

namespace practice {
namespace {

// Channel numbers as they stand in the requests. The private one has no audience in
// `isInAudience`; its lines go through `speakInPrivate`.
constexpr int kWorldChat = 1, kFamilyChat = 3, kTeamChat = 4, kPrivateChat = 6, kCrossChat = 7,
              kNearChat = 21;
// Any other source means what the owner wears.
constexpr int kFromBag = 1;

/// Items as they were when they were shown, the newest last.
struct ShownInChat {
  // Copies, so a link still opens after its owner has changed or lost the item.
  std::vector<p_goods> goods;
};

p_chat_role speakerOf(Player& player) {
  return {player.id(), static_cast<std::uint8_t>(player.sex()), static_cast<std::uint8_t>(player.vip()),
          player.name()};
}

// Doubles as the permission to speak: whoever isn't in his own audience has no place in that
// channel.
bool isInAudience(Player& listener, Player& speaker, int channel) {
  const p_role_base &theirs = listener.role().base, &mine = speaker.role().base;
  switch (channel) {
    case kFamilyChat:
      // An id of 0 means no family. Without this check all players without one would hear each
      // other; the team below works alike.
      return mine.family_id != 0 && theirs.family_id == mine.family_id;
    case kTeamChat:
      return mine.team_id != 0 && theirs.team_id == mine.team_id;
    case kNearChat:
      return listener.map == speaker.map;
  }
  // Numbers that aren't known here have no audience, so speaking there is refused.
  return channel == kWorldChat || channel == kCrossChat;
}

/// A line that looks like an advertisement is shown to its sender alone, where strangers read.
void speakInChannel(Player& speaker, const m_chat_channel_tos& ask) {
  require(isInAudience(speaker, speaker, ask.channel_type), "无法在该频道发言");
  const m_chat_channel_toc line{ask.channel_type, ask.voice_len,  speaker.now(),
                                ask.msg,          ask.voice_guid, speakerOf(speaker)};
  // The request itself carries the mark. Family and team lines are delivered in spite of it.
  const bool isHidden = ask.shield && ask.channel_type != kFamilyChat && ask.channel_type != kTeamChat;
  for (Player* listener : speaker.server.online()) {
    const bool hears = !isHidden && isInAudience(*listener, speaker, ask.channel_type) &&
                       !hasBlocked(*listener, speaker.id());
    // The sender gets his own line even when it is hidden, so to him it looks as if it had been
    // delivered.
    if (hears || listener == &speaker) listener->send(line);
  }
}

void speakInPrivate(Player& speaker, const m_chat_private_tos& ask) {
  // The id goes before the name, which is used only when the id is 0.
  Player* listener =
      ask.to_role_id != 0 ? speaker.server.online(ask.to_role_id) : speaker.server.online(ask.to_role_name);
  // Whispering to oneself is refused with the same words as an absent listener.
  require(listener && listener != &speaker, "对方不在线");
  require(!hasBlocked(*listener, speaker.id()), "对方已将你加入黑名单");
  const m_chat_private_toc line{ask.voice_len,  speaker.now(),      ask.msg,
                                ask.voice_guid, speakerOf(speaker), speakerOf(*listener)};
  speaker.send(line);
  listener->send(line);  // clients mark every first whisper of a player of a low VIP level
}

void rememberShown(Server& server, const p_goods& goods) {
  constexpr std::size_t kRemembered = 100;
  auto& shown = server.shared().today<ShownInChat>().goods;
  // Makes room by dropping the oldest, so at most 100 items are held. The link to a dropped one no
  // longer opens.
  if (shown.size() >= kRemembered) shown.erase(shown.begin());
  shown.push_back(goods);
}

// Refuses an item that the owner doesn't have. The item is remembered before the link exists,
// since `describeShownGoods` finds it only in that list.
std::string linkToGoods(Player& owner, int source, int goodsId) {
  const std::vector<p_goods>& held = source == kFromBag ? bagOf(owner).goods : worn(owner);
  const auto goods = std::ranges::find(held, goodsId, &p_goods::id);
  require(goods != held.end(), "没有这件物品");
  rememberShown(owner.server, *goods);
  // Ids of players are floating-point numbers, so the format leaves out any decimals.
  return fmt::format("<a href='event:chat_item={}={:.0f}=1'><font color='#54a4fa'>[{}]</font></a>", goodsId,
                     owner.id(), found(gameconfig::itemVO[goods->typeid_]).name);
}

void speakWithGoods(Player& speaker, const m_chat_show_goods_tos& ask) {
  std::string text = ask.msg;
  // The list holds pairs of source and id, and each pair uses up one placeholder. With {1, 55, 0,
  // 70} the first "$G" becomes item 55 from the bag and the second becomes item 70 among the worn.
  // Placeholders without a pair stay in the text, and pairs without a placeholder are ignored, as
  // is a single number at the end.
  for (std::size_t i = 0, at = 0; i + 1 < ask.goods_list.size() && (at = text.find("$G", at)) != text.npos;
       i += 2)
    text.replace(at, 2, linkToGoods(speaker, ask.goods_list[i], ask.goods_list[i + 1]));
  if (ask.channel_type == kPrivateChat)
    speakInPrivate(speaker, {.shield = ask.shield, .to_role_id = ask.to_role_id, .msg = text});
  else
    speakInChannel(speaker, {.channel_type = ask.channel_type, .shield = ask.shield, .msg = text});
  // Comes last, so a line that was refused isn't confirmed.
  speaker.send(m_chat_show_goods_toc{});
}

void showOneItem(Player& speaker, const m_goods_show_goods_tos& ask) {
  // Built as a line that consists of one placeholder. An item that isn't in the bag is looked for
  // among the worn, and `linkToGoods` refuses if it isn't there either.
  speakWithGoods(speaker, {.channel_type = static_cast<std::uint8_t>(ask.channel_type),
                           .to_role_id = ask.to_role_id,
                           .msg = "$G",
                           .goods_list = {inBag(speaker, ask.goods_id) ? kFromBag : 0, ask.goods_id}});
}

void describeShownGoods(Player& player, const m_chat_get_goods_tos& ask) {
  const auto& shown = player.server.shared().today<ShownInChat>().goods;
  // Searches from the newest, so an item that was shown twice appears as it was the last time.
  const auto goods = std::ranges::find(shown.rbegin(), shown.rend(), ask.goods_id, &p_goods::id);
  require(goods != shown.rend(), "该物品已失效");
  player.send(m_chat_get_goods_toc{*goods});
}

void useLoudspeaker(Player& player, const m_broadcast_laba_tos& ask) {
  constexpr int kLoudspeakerItem = 2450004;
  p_goods* loudspeaker = inBag(player, ask.laba_id);
  // The id comes from the client, so it may name nothing or an item of another kind; both are
  // refused before anything is taken.
  require(loudspeaker && loudspeaker->typeid_ == kLoudspeakerItem, Error::material, kLoudspeakerItem);
  takeItem(player, *loudspeaker, 1);
  for (Player* listener : player.server.online())
    if (!hasBlocked(*listener, player.id()))
      listener->send(m_broadcast_laba_toc{.content = ask.content, .role_info = speakerOf(player)});
}

// Companions answer only to real players. Without this check two of them could go on answering
// each other without end.
bool isClient(Server& server, const p_chat_role& speaker) {
  const Player* player = server.online(speaker.role_id);
  return player && !player->isCompanion();
}

void answerInChannel(Player& companion, const m_chat_channel_toc& line) {
  // In the team every line counts as meant for the companion. Elsewhere its name must occur in the
  // text.
  const bool meant = line.channel_type == kTeamChat || line.msg.find(companion.name()) != line.msg.npos;
  if (meant && isClient(companion.server, line.role_info))
    companion.ask(m_chat_channel_tos{.channel_type = line.channel_type, .msg = "收到，一起去打宝吧&02"});
}

void answerInPrivate(Player& companion, const m_chat_private_toc& line) {
  // A private line also goes back to its speaker, so the companion gets its own answer as well.
  // This check keeps it from answering itself.
  if (isClient(companion.server, line.from_role_info))
    companion.ask(m_chat_private_tos{.to_role_id = line.from_role_info.role_id, .msg = "在的，有什么事吗？"});
}

// Kept among the things of the day, so the greeting comes at most once a day.
struct ChatGreeting {
  bool heard = false;
};

/// An empty chat strip would not tell a new player what it is.
void greetInChat(Player& player) {
  if (player.isCompanion() || !player.server.options.companionsInTown) return;
  // Sets the mark while reading it, so a second login during the delay doesn't start another
  // greeting.
  if (std::exchange(player.today<ChatGreeting>().heard, true)) return;
  // The player comes in as an argument when the time is up; the callback holds no reference from
  // the login.
  player.after(5, [](Player& greeted) {
    greeted.server.companion().ask(m_chat_channel_tos{
        .channel_type = kWorldChat, .msg = fmt::format("{}来啦，点这里看大家聊天吧", greeted.name())});
  });
}

const Answers chatRules = {
    on(speakInChannel),
    on(speakInPrivate),
    on(speakWithGoods),
    on(showOneItem),
    on(describeShownGoods),
    on(useLoudspeaker),
    whenLoggedIn([](Player& player) {
      player.send(m_chat_auth_toc{.chat_voice_type = 2, .realtime_talk_type = 1, .is_open = true});
    }),
    whenLoggedIn(greetInChat),
    whenCompanionHears(answerInChannel),
    whenCompanionHears(answerInPrivate),

    serverCommand("say TEXT",
                  [](Server& server, const Words& words) {
                    // Spoken as a request of the companion, so the line passes through
                    // `speakInChannel` with the same rules as anyone's.
                    server.companion().ask(
                        m_chat_channel_tos{.channel_type = kWorldChat, .msg = words.text(0)});
                  }),
    command("whisper TEXT",
            [](Player& player, const Words& words) {
              player.server.companion().ask(
                  m_chat_private_tos{.to_role_id = player.id(), .msg = words.text(0)});
            }),
    serverCommand(
        "broadcast TEXT",
        [](Server& server, const Words& words) {
          constexpr int kMarquee = 2001, kSystemChannel = 2003;
          server.tell(m_broadcast_general_toc{.content = words.text(0), .type = {kMarquee, kSystemChannel}});
        }),
    serverCommand("show-off|t4_showoff ID [PARAMETER...]",
                  [](Server& server, const Words& words) {
                    const int id = words.number(0);
                    // The first word is the id, already read above, so the parameters start with
                    // the second.
                    server.tell(m_broadcast_show_off_toc{id, {words.all.begin() + 1, words.all.end()}});
                  }),
};

}  // namespace

void showOffGoods(Player& owner, int showOff, const p_goods& goods) {
  // Remembered first, so the item can already be looked up when the announcement with its id
  // arrives.
  rememberShown(owner.server, goods);
  owner.server.tell(m_broadcast_show_off_toc{
      showOff,
      {owner.name(), plainNumber(owner.id()), std::to_string(goods.typeid_), std::to_string(goods.id)}});
}

}  // namespace practice
