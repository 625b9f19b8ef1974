// Keeps what codec.h promises: one straight reader and writer for each struct. Included only by the sources
// of the protocol modules, which instantiate Wire for every struct of theirs.
#pragma once
#include <bit>
#include <cstring>

#include "gamecore/proto/catalogue.h"
#include "gamecore/proto/fields.h"

namespace wire {

using Bytes = const std::uint8_t*;

template <class T>
struct ListOf {};
template <class T>
struct ListOf<std::vector<T>> {
  using Element = T;
};
template <class T>
concept List = requires {
  typename ListOf<T>::Element;
};
template <class T>
concept Number = std::is_arithmetic_v<T>;
template <class T>
concept Record = std::is_aggregate_v<T>;

/// The groups in which fields travel.
template <class T>
constexpr int groupOf() {
  if constexpr (Number<T>) return 0;
  if constexpr (std::is_same_v<T, std::string>) return 1;
  if constexpr (Record<T>) return 3;
  if constexpr (List<T>) return Record<typename ListOf<T>::Element> ? 3 : 2;
}

struct Shape {
  std::size_t least = 0;    // bytes when all texts and lists are empty
  std::size_t numbers = 0;  // bytes of the numbers in front
  bool fixed = true;        // it never takes more
  bool ordered = true;
};
template <class T>
constexpr Shape shapeOf();
template <class T>
inline constexpr Shape shape = shapeOf<T>();

template <class... Field>
constexpr Shape shapeOf(fields::List<Field...>) {
  Shape whole;
  int group = 0;
  [[maybe_unused]] const auto add = [&](Shape field, int itsGroup) {
    whole.least += field.least;
    whole.numbers += itsGroup == 0 ? field.least : 0;
    whole.fixed &= field.fixed;
    whole.ordered &= itsGroup >= group;
    group = itsGroup;
  };
  (add(shape<Field>, groupOf<Field>()), ...);
  return whole;
}
template <class T>
constexpr Shape shapeOf() {
  if constexpr (Number<T>) return {sizeof(T), sizeof(T), true, true};
  if constexpr (Record<T>) return shapeOf(fields::Types<T>());
  return {2, 0, false, true};
}

template <std::size_t size>
using Unsigned =
    std::conditional_t<size == 1, std::uint8_t,
                       std::conditional_t<size == 2, std::uint16_t,
                                          std::conditional_t<size == 4, std::uint32_t, std::uint64_t>>>;

template <class Bits>
constexpr Bits bigEndian(Bits bits) {
  if constexpr (std::endian::native == std::endian::big || sizeof(Bits) == 1) return bits;
  if constexpr (sizeof(Bits) == 2) return __builtin_bswap16(bits);
  if constexpr (sizeof(Bits) == 4) return __builtin_bswap32(bits);
  if constexpr (sizeof(Bits) == 8) return __builtin_bswap64(bits);
}

template <Number T>
T load(Bytes at) {
  Unsigned<sizeof(T)> bits;
  std::memcpy(&bits, at, sizeof(T));
  if constexpr (std::is_same_v<T, bool>) {
    return bits != 0;
  } else {
    return std::bit_cast<T>(bigEndian(bits));
  }
}
template <Number T>
std::uint8_t* store(std::uint8_t* out, T value) {
  const auto bits = bigEndian(std::bit_cast<Unsigned<sizeof(T)>>(value));
  std::memcpy(out, &bits, sizeof(T));
  return out + sizeof(T);
}

// Reading. A null pointer says that the body ended early.

Bytes readField(Bytes at, Bytes end, std::string& text);
Bytes readField(Bytes at, Bytes end, std::vector<std::string>& texts);
template <Number T>
Bytes readField(Bytes at, Bytes end, std::vector<T>& numbers);

/// Reads what is known to be there whole.
template <class T>
Bytes readFixed(Bytes at, T& value) {
  if constexpr (Number<T>) {
    value = load<T>(at);
    return at + sizeof(T);
  } else {
    fields::apply(value, [&](auto&... field) { ((at = readFixed(at, field)), ...); });
    return at;
  }
}

template <Record T>
Bytes readField(Bytes at, Bytes end, T& record) {
  if constexpr (shape<T>.fixed) {
    return static_cast<std::size_t>(end - at) < shape<T>.least ? nullptr : readFixed(at, record);
  } else {
    return Wire<T>::read(at, end, &record);
  }
}

template <Record T>
Bytes readField(Bytes at, Bytes end, std::vector<T>& records) {
  if (end - at < 2) return nullptr;
  const std::size_t count = load<std::uint16_t>(at);
  at += 2;
  // Checked before the list takes memory: the count is only the sender's word.
  if (static_cast<std::size_t>(end - at) < count * shape<T>.least) return nullptr;
  records.resize(count);
  for (T& record : records) {
    if constexpr (shape<T>.fixed) {
      at = readFixed(at, record);
    } else if (!(at = Wire<T>::read(at, end, &record))) {
      return nullptr;
    }
  }
  return at;
}

// Sizes and writing.

template <class T>
std::size_t sizeOf(const T& value) {
  if constexpr (shape<T>.fixed) {
    return shape<T>.least;
  } else if constexpr (Record<T>) {
    return Wire<T>::size(&value);
  } else if constexpr (std::is_same_v<T, std::string>) {
    return 2 + value.size();
  } else if constexpr (shape<typename ListOf<T>::Element>.fixed) {
    return 2 + value.size() * shape<typename ListOf<T>::Element>.least;
  } else {
    std::size_t size = 2;
    for (const auto& element : value) size += sizeOf(element);
    return size;
  }
}

/// Thrown while writing where a text or a list that cannot travel would begin.
struct TooLong {
  const std::uint8_t* at;
  std::size_t length;
};
std::uint8_t* writeLength(std::uint8_t* out, std::size_t length);
std::uint8_t* writeField(std::uint8_t* out, const std::string& text);

template <Number T>
std::uint8_t* writeField(std::uint8_t* out, T value) {
  return store(out, value);
}
template <Record T>
std::uint8_t* writeField(std::uint8_t* out, const T& record) {
  if constexpr (shape<T>.fixed) {
    fields::apply(record, [&](auto&... field) { ((out = writeField(out, field)), ...); });
    return out;
  } else {
    return Wire<T>::write(out, &record);
  }
}
template <class T>
std::uint8_t* writeField(std::uint8_t* out, const std::vector<T>& list) {
  out = writeLength(out, list.size());
  for (const T& element : list) out = writeField(out, element);
  return out;
}

// What the catalogue says.

template <class T>
constexpr FieldType typeOf() {
  if constexpr (List<T>) return typeOf<typename ListOf<T>::Element>();
  if constexpr (std::is_same_v<T, bool>) return FieldType::boolean;
  if constexpr (std::is_same_v<T, std::uint8_t>) return FieldType::byte;
  if constexpr (std::is_same_v<T, std::int16_t>) return FieldType::int16;
  if constexpr (std::is_same_v<T, std::int32_t>) return FieldType::int32;
  if constexpr (std::is_same_v<T, double>) return FieldType::real;
  if constexpr (std::is_same_v<T, std::string>) return FieldType::text;
  if constexpr (Record<T>) return FieldType::record;
}

template <class T>
constexpr auto recordOf() -> const StructInfo& (*)() {
  if constexpr (List<T>) {
    return recordOf<typename ListOf<T>::Element>();
  } else if constexpr (Record<T>) {
    return Wire<T>::info;
  } else {
    return nullptr;
  }
}

/// The names of the fields in one text, since the compiler's own spelling of each is a hundred letters long.
template <class T>
inline constexpr auto nameText = [] {
  constexpr std::size_t length = [] {
    std::size_t sum = 0;
    for (std::string_view name : fields::names<T>()) sum += name.size();
    return sum;
  }();
  std::array<char, length + 1> text{};
  std::size_t at = 0;
  for (std::string_view name : fields::names<T>()) {
    for (char letter : name) text[at++] = letter;
  }
  return text;
}();

template <class T, class... Field>
constexpr auto infoOf(fields::List<Field...>) {
  std::array<FieldInfo, sizeof...(Field)> all{
      FieldInfo{{}, typeOf<Field>(), List<Field>, recordOf<Field>()}...};
  const char* text = nameText<T>.data();
  std::size_t i = 0;
  for (std::string_view name : fields::names<T>()) {
    // A field whose name is a word of C++ carries an underscore behind it.
    all[i++].name = {text, name.size() - (name.ends_with('_') ? 1 : 0)};
    text += name.size();
  }
  return all;
}
template <class T>
inline constexpr auto fieldInfo = infoOf<T>(fields::Types<T>());

template <class T>
constexpr MessageKey keyOf() {
  if constexpr (requires { T::messageKey; }) return T::messageKey;
  return {};
}

template <class T>
consteval std::string_view typeName() {
  constexpr std::string_view all = __PRETTY_FUNCTION__;
  constexpr std::string_view before = "T = ";
  constexpr std::size_t start = all.find(before) + before.size();
  return all.substr(start, all.find_first_of(";]", start) - start);
}

/// Enters a struct in the catalogue.
bool list(const StructInfo&);

}  // namespace wire

template <class T>
const StructInfo& Wire<T>::info() {
  static constexpr StructInfo info{
      wire::typeName<T>(),
      wire::keyOf<T>(),
      wire::fieldInfo<T>,
      read,
      size,
      write,
      [](std::span<const std::uint8_t> body) { return encode(decode<T>(body)); }};
  return info;
}

template <class T>
const std::uint8_t* Wire<T>::read(const std::uint8_t* at, const std::uint8_t* end, void* value) {
  static_assert(wire::shape<T>.ordered,
                "numbers travel first, then texts, then lists of these, then records");
  if (static_cast<std::size_t>(end - at) < wire::shape<T>.numbers) return nullptr;
  [[maybe_unused]] const auto next = [&](auto& field) {
    if constexpr (wire::Number<std::remove_reference_t<decltype(field)>>) {
      at = wire::readFixed(at, field);
      return true;
    } else {
      at = wire::readField(at, end, field);
      return at != nullptr;
    }
  };
  fields::apply(*static_cast<T*>(value), [&](auto&... field) { static_cast<void>((next(field) && ...)); });
  return at;
}

template <class T>
std::size_t Wire<T>::size(const void* value) {
  return fields::apply(*static_cast<const T*>(value),
                       [](auto&... field) { return (std::size_t{0} + ... + wire::sizeOf(field)); });
}

template <class T>
std::uint8_t* Wire<T>::write(std::uint8_t* out, const void* value) {
  fields::apply(*static_cast<const T*>(value),
                [&](auto&... field) { ((out = wire::writeField(out, field)), ...); });
  return out;
}

template <class T>
const bool Wire<T>::listed = wire::list(info());
