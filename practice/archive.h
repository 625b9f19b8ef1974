// Plain structs to JSON and back, by the names of their fields, for the save file that people read and edit.
#pragma once
#include <algorithm>
#include <cstdint>
#include <limits>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

#include "gamecore/proto/codec.h"
#include "gamecore/util/fields.h"

namespace practice {

/// One place in a JSON document that is being read or written. Reading a value of the wrong kind throws an
/// error that names the place.
class Archive {
 public:
  enum class Mode { read, write };
  Archive(nlohmann::json& node, Mode mode, std::string place)
      : node_(node), mode_(mode), place_(std::move(place)) {}

  bool reading() const { return mode_ == Mode::read; }

  void value(bool&);
  void value(double&);
  void value(std::string&);
  void value(std::int64_t&, std::int64_t least, std::int64_t most);
  void value(const StructInfo&, void* record);

  /// Makes this place a list of `size` items, or returns the size of the list that is read.
  std::size_t list(std::size_t size);
  Archive item(std::size_t index);
  /// Makes this place an object, or returns the keys of the object that is read.
  std::vector<std::string> object();
  /// None when the object that is read lacks the key.
  std::optional<Archive> field(std::string_view key);
  void erase(std::string_view key);
  std::int64_t numberOfKey(const std::string& key) const;

 private:
  void expect(bool holds, std::string_view what) const;

  nlohmann::json& node_;
  Mode mode_;
  std::string place_;
};

template <class T>
void transfer(Archive, T&);

namespace detail {

template <class T>
concept ProtocolStruct = fields::nameOf<T>()
.starts_with("m_") || fields::nameOf<T>().starts_with("p_");

// Field names are read from pointers into this object. Unlike the codec's, it is defined, which a type of an
// anonymous namespace requires.
template <class T>
inline fields::Holder<T> sample{};

template <class T>
constexpr auto tieFields(T& value) {
  using namespace boost::pfr::detail;
  return tie_as_tuple(value, size_t_<fields::count<T>()>());
}

template <class T, std::size_t... I>
void transferFields(Archive& archive, T& value, std::index_sequence<I...>) {
  using boost::pfr::detail::sequence_tuple::get;
  static constexpr std::array<const void*, sizeof...(I)> pointers{&get<I>(tieFields(sample<T>.value))...};
  const auto one = [&](std::string_view name, auto& field) {
    if (const auto place = archive.field(name)) transfer(*place, field);
  };
  archive.object();
  (one(fields::nameBehind<pointers[I]>(), get<I>(tieFields(value))), ...);
}

template <class Map>
void transferMap(Archive& archive, Map& map) {
  using Key = typename Map::key_type;
  constexpr bool byText = std::is_same_v<Key, std::string>;
  if (archive.reading()) map.clear();
  for (const std::string& key : archive.object()) {
    if constexpr (byText)
      map[key];
    else
      map[static_cast<Key>(archive.numberOfKey(key))];
  }
  for (auto& [key, value] : map) {
    if constexpr (byText)
      transfer(archive.field(key).value(), value);
    else
      transfer(archive.field(std::to_string(static_cast<std::int64_t>(key))).value(), value);
  }
}

template <class List>
void transferList(Archive& archive, List& list) {
  std::vector<typename List::value_type> items(list.begin(), list.end());
  items.resize(archive.list(items.size()));
  for (std::size_t i = 0; i < items.size(); i++) {
    typename List::value_type item = std::move(items[i]);  // vector<bool> has no references
    transfer(archive.item(i), item);
    items[i] = std::move(item);
  }
  if (!archive.reading()) return;
  if constexpr (requires { std::tuple_size<List>::value; })
    std::copy_n(items.begin(), std::min(items.size(), list.size()), list.begin());
  else
    list = List(items.begin(), items.end());
}

}  // namespace detail

/// Reads or writes a number, enum, text, protocol struct, vector, deque, array, set, map (by whole number or
/// text), or a plain struct of these. Fields that the document lacks keep their values.
template <class T>
void transfer(Archive archive, T& value) {
  if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, double> || std::is_same_v<T, std::string>) {
    archive.value(value);
  } else if constexpr (std::is_enum_v<T>) {
    auto number = static_cast<std::underlying_type_t<T>>(value);
    transfer(archive, number);
    value = static_cast<T>(number);
  } else if constexpr (std::is_integral_v<T>) {
    auto number = static_cast<std::int64_t>(value);
    constexpr auto most = std::min<std::uint64_t>(std::numeric_limits<T>::max(), INT64_MAX);
    archive.value(number, std::numeric_limits<T>::min(), static_cast<std::int64_t>(most));
    value = static_cast<T>(number);
  } else if constexpr (requires { typename T::mapped_type; }) {
    detail::transferMap(archive, value);
  } else if constexpr (requires { typename T::iterator; }) {
    detail::transferList(archive, value);
  } else if constexpr (detail::ProtocolStruct<T>) {
    archive.value(Wire<T>::info(), &value);
  } else {
    detail::transferFields(archive, value, std::make_index_sequence<fields::count<T>()>());
  }
}

}  // namespace practice
