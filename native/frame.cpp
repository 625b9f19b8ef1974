/*
 * Turns messages into bytes and a stream of bytes back into messages. Each has a length, a
 * sequence, a module and a method in 4, 2, 1 and 2 bytes, highest byte first, then the body.
 * FrameReader gathers chunks of any size through feed; next is then called until it returns false.
 */
#include "native/frame.h"

#include <fmt/format.h>

namespace {

// Far above the largest message there is, far below what would hurt the device.
constexpr std::uint32_t kLongest = 8 * 1024 * 1024;
constexpr std::size_t kLengthField = 4;
// The length on the wire doesn't count its own four bytes, so an empty body still gives this much.
constexpr std::uint32_t kShortest = kFrameHeader - kLengthField;

std::uint32_t number(std::string_view bytes) {
  std::uint32_t value = 0;
  for (unsigned char byte : bytes) value = value << 8 | byte;
  return value;
}

void put(std::string& out, std::uint32_t value, int bytes) {
  while (bytes-- > 0) out.push_back(static_cast<char>(value >> (8 * bytes)));
}

}  // namespace

std::string packFrame(const Frame& frame) {
  std::string out;
  out.reserve(kFrameHeader + frame.body.size());
  put(out, static_cast<std::uint32_t>(frame.body.size() + kShortest), 4);
  put(out, frame.sequence, 2);
  put(out, frame.module, 1);
  put(out, frame.method, 2);
  out += frame.body;
  return out;
}

void FrameReader::feed(std::string_view bytes) {
  // Drops what next has handed out, once per chunk instead of once per message.
  buffer_.erase(0, read_);
  read_ = 0;
  buffer_ += bytes;
}

bool FrameReader::next(Frame& frame) {
  const std::string_view rest = std::string_view(buffer_).substr(read_);
  if (broken() || rest.size() < kLengthField) return false;
  const std::uint32_t length = number(rest.substr(0, kLengthField));
  if (length < kShortest || length > kLongest) {
    fault_ = fmt::format("a message of {} bytes", static_cast<std::int32_t>(length));
    return false;
  }
  // Nothing is consumed before the whole message is there, so the next call begins at the same
  // length field.
  if (rest.size() < kLengthField + length) return false;
  frame.sequence = static_cast<std::uint16_t>(number(rest.substr(4, 2)));
  frame.module = static_cast<std::uint8_t>(rest[6]);
  frame.method = static_cast<std::uint16_t>(number(rest.substr(7, 2)));
  frame.body = rest.substr(kFrameHeader, length - kShortest);
  read_ += kLengthField + length;
  return true;
}
