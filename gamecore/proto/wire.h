// Keeps what codec.h promises: one straight reader and writer for each struct. Included only by the sources
// of the protocol modules, which instantiate Wire for every struct of theirs.
#pragma once
#include <algorithm>
#include <bit>
#include <cstring>

#include "gamecore/proto/catalogue.h"
#include "gamecore/util/fields.h"

namespace wire {

using Bytes = const std::uint8_t*;

template <class T>
concept Number = std::is_arithmetic_v<T>;  // bool included
template <class T>
concept Record = std::is_aggregate_v<T>;
template <class T>
inline constexpr bool isList = false;
template <class T>
inline constexpr bool isList<std::vector<T>> = true;

template <class T>
constexpr FieldType typeOf() {
  if constexpr (isList<T>) return typeOf<typename T::value_type>();
  if constexpr (std::is_same_v<T, std::uint8_t>) return FieldType::byte;
  if constexpr (std::is_same_v<T, bool>) return FieldType::boolean;
  if constexpr (std::is_same_v<T, std::int16_t>) return FieldType::int16;
  if constexpr (std::is_same_v<T, std::int32_t>) return FieldType::int32;
  if constexpr (std::is_same_v<T, double>) return FieldType::real;
  if constexpr (std::is_same_v<T, std::string>) return FieldType::text;
  if constexpr (Record<T>) return FieldType::record;
}

// The shape of a body, known while compiling.

template <class T>
struct Shape {
  static constexpr bool fixed = Number<T>;
  static constexpr std::size_t least = fixed ? sizeof(T) : 2;  // bytes when all texts and lists are empty
};
template <Record T>
struct Shape<T> : Shape<fields::Types<T>> {};

template <class... Field>
struct Shape<fields::List<Field...>> {
  static constexpr bool fixed = (Shape<Field>::fixed && ...);
  static constexpr std::size_t least = (std::size_t{0} + ... + Shape<Field>::least);
  static constexpr std::size_t numbers = (std::size_t{0} + ... + (Number<Field> ? sizeof(Field) : 0));
};

/// Numbers travel first, then texts, then lists of these, then records and their lists.
template <class... Field>
constexpr bool inOrder(fields::List<Field...>) {
  int last = 0;
  bool ordered = true;
  [[maybe_unused]] const auto next = [&](FieldType type, bool list) {
    const int group = type == FieldType::record ? 3 : list ? 2 : type == FieldType::text ? 1 : 0;
    ordered &= group >= last;
    last = group;
  };
  (next(typeOf<Field>(), isList<Field>), ...);
  return ordered;
}

// Numbers.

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
inline T load(Bytes at) {
  Unsigned<sizeof(T)> bits;
  std::memcpy(&bits, at, sizeof(T));
  if constexpr (std::is_same_v<T, bool>) {
    return bits != 0;
  } else {
    return std::bit_cast<T>(bigEndian(bits));
  }
}
template <Number T>
inline std::uint8_t* store(std::uint8_t* out, T value) {
  const auto bits = bigEndian(std::bit_cast<Unsigned<sizeof(T)>>(value));
  std::memcpy(out, &bits, sizeof(T));
  return out + sizeof(T);
}

// Reading. A null pointer says that the body ended early.

Bytes readText(Bytes at, Bytes end, std::string&);
template <class T>
Bytes readScalars(Bytes at, Bytes end, std::vector<T>&);

template <Record T>
Bytes readRecords(Bytes at, Bytes end, std::vector<T>& records) {
  if (end - at < 2) return nullptr;
  const std::size_t count = load<std::uint16_t>(at);
  at += 2;
  // Checked before the list takes memory: the count is only the sender's word.
  if (static_cast<std::size_t>(end - at) < count * Shape<T>::least) return nullptr;
  records.clear();
  records.reserve(count);
  for (std::size_t i = 0; i < count && at; ++i) at = Wire<T>::read(at, end, &records.emplace_back());
  return at;
}

/// The caller has made sure of the bytes of a number.
template <class T>
inline Bytes readField(Bytes at, Bytes end, T& field) {
  if constexpr (Number<T>) {
    field = load<T>(at);
    return at + sizeof(T);
  } else if constexpr (Record<T>) {
    return Wire<T>::read(at, end, &field);
  } else if constexpr (!isList<T>) {
    return readText(at, end, field);
  } else if constexpr (Record<typename T::value_type>) {
    return readRecords(at, end, field);
  } else {
    return readScalars(at, end, field);
  }
}

// Writing, into memory of the size that was asked for before.

template <class T>
inline std::size_t sizeOf(const T& value) {
  if constexpr (Shape<T>::fixed) {
    return Shape<T>::least;
  } else if constexpr (Record<T>) {
    return Wire<T>::size(&value);
  } else if constexpr (!isList<T>) {
    return 2 + value.size();
  } else if constexpr (Shape<typename T::value_type>::fixed) {
    return 2 + value.size() * Shape<typename T::value_type>::least;
  } else {
    std::size_t size = 2;
    for (const auto& element : value) size += sizeOf(element);
    return size;
  }
}

/// Thrown where the length of a text or a list that cannot travel would stand.
struct TooLong {
  const std::uint8_t* at;
  std::size_t length;
};
std::uint8_t* writeLength(std::uint8_t* out, std::size_t length);
std::uint8_t* writeText(std::uint8_t* out, const std::string&);

template <class T>
inline std::uint8_t* writeField(std::uint8_t* out, const T& field) {
  if constexpr (Number<T>) {
    return store(out, field);
  } else if constexpr (Record<T>) {
    return Wire<T>::write(out, &field);
  } else if constexpr (!isList<T>) {
    return writeText(out, field);
  } else {
    out = writeLength(out, field.size());
    for (const auto& element : field) out = writeField(out, element);
    return out;
  }
}

// A whole struct. Its fields are found by their places and not by its type, so that all structs with the
// same fields share one reader and one writer, and compile in half the time.

template <class Field>
constexpr std::size_t placeBehind(std::size_t end) {
  return (end + alignof(Field) - 1) / alignof(Field) * alignof(Field);
}
template <class Field, class Memory>
inline auto& nextField(Memory* value, std::size_t& end) {
  const std::size_t place = placeBehind<Field>(end);
  end = place + sizeof(Field);
  return *reinterpret_cast<std::conditional_t<std::is_const_v<Memory>, const Field, Field>*>(value + place);
}

template <class Fields>
struct Body;
template <>
struct Body<fields::List<>> {
  static Bytes read(Bytes at, Bytes, char*) { return at; }
  static std::size_t size(const char*) { return 0; }
  static std::uint8_t* write(std::uint8_t* out, const char*) { return out; }
};
template <class... Field>
struct Body<fields::List<Field...>> {
  static Bytes read(Bytes at, Bytes end, char* value) {
    if (static_cast<std::size_t>(end - at) < Shape<fields::List<Field...>>::numbers) return nullptr;
    std::size_t place = 0;
    static_cast<void>(((at = readField(at, end, nextField<Field>(value, place))) && ...));
    return at;
  }
  static std::size_t size(const char* value) {
    std::size_t size = 0, place = 0;
    ((size += sizeOf(nextField<Field>(value, place))), ...);
    return size;
  }
  static std::uint8_t* write(std::uint8_t* out, const char* value) {
    std::size_t place = 0;
    ((out = writeField(out, nextField<Field>(value, place))), ...);
    return out;
  }
};

template <class T, class... Field>
constexpr bool standsAsExpected(fields::List<Field...>) {
  std::size_t end = 0;
  ((end = placeBehind<Field>(end) + sizeof(Field)), ...);
  return placeBehind<T>(end ? end : 1) == sizeof(T);
}

// What the catalogue says.

template <class T>
constexpr auto recordOf() -> const StructInfo& (*)() {
  if constexpr (isList<T>) {
    return recordOf<typename T::value_type>();
  } else if constexpr (Record<T>) {
    return Wire<T>::info;
  } else {
    return nullptr;
  }
}

/// Names joined into one text: what the compiler keeps around each of them is a hundred letters long.
template <std::size_t size>
constexpr auto join(std::span<const std::string_view> names) {
  std::array<char, size> letters;
  char* end = letters.data();
  for (std::string_view name : names) end = std::copy(name.begin(), name.end(), end);
  return letters;
}
constexpr std::size_t lengthOf(std::span<const std::string_view> names) {
  std::size_t length = 0;
  for (std::string_view name : names) length += name.size();
  return length;
}
template <class T>
inline constexpr auto letters = join<lengthOf(fields::names<T>)>(fields::names<T>);

template <class T, class... Field>
constexpr auto infoOf(fields::List<Field...>) {
  std::array<FieldInfo, sizeof...(Field)> all{
      FieldInfo{{}, typeOf<Field>(), isList<Field>, recordOf<Field>()}...};
  const char* at = letters<T>.data() + fields::names<T>[0].size();
  for (std::size_t i = 0; i < all.size(); ++i) {
    const std::string_view name = fields::names<T>[i + 1];
    // A field whose name is a word of C++ carries an underscore behind it.
    all[i].name = {at, name.size() - (name.ends_with('_') ? 1 : 0)};
    at += name.size();
  }
  return all;
}
template <class T>
inline constexpr auto fieldInfo = infoOf<T>(fields::Types<T>());

// Names of players, families and their like are written by strangers. They are made visible here, once for
// all windows.

/// Whether the field holds such a name.
constexpr bool isName(const FieldInfo& field) {
  return field.type == FieldType::text && !field.isList &&
         (field.name.ends_with("name") || field.name == "sender" || field.name == "killer");
}
template <class T>
inline constexpr bool holdsNames = std::ranges::any_of(fieldInfo<T>, isName);

void makeVisible(std::string& name);

template <class T, class... Field, std::size_t... i>
void makeNamesVisible(char* value, fields::List<Field...>, std::index_sequence<i...>) {
  std::size_t place = 0;
  const auto next = [&]<bool named>(auto& field, std::bool_constant<named>) {
    if constexpr (named) makeVisible(field);
  };
  (next(nextField<Field>(value, place), std::bool_constant<isName(fieldInfo<T>[i])>()), ...);
}

template <class T>
constexpr MessageKey keyOf() {
  if constexpr (requires { T::messageKey; }) return T::messageKey;
  return {};
}

template <class T>
void lend(std::string_view body, const std::function<void(const void*)>& take) {
  const T value = decode<T>(body);
  take(&value);
}

/// Enters a struct in the catalogue.
bool list(const StructInfo&);

}  // namespace wire

template <class T>
const StructInfo& Wire<T>::info() {
  static constexpr StructInfo info{{wire::letters<T>.data(), fields::names<T>[0].size()},
                                   wire::keyOf<T>(),
                                   wire::fieldInfo<T>,
                                   read,
                                   size,
                                   write,
                                   wire::lend<T>};
  return info;
}
template <class T>
const std::uint8_t* Wire<T>::read(const std::uint8_t* at, const std::uint8_t* end, void* value) {
  using Fields = fields::Types<T>;
  static_assert(wire::inOrder(Fields()), "numbers travel first, then texts, then their lists, then records");
  static_assert(wire::standsAsExpected<T>(Fields()));
  at = wire::Body<Fields>::read(at, end, static_cast<char*>(value));
  if constexpr (wire::holdsNames<T>)
    if (at)
      wire::makeNamesVisible<T>(static_cast<char*>(value), Fields(),
                                std::make_index_sequence<wire::fieldInfo<T>.size()>());
  return at;
}
template <class T>
std::size_t Wire<T>::size(const void* value) {
  return wire::Body<fields::Types<T>>::size(static_cast<const char*>(value));
}
template <class T>
std::uint8_t* Wire<T>::write(std::uint8_t* out, const void* value) {
  return wire::Body<fields::Types<T>>::write(out, static_cast<const char*>(value));
}
template <class T>
const bool Wire<T>::listed = wire::list(info());
