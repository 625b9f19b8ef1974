#include "gamecore/proto/codec.h"

#include <gtest/gtest.h>

#include "gamecore/proto/move.h"

TEST(Codec, aMessageTravelsAsItsFieldsInTheirOrder) {
  EXPECT_EQ(encode(m_move_walk_tos{.pos = {.tx = 1, .ty = 2}}), std::string("\1\2\0", 3));

  const std::string path =
      encode(m_move_walk_path_toc{.roleid = 123456789, .is_walk = true, .walk_path = {1, 2, 3}});
  const auto read = decode<m_move_walk_path_toc>(path);
  EXPECT_EQ(read.roleid, 123456789);
  EXPECT_TRUE(read.is_walk);
  EXPECT_EQ(read.walk_path, (std::vector<std::uint8_t>{1, 2, 3}));
}

TEST(Codec, aBodyThatEndsEarlyIsRefusedByTheNameOfItsField) {
  const std::string path = encode(m_move_walk_path_toc{.walk_path = {1, 2, 3}});
  try {
    decode<m_move_walk_path_toc>(std::string_view(path).substr(0, path.size() - 1));
    FAIL();
  } catch (const ProtoError& problem) {
    EXPECT_STREQ(problem.what(), "m_move_walk_path_toc.walk_path[2]: the body ends early, after 15 bytes");
  }
}
