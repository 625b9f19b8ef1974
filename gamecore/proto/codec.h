// Turns the messages of the game server, and the records inside them, into bytes and back. The structs
// themselves stand in one header a protocol module, their fields in the order in which they travel.
#pragma once
#include <cstddef>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// The two numbers under which a message travels. A request and the reply of its name share them.
struct MessageKey {
  std::uint8_t module = 0;
  std::uint16_t method = 0;

  constexpr std::uint32_t value() const { return module * 65536u + method; }
  friend constexpr bool operator==(MessageKey, MessageKey) = default;
};

/// A body that ends before its message does, or a value too long to travel; names the message and the field.
struct ProtoError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

struct StructInfo;

/// How one struct travels: instantiated once, in the source file of its protocol module.
template <class T>
struct Wire {
  static const StructInfo& info();
  static const std::uint8_t* read(const std::uint8_t* at, const std::uint8_t* end, void* value);
  static std::size_t size(const void* value);
  static std::uint8_t* write(std::uint8_t* out, const void* value);

 private:
  static const bool listed;
};

void appendBody(std::string& out, const StructInfo& type, const void* value);
void readBody(std::string_view body, const StructInfo& type, void* value);

/// Appends the body of a message to `out`. Throws ProtoError when a text or a list is too long to travel.
template <class M>
void encodeTo(std::string& out, const M& message) {
  appendBody(out, Wire<M>::info(), &message);
}
template <class M>
std::string encode(const M& message) {
  std::string body;
  encodeTo(body, message);
  return body;
}

/// The message that a body holds. Throws ProtoError when the body ends early; what follows the message is
/// ignored.
template <class M>
M decode(std::string_view body) {
  M message;
  readBody(body, Wire<M>::info(), &message);
  return message;
}
