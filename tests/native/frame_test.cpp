/*
 * Checks how messages are packed into frames for the connection, and how a reader puts them
 * together again from a stream cut anywhere.
 */
#include "native/frame.h"

#include <gtest/gtest.h>

using namespace std::string_literals;

TEST(Frame, LayoutOnTheWire) {
  // Numbers are big-endian. The length leaves itself out: 2 bytes of sequence, 1 of module, 2 of
  // method and 4 of body make 9.
  EXPECT_EQ(packFrame({.sequence = 0, .module = 34, .method = 4352, .body = "\0\0\0\1"s}),
            "\0\0\0\x09\0\0\x22\x11\0\0\0\0\1"s);
  EXPECT_EQ(packFrame({.sequence = 28671, .module = 215, .method = 0xFFFF, .body = ""}),
            "\0\0\0\x05\x6F\xFF\xD7\xFF\xFF"s);
}

TEST(Frame, ArrivesWholeHoweverTheStreamIsCut) {
  const std::string stream = packFrame({.sequence = 7, .module = 200, .method = 60000, .body = "hello"}) +
                             packFrame({.module = 1, .method = 2}) + packFrame({.module = 3, .body = "x"});
  for (std::size_t piece = 1; piece <= stream.size(); piece++) {
    FrameReader reader;
    std::string seen;
    for (std::size_t at = 0; at < stream.size(); at += piece) {
      reader.feed(std::string_view(stream).substr(at, piece));
      Frame frame;
      // One piece may complete several frames, so the reader is emptied before the next.
      while (reader.next(frame))
        seen += fmt::format("{}/{}/{}/{} ", frame.sequence, frame.module, frame.method, frame.body);
    }
    EXPECT_EQ(seen, "7/200/60000/hello 0/1/2/ 0/3/0/x ") << "in pieces of " << piece;
    EXPECT_EQ(reader.pending(), 0u);
  }
}

TEST(Frame, ImpossibleLengthsBreakTheReader) {
  // A length below 5 can't hold the header. Once broken, the reader refuses even a good frame,
  // since it can't know where one begins.
  for (const std::string& length : {"\0\0\0\0"s, "\0\0\0\4"s, "\xFF\xFF\xFF\xFF"s, "\x7F\xFF\xFF\xFF"s}) {
    FrameReader reader;
    reader.feed(length + packFrame({.module = 1}));
    Frame frame;
    EXPECT_FALSE(reader.next(frame));
    EXPECT_TRUE(reader.broken());
    reader.feed(packFrame({.module = 1}));
    EXPECT_FALSE(reader.next(frame));
  }
}
