/*
 * Pins down the bytes of single messages and the conduct of the codec at its limits. Numbers
 * travel with the highest byte first, and texts and lists behind a two-byte count, without names
 * or marks between the fields; both sides must therefore agree on order and width. The tests
 * compare encoded bodies with bytes written out by hand, decode bodies that are odd, cut or lying
 * about their counts, and check that a ProtoError names the path to the field at fault.
 */
#include "gamecore/proto/codec.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "gamecore/proto/chat.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/family.h"
#include "gamecore/proto/friend.h"
#include "gamecore/proto/letter.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/move.h"
#include "gamecore/proto/records/role.h"
#include "gamecore/proto/role.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/shop.h"
#include "gamecore/proto/step_record_write.h"
#include "gamecore/proto/system.h"
#include "gamecore/proto/team.h"

namespace {

std::string hex(std::string_view bytes) {
  std::string text;
  // The byte is unsigned so that values from 80 up give two digits and not a negative number.
  for (unsigned char byte : bytes) text += fmt::format("{}{:02X}", text.empty() ? "" : " ", byte);
  return text;
}
// Takes int so that values such as 0xFF can be listed without a cast; each is narrowed to a char.
std::string bytes(std::initializer_list<int> values) { return {values.begin(), values.end()}; }

/// The text of the error, "" when there is none.
template <class Work>
std::string refusal(const Work& work) {
  // Catches ProtoError alone, so any other exception still fails the calling test.
  try {
    work();
  } catch (const ProtoError& problem) {
    return problem.what();
  }
  return "";
}

}  // namespace

TEST(Codec, writesEveryKindOfField) {
  // Some bytes to read by: 1001 is 03 E9, -2 in four bytes is FF FF FF FE, and 1 as a double is 3F
  // F0 and six zeros. The length of a text counts bytes, so the single character 剑 has length 3. A
  // record inside another, like pos in p_team_pos, follows with no prefix.
  const std::pair<std::string, const char*> cases[] = {
      {encode(m_team_leave_tos{}), ""},
      {encode(m_move_walk_tos{}), "00 00 00"},
      {encode(m_system_heartbeat_tos{.time = 1}), "00 00 00 01"},
      {encode(m_system_heartbeat_toc{.time = -2, .server_time = 1}), "FF FF FF FE 3F F0 00 00 00 00 00 00"},
      {encode(m_shop_buy_tos{.shop_id = 1, .buy_itemid = 1001, .buy_num = 2, .is_auto_use = true}),
       "00 00 00 01 00 00 03 E9 00 02 01"},
      {encode(m_family_list_tos{.page_id = 1, .num_per_page = 10, .search_content = "abc"}),
       "01 0A 00 00 00 00 00 00 03 61 62 63"},
      {encode(m_friend_add_tos{}), "00 00 00"},
      {encode(m_friend_add_tos{.type = 1, .add_roles = {123456789}}), "01 00 01 41 9D 6F 34 54 00 00 00"},
      {encode(m_letter_accept_goods_tos{.letters = {{.key = 5, .val = 1}}}), "00 01 00 00 00 05 00 00 00 01"},
      {encode(m_common_error_toc{.error_str = "剑", .params = {"", "b"}}),
       "00 00 00 00 00 03 E5 89 91 00 02 00 00 00 01 62"},
      {encode(p_special_stone{.type = 7, .stones = {{.hole_id = 2, .stone_id = 1001}}}),
       "00 00 00 07 00 01 00 02 00 00 03 E9"},
      {encode(p_team_pos{.rolename = "ab", .pos = {10, 20, 3}}), "00 02 61 62 0A 14 03"},
  };
  for (const auto& [body, expected] : cases) EXPECT_EQ(hex(body), expected);
}

TEST(Codec, readsWhatOtherSidesMayWrite) {
  const auto voice = decode<m_chat_auth_toc>(bytes({0xFF, 7, 2}));
  EXPECT_EQ(voice.chat_voice_type, 255);
  EXPECT_TRUE(voice.is_open) << "any byte but 0 is true";

  // The id is 2^53 - 1; up to there a double holds every whole number exactly.
  const auto path =
      decode<m_move_walk_path_toc>(encode(m_move_walk_path_toc{.roleid = 9007199254740991}) + "more");
  EXPECT_EQ(path.roleid, 9007199254740991)
      << "wide ids come out exactly, and bytes behind the message do not matter";

  EXPECT_NO_THROW(decode<m_chat_show_goods_toc>(std::string_view()))
      << "a message without fields needs no body";

  // FF FE is 65534 without a sign; read as a signed 16-bit number it is 65534 - 65536 = -2.
  EXPECT_EQ(decode<m_step_record_write_tos>(bytes({0xFF, 0xFE})).num, -2);
}

// With no text and no element, what remains is the fixed numbers and the two-byte counts, nested
// records included. A size that differs here means that a field was added, dropped or given
// another width.
TEST(Codec, anEmptyMessageHasTheSizeOfItsCountsAndNumbers) {
  EXPECT_EQ(encode(m_family_list_toc{}).size(), 10u);
  EXPECT_EQ(encode(m_map_slice_enter_toc{}).size(), 36u);
  EXPECT_EQ(encode(m_role_chose_toc{}).size(), 688u);
}

TEST(Codec, namesTheFieldWhereABodyEnds) {
  // The elements take a byte each and end the body at 16 bytes: the count sits at offsets 11 and
  // 12, the elements at 13 to 15. A cut at 15 thus loses element 2, and a cut at 12 splits the
  // count.
  const std::string path = encode(m_move_walk_path_toc{.walk_path = {1, 2, 3}});
  const auto cutAt = [&](std::size_t size) {
    return refusal([&] { decode<m_move_walk_path_toc>(std::string_view(path).substr(0, size)); });
  };
  EXPECT_EQ(cutAt(path.size()), "");
  EXPECT_EQ(cutAt(15), "m_move_walk_path_toc.walk_path[2]: the body ends early, after 15 bytes");
  EXPECT_EQ(cutAt(12), "m_move_walk_path_toc.walk_path: the body ends early, after 12 bytes");
  EXPECT_EQ(cutAt(0), "m_move_walk_path_toc.roleid: the body ends early, after 0 bytes");

  const std::string slice = encode(m_map_slice_enter_toc{.roles = {{}, {.role_name = "abc"}}});
  // Ends the body between "b" and "c", so the length promises three bytes where two are left. The
  // first role is complete, which is why the path has to say roles[1].
  const std::string upToName = slice.substr(0, slice.find("abc") + 2);
  EXPECT_THAT(refusal([&] { decode<m_map_slice_enter_toc>(upToName); }),
              testing::StartsWith("m_map_slice_enter_toc.roles[1].role_name: "));
}

TEST(Codec, takesNoMemoryOnTheWordOfACount) {
  m_map_slice_enter_toc slice;
  // Keeps the first 18 bytes and puts a count of 65535 behind them, with 1000 bytes to follow, far
  // too few for so many roles.
  const std::string body = encode(slice).substr(0, 18) + bytes({0xFF, 0xFF}) + std::string(1000, '\0');
  // readBody fills a value that the test owns, so it can still be looked at after the throw. An
  // untouched capacity shows that the count was refused before room was made for it.
  EXPECT_THROW(readBody(body, Wire<m_map_slice_enter_toc>::info(), &slice), ProtoError);
  EXPECT_EQ(slice.roles.capacity(), 0u);
}

TEST(Codec, hidesNothingInNames) {
  // One name ends in a zero-width space and the other has a line break in it; both come out as a
  // visible *. The text of a chat message is no name and keeps its line break.
  const m_family_invite_toc sent{.role_name = "云长风\u200b", .family_name = "天下\n【系】"};
  EXPECT_EQ(decode<m_family_invite_toc>(encode(sent)).role_name, "云长风*");
  EXPECT_EQ(decode<m_family_invite_toc>(encode(sent)).family_name, "天下*【系】");
  EXPECT_EQ(decode<m_chat_channel_toc>(encode(m_chat_channel_toc{.msg = "a\nb"})).msg, "a\nb");
}

TEST(Codec, refusesToWriteWhatCannotTravel) {
  // 65535 is the largest number that the two-byte length can hold, so this text still travels and
  // one character more does not.
  const std::string longest(65535, 'x');
  EXPECT_EQ(decode<m_friend_find_tos>(encode(m_friend_find_tos{longest})).name, longest);

  std::string out = "kept";
  EXPECT_EQ(refusal([&] { encodeTo(out, m_chat_channel_tos{.msg = longest + "x"}); }),
            "m_chat_channel_tos.msg: a length of 65536 cannot travel, 65535 can");
  // encodeTo adds to a string that may already hold something, so a refused message must leave no
  // part of itself behind.
  EXPECT_EQ(out, "kept");

  m_map_slice_enter_toc slice{.roles = {{}, {.last_walk_path = std::vector<std::uint8_t>(70000)}}};
  EXPECT_THAT(refusal([&] { encode(slice); }),
              testing::StartsWith("m_map_slice_enter_toc.roles[1].last_walk_path: "));
  // The assignment replaces the whole message, so the overlong path is gone and the error can come
  // from the monsters alone.
  slice = {.monsters = std::vector<p_map_monster>(65536)};
  EXPECT_THAT(refusal([&] { encode(slice); }), testing::StartsWith("m_map_slice_enter_toc.monsters: "));
}
