// One message on the wire to or from the game server. All numbers are big-endian:
//   length   4 bytes  the bytes that follow this field: body + 5
//   sequence 2 bytes
//   module   1 byte
//   method   2 bytes
//   body
#pragma once
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

struct Frame {
  std::uint16_t sequence = 0;
  std::uint8_t module = 0;
  std::uint16_t method = 0;
  std::string_view body;  // valid until the reader is fed again
};

constexpr std::size_t kFrameHeader = 9;

std::string packFrame(const Frame&);

/// Cuts a byte stream into frames. A length that no message can have breaks the reader for good: behind it
/// nothing can be told apart any more.
class FrameReader {
 public:
  void feed(std::string_view bytes);
  bool next(Frame&);

  bool broken() const { return !fault_.empty(); }
  const std::string& fault() const { return fault_; }
  /// Bytes of a frame that has begun and not ended.
  std::size_t pending() const { return buffer_.size() - read_; }

 private:
  std::string buffer_;
  std::size_t read_ = 0;
  std::string fault_;
};
