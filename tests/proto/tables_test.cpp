/*
 * Checks messages as tables of named values. messageTemplate() finds a message by name and gives a
 * table whose defaults tell the kind of each field: false, 0.0, "" or a nested table. print()
 * writes a message that holds values to the debug log, line by line.
 */
#include "gamecore/proto/tables.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "gamecore/log/log.h"
#include "gamecore/proto/friend.h"

namespace {

// The name must be in the table, as the result of find is not checked. The reference points into
// the given table and lives no longer than that.
const MessageTable& inner(const MessageTable& table, std::string_view name) {
  return std::get<MessageTable>(table.find(name)->second);
}
MessageTable listOf(const char* datatype) { return {{"datatype", datatype}, {"repeated", true}}; }

}  // namespace

TEST(MessageTables, aTemplateTellsTheKindOfEveryField) {
  const auto of = [](const char* name) { return ccprotoMember::messageTemplate(name).value(); };

  EXPECT_EQ(of("m_wonderful_consume_info_tos"), MessageTable());
  EXPECT_EQ(of("m_move_walk_path_tos"),
            (MessageTable{{"is_walk", false}, {"tx", 0.0}, {"ty", 0.0}, {"walk_path", listOf("bytes")}}));
  // For a list of records, the fields of the element and the mark "repeated" share one table.
  // Lists of plain values name a datatype instead.
  EXPECT_EQ(
      of("m_letter_p2p_send_tos"),
      (MessageTable{{"receiver", ""},
                    {"text", ""},
                    {"goods_list", MessageTable{{"goods_id", 0.0}, {"num", 0.0}, {"repeated", true}}}}));
  EXPECT_EQ(of("m_move_walk_tos"),
            (MessageTable{{"pos", MessageTable{{"tx", 0.0}, {"ty", 0.0}, {"dir", 0.0}}}}));
  EXPECT_EQ(inner(of("m_shop_items_toc"), "amount_list"), listOf("int16"));
  EXPECT_EQ(inner(of("m_family_list_toc"), "request_family_id"), listOf("double"));

  // Kept in a variable because goods refers into it; a temporary would be gone after the next
  // statement.
  const MessageTable stall = of("m_stall_mystall_toc");
  const MessageTable& goods = inner(inner(stall, "goods_list"), "detail");
  EXPECT_EQ(goods.count("repeated"), 0u) << "a record inside the element of a list";
  EXPECT_EQ(goods.count("typeid"), 1u) << "named as on the wire";
  EXPECT_EQ(inner(goods, "stones"), listOf("int32"));

  EXPECT_EQ(ccprotoMember::messageTemplate("m_copy_no_such_fb_toc"), std::nullopt);
  // A record that travels inside messages has no template under its own name.
  EXPECT_EQ(ccprotoMember::messageTemplate("p_goods"), std::nullopt);
}

TEST(MessageTables, printShowsAMessageInTheDebugLog) {
  std::vector<std::string> lines;
  // The sink writes to a local vector, so the former one has to be back before the test ends. The
  // level is put back too, or later tests would log at debug.
  const auto before =
      Log::setSink([&](Log::Level, std::string_view, std::string_view text) { lines.emplace_back(text); });
  const Log::Level level = Log::level();
  Log::setLevel(Log::Level::debug);
  ccproto::print(m_friend_add_tos{.type = 1, .add_roles = {123456789}});
  Log::setLevel(level);
  Log::setSink(before);

  // An equal line at either end frames three lines of content. The fields come sorted by name, so
  // add_roles stands before type, and list elements count from 1. ASSERT is needed, since the
  // iterators below rely on lines being there.
  ASSERT_EQ(lines.size(), 5u);
  EXPECT_EQ(lines.front(), lines.back());
  EXPECT_THAT(std::vector(lines.begin() + 1, lines.end() - 1),
              testing::ElementsAre("add_roles (table of 1)", "  1 (number 123456789)", "type (number 1)"));
}
