#include "gamecore/proto/codec.h"

#include "gamecore/proto/wire.h"

namespace wire {

Bytes readField(Bytes at, Bytes end, std::string& text) {
  if (end - at < 2) return nullptr;
  const std::size_t length = load<std::uint16_t>(at);
  at += 2;
  if (static_cast<std::size_t>(end - at) < length) return nullptr;
  text.assign(reinterpret_cast<const char*>(at), length);
  return at + length;
}

Bytes readField(Bytes at, Bytes end, std::vector<std::string>& texts) {
  if (end - at < 2) return nullptr;
  const std::size_t count = load<std::uint16_t>(at);
  at += 2;
  if (static_cast<std::size_t>(end - at) < count * 2) return nullptr;
  texts.resize(count);
  for (std::string& text : texts) {
    if (!(at = readField(at, end, text))) return nullptr;
  }
  return at;
}

template <Number T>
Bytes readField(Bytes at, Bytes end, std::vector<T>& numbers) {
  if (end - at < 2) return nullptr;
  const std::size_t count = load<std::uint16_t>(at);
  at += 2;
  if (static_cast<std::size_t>(end - at) < count * sizeof(T)) return nullptr;
  numbers.resize(count);
  for (T& number : numbers) at = readFixed(at, number);
  return at;
}
template Bytes readField(Bytes, Bytes, std::vector<std::uint8_t>&);
template Bytes readField(Bytes, Bytes, std::vector<std::int16_t>&);
template Bytes readField(Bytes, Bytes, std::vector<std::int32_t>&);
template Bytes readField(Bytes, Bytes, std::vector<double>&);

std::uint8_t* writeLength(std::uint8_t* out, std::size_t length) {
  if (length > 0xFFFF) throw TooLong{out, length};
  return store(out, static_cast<std::uint16_t>(length));
}

std::uint8_t* writeField(std::uint8_t* out, const std::string& text) {
  out = writeLength(out, text.size());
  std::memcpy(out, text.data(), text.size());
  return out + text.size();
}

}  // namespace wire

namespace {

/// Follows a body that ends early and leaves in `path` the field that it does not hold whole.
const std::uint8_t* follow(const std::uint8_t* at, const std::uint8_t* end, const StructInfo& type,
                           std::string& path) {
  const auto take = [&](std::size_t size) {
    return static_cast<std::size_t>(end - at) < size ? nullptr : at + size;
  };
  const auto length = [&] { return wire::load<std::uint16_t>(at); };
  static constexpr std::size_t widths[] = {1, 1, 2, 4, 8};
  const auto whole = path.size();
  for (const FieldInfo& field : type.fields) {
    path.resize(whole);
    path += '.';
    path += field.name;
    std::size_t count = 1;
    if (field.isList) {
      if (end - at < 2) return nullptr;
      count = wire::load<std::uint16_t>(at);
      at += 2;
    }
    const auto named = path.size();
    for (std::size_t i = 0; i < count && at; ++i) {
      if (field.isList) path.replace(named, std::string::npos, fmt::format("[{}]", i));
      if (field.type == FieldType::record) {
        at = follow(at, end, field.record(), path);
      } else if (field.type == FieldType::text) {
        at = take(2) ? take(2u + length()) : nullptr;
      } else {
        at = take(widths[static_cast<int>(field.type)]);
      }
    }
    if (!at) return nullptr;
  }
  path.resize(whole);
  return at;
}

std::string fieldBehind(std::span<const std::uint8_t> body, const StructInfo& type) {
  std::string path(type.name);
  follow(body.data(), body.data() + body.size(), type, path);
  return path;
}

}  // namespace

void appendBody(std::string& out, const StructInfo& type, const void* value) {
  const std::size_t start = out.size();
  out.resize(start + type.size(value));
  auto* body = reinterpret_cast<std::uint8_t*>(out.data()) + start;
  try {
    type.write(body, value);
  } catch (const wire::TooLong& problem) {
    const std::string field = fieldBehind({body, problem.at}, type);
    out.resize(start);
    throw ProtoError(fmt::format("{}: {} is more than the 65535 that can travel", field, problem.length));
  }
}

void readBody(std::span<const std::uint8_t> body, const StructInfo& type, void* value) {
  if (!type.read(body.data(), body.data() + body.size(), value)) {
    throw ProtoError(
        fmt::format("{}: the body ends early, after {} bytes", fieldBehind(body, type), body.size()));
  }
}
