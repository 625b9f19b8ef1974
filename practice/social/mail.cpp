// The mail box. It lists a hundred letters: those that hold something, then the newest.
#include "practice/social/mail.h"

#include "gamecore/proto/letter.h"
#include "practice/social/friends.h"

namespace practice {
namespace {

constexpr int kPrivateLetter = 0, kSystemLetter = 2;
// The order of the numbers counts: openLetter takes the greater of the state and kRead, so 1
// becomes 2 while an emptied letter stays 3.
constexpr int kUnread = 1, kRead = 2, kEmptied = 3;
constexpr std::size_t kListed = 100;
constexpr int kNoSuchLetter = 30, kNothingAttached = 32;

struct MailBox {
  std::vector<p_letter_info> letters;  // the newest first
};

std::vector<p_letter_info>& lettersOf(Player& player) { return player.kept<MailBox>().letters; }

// The reference points into the mail box and is good only until a letter is added or deleted.
p_letter_info& letterOf(Player& player, int id) {
  const auto letter = std::ranges::find(lettersOf(player), id, &p_letter_info::id);
  require(letter != lettersOf(player).end(), kNoSuchLetter);
  return *letter;
}

// Says only whether something is attached; the text and the goods come with m_letter_open_toc.
p_letter_simple_info headerOf(const p_letter_info& letter) {
  return {letter.id,    letter.send_time, letter.type,     letter.state, !letter.goods_list.empty(),
          letter.table, letter.sender,    letter.receiver, letter.title};
}

/// Letters that nobody reads must not keep a reward off the list.
void listLetters(Player& player) {
  m_letter_get_toc reply;
  for (const p_letter_info& letter : lettersOf(player)) reply.letters.push_back(headerOf(letter));
  // True sorts before false, and a stable sort keeps the newest first within both groups. Of 120
  // letters with 5 that hold goods, the list shows those 5 and the 95 newest others, and
  // remain_num is 20.
  std::ranges::stable_sort(reply.letters, std::greater(), &p_letter_simple_info::is_have_goods);
  if (reply.letters.size() > kListed) {
    reply.remain_num = static_cast<std::int32_t>(reply.letters.size() - kListed);
    reply.letters.resize(kListed);
  }
  player.send(reply);
}

// Stamps the id, time, state and receiver itself, so whatever the caller put there is overwritten.
void deliverLetter(Player& player, p_letter_info letter) {
  letter.id = player.server.characters.newItemId();
  letter.send_time = player.now();
  letter.state = kUnread;
  letter.receiver = player.name();
  // Made before the letter is moved into the box, since the message and the check below still need
  // it.
  const p_letter_simple_info header = headerOf(letter);
  lettersOf(player).insert(lettersOf(player).begin(), std::move(letter));
  player.send(m_letter_send_toc{header});
  // A client whose list is full leaves the new letter out.
  if (header.is_have_goods && lettersOf(player).size() > kListed) listLetters(player);
}

void openLetter(Player& player, const m_letter_open_tos& ask) {
  p_letter_info& letter = letterOf(player, ask.letter_id);
  letter.state = std::max(letter.state, kRead);
  player.send(m_letter_open_toc{.succ = true, .result = letter});
}

/// Letters for which the bag has no room keep what they hold.
void takeAttachments(Player& player, const m_letter_accept_goods_tos& ask) {
  // Looks up every named letter first: an unknown id refuses the request before anything is handed
  // out.
  for (const p_k_v& named : ask.letters) letterOf(player, named.key);
  m_letter_accept_goods_toc reply{.succ = true};
  bool full = false;
  for (const p_k_v& named : ask.letters) {
    // Looked up anew in each round, because a delivery in the round before may have moved the
    // letters.
    p_letter_info& letter = letterOf(player, named.key);
    // Also passes over a letter that is named twice, as the first round has emptied it.
    if (letter.goods_list.empty()) continue;
    // Asked for a whole letter at a time, after the goods of earlier letters have gone to the bag.
    // A smaller letter further on may still fit.
    if (!fitInBag(player, letter.goods_list)) {
      full = true;
      continue;
    }
    letter.state = kEmptied;
    // The letter is emptied before the first piece is delivered, and the loop runs over the reply,
    // which no new letter can move.
    reply.goods_take = letter.goods_take = std::exchange(letter.goods_list, {});
    // Giving may bring another letter, which moves this one.
    for (const p_goods& goods : reply.goods_take) deliver(player, goods);
  }
  // Goes out before the refusals: what did fit has been given and must be reported even if the bag
  // was too full for the rest.
  if (!reply.goods_take.empty()) player.send(reply);
  require(!full, Error::bagFull);
  require(!reply.goods_take.empty(), kNothingAttached);
}

// A letter that still holds goods is kept. Its id comes back in no_del, as does an id that isn't
// in the box.
void deleteLetters(Player& player, const m_letter_delete_tos& ask) {
  m_letter_delete_toc reply;
  for (const int id : ask.letters) {
    const auto isDone = [id](const p_letter_info& letter) {
      return letter.id == id && letter.goods_list.empty();
    };
    if (std::erase_if(lettersOf(player), isDone) == 0) reply.no_del.push_back(id);
  }
  player.send(reply);
}

void writeLetter(Player& writer, const m_letter_p2p_send_tos& ask) {
  require(ask.goods_list.empty(), "信件不能附带物品");
  const auto receiver = writer.server.characters.find(ask.receiver);
  require(receiver, "该玩家不存在");
  require(!hasBlocked(*receiver, writer.id()), "对方已将你加入黑名单");
  // Matches by the sender's name, so only this writer's own unread letters count against him.
  const auto waits = [&](const p_letter_info& letter) {
    return letter.state == kUnread && letter.sender == writer.name();
  };
  writer.server.visit(receiver->role().base.role_id, [&](Player& reader) {
    constexpr int mostUnread = 20;
    // With 19 unread letters another one is accepted, with 20 it is refused until the reader opens
    // or deletes one.
    require(std::ranges::count_if(lettersOf(reader), waits) < mostUnread, "对方还没有读你的来信");
    deliverLetter(reader, {.type = kPrivateLetter,
                           .sender = writer.name(),
                           .title = writer.name() + "的来信",
                           .letter_content = ask.text});
  });
}

void sendGiftLetter(Player& player) {
  constexpr int kLoudspeaker = 2450004, kBlessingOil = 1110024;
  sendLetter(player, "维护补偿",
             "亲爱的少侠：\n服务器已维护完毕，特此奉上一份薄礼，感谢您的耐心等待。祝您游戏愉快！",
             {item(kLoudspeaker, 3), item(kBlessingOil, 2)});
}

const Answers mailRules = {
    on([](Player& player, const m_letter_get_tos&) { listLetters(player); }),
    on(openLetter, refusedIn<m_letter_open_toc>),
    on(takeAttachments, refusedIn<m_letter_accept_goods_toc>),
    on(deleteLetters),
    on(writeLetter),
    when([](Player& player, const BagOverflowed& overflow) {
      sendLetter(player, "背包已满", "背包空间不足，奖励已通过邮件发送，请及时领取。", overflow.items);
    }),
    forVeteran([](Player& player) {
      sendLetter(player, "欢迎来到江湖", "结交好友、组建队伍，一起去闯荡吧！");
      sendGiftLetter(player);
    }),
    command("mail|t4_test_mail", [](Player& player, const Words&) { sendGiftLetter(player); }),
};

}  // namespace

// Spreads the attachments over as many letters as they need, all with the same title and text. A
// stackable item takes one place with its whole number, any other takes a place for each piece.
void sendLetter(Player& player, std::string title, std::string text, const Things& attachments) {
  constexpr std::size_t kMostAttached = 8;
  p_letter_info letter{
      .type = kSystemLetter, .sender = "系统", .title = std::move(title), .letter_content = std::move(text)};
  const auto attach = [&](const Thing& thing, std::int64_t num) {
    // Checked before adding, so a letter goes out only when a further piece needs room: 17 pieces
    // make letters of 8, 8 and 1.
    if (letter.goods_list.size() == kMostAttached) {
      // Passes a copy, because the title and the text are needed again for the next letter.
      deliverLetter(player, letter);
      letter.goods_list.clear();
    }
    letter.goods_list.push_back(newItem(player, thing.id, num, thing.bound));
  };
  for (const Thing& thing : attachments) {
    if (thing.kind != Thing::Kind::item)
      give(player, {thing});
    else if (stacks(thing.id))
      attach(thing, thing.num);
    else
      for (std::int64_t piece = 0; piece < thing.num; ++piece) attach(thing, 1);
  }
  // Sent even with nothing attached, which is how a plain letter arrives.
  deliverLetter(player, std::move(letter));
}

}  // namespace practice
