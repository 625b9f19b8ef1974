/*
 * Moves values between JSON nodes and C++ variables, in the direction that the mode gives. A
 * simple value that is written is stored in the node first and then, except for text, takes the
 * same check as one that is read. A protocol struct goes by way of its encoded body: the walk
 * splits the body into fields, passes them through the archive and builds a new body, which is
 * decoded into the struct only when reading. An Archive refers to its node without owning it, so
 * the document must outlive every Archive made from it.
 */
#include "practice/archive.h"

#include <fmt/format.h>

#include <bit>
#include <charconv>
#include <nlohmann/json.hpp>

#include "gamecore/proto/catalogue.h"
#include "gamecore/util/strings.h"

namespace practice {
namespace {

/// Walks a protocol struct as the bytes of its body, where all fields lie in order. Each field is taken from
/// the old body, passed through the archive, and appended to the new body.
struct BodyWalk {
  // What is left of the old body, shortened from the front by each take. It views the caller's
  // string, which must outlive the walk.
  std::string_view old;
  std::string fresh;

  void record(const StructInfo& type, std::optional<Archive> archive) {
    if (archive) archive->object();
    // A field that the document lacks is still walked, without an archive: its bytes move from the
    // old body to the new one, which keeps its value and the position of the next field.
    for (const FieldInfo& field : type.fields) {
      const auto place = archive ? archive->field(field.name) : std::nullopt;
      field.isList ? list(field, place) : one(field, place);
    }
  }

  void list(const FieldInfo& field, std::optional<Archive> archive) {
    std::size_t size = take(2);
    const bool replaced = archive && archive->reading();
    const std::size_t start = fresh.size();
    if (replaced) {
      while (size-- > 0) one(field, std::nullopt);
      // The old items were walked only to get past them, as their length is known no other way.
      // What they appended is cut off again.
      fresh.resize(start);
    }
    // Items that are read start from zeroes, which an exhausted body yields.
    const std::string_view rest = replaced ? std::exchange(old, {}) : old;
    if (archive) size = archive->list(size);
    put(size, 2);
    for (std::size_t i = 0; i < size; i++)
      one(field, archive ? std::optional(archive->item(i)) : std::nullopt);
    // The fields behind the list follow in the old body, so the walk resumes there.
    if (replaced) old = rest;
  }

  void one(const FieldInfo& field, std::optional<Archive> archive) {
    const auto pass = [&](auto value) {
      if (archive) transfer(*archive, value);
      return value;
    };
    switch (field.type) {
      case FieldType::byte:
        return put(pass(static_cast<std::uint8_t>(take(1))), 1);
      case FieldType::boolean:
        return put(pass(take(1) != 0), 1);
      case FieldType::int16:
        return put(pass(static_cast<std::int16_t>(take(2))), 2);
      case FieldType::int32:
        return put(pass(static_cast<std::int32_t>(take(4))), 4);
      case FieldType::real:
        return put(std::bit_cast<std::uint64_t>(pass(std::bit_cast<double>(take(8)))), 8);
      case FieldType::record:
        return record(field.record(), archive);
      case FieldType::text:
        break;
    }
    const std::string text = pass(std::string(takeBytes(take(2))));
    // Two bytes hold the length, since text that is read was cut to 4096 bytes before and other
    // text had a two-byte length already.
    put(text.size(), 2);
    fresh += text;
  }

  std::string_view takeBytes(std::size_t count) {
    // Near the end this yields fewer bytes than asked for, or none, and take() then returns 0 for
    // an empty rest.
    const std::string_view bytes = old.substr(0, count);
    old.remove_prefix(bytes.size());
    return bytes;
  }
  std::uint64_t take(int bytes) {
    std::uint64_t value = 0;
    // The highest byte comes first: 01 2C gives 1 << 8 | 44 = 300. Without the cast a char above
    // 7F could be negative and set all the higher bits.
    for (const char byte : takeBytes(bytes)) value = value << 8 | static_cast<std::uint8_t>(byte);
    return value;
  }
  void put(std::uint64_t value, int bytes) {
    while (bytes-- > 0) fresh.push_back(static_cast<char>(value >> (8 * bytes)));
  }
};

}  // namespace

void Archive::value(bool& flag) {
  if (!reading()) node_ = flag;
  expect(node_.is_boolean(), "true or false");
  flag = node_.get<bool>();
}

void Archive::value(double& number) {
  if (!reading()) node_ = number;
  // Whole numbers pass too, so a hand-written 5 is read as 5.0.
  expect(node_.is_number(), "a number");
  number = node_.get<double>();
}

void Archive::value(std::string& text) {
  if (!reading()) return void(node_ = text);
  expect(node_.is_string(), "a text");
  // Nobody needs more. A save may hold names that fill a hundred letters with more than a message can carry.
  constexpr std::size_t mostBytes = 4096;
  // The cut counts bytes, so it can fall inside a character of several bytes.
  text = StringUtil::removeBrokenTailChar(node_.get_ref<const std::string&>().substr(0, mostBytes));
}

void Archive::value(std::int64_t& number, std::int64_t least, std::int64_t most) {
  if (!reading()) node_ = number;
  expect(node_.is_number_integer(), "a whole number");
  number = node_.get<std::int64_t>();
  // The range is formatted only on failure. A 300 for a field of 0 to 255 is reported as "300 is
  // not between 0 and 255".
  if (number < least || number > most) expect(false, fmt::format("between {} and {}", least, most));
}

void Archive::value(const StructInfo& type, void* record) {
  std::string body;
  // Encoded when reading too, because the present values stand in for fields that the document
  // lacks.
  appendBody(body, type, record);
  BodyWalk walk{body};
  walk.record(type, *this);
  if (reading()) readBody(walk.fresh, type, record);
}

std::size_t Archive::list(std::size_t size) {
  // The new items are null until item() hands each of them out to be filled.
  if (!reading()) node_ = nlohmann::json::array_t(size);
  expect(node_.is_array(), "a list");
  return node_.size();
}

Archive Archive::item(std::size_t index) {
  return {node_[index], mode_, reading() ? fmt::format("{}[{}]", place_, index) : ""};
}

std::vector<std::string> Archive::object() {
  // Writing drops what the node held, so no keys are returned then.
  if (!reading()) node_ = nlohmann::json::object();
  expect(node_.is_object(), "an object");
  std::vector<std::string> keys;
  for (const auto& entry : node_.items()) keys.push_back(entry.key());
  return keys;
}

std::optional<Archive> Archive::field(std::string_view name) {
  const std::string key(name);
  if (!reading()) return Archive(node_[key], mode_, "");
  // Asked first, because indexing a JSON object with an absent key would insert it.
  if (!node_.contains(key)) return std::nullopt;
  return Archive(node_[key], mode_, place_.empty() ? key : fmt::format("{}.{}", place_, key));
}

void Archive::erase(std::string_view key) { node_.erase(std::string(key)); }

std::int64_t Archive::numberOfKey(const std::string& key) const {
  std::int64_t number = 0;
  std::from_chars(key.data(), key.data() + key.size(), number);
  // Comparing with the number written out again refuses what from_chars lets through or leaves at
  // 0: "12x", "007", an empty key and numbers out of range.
  if (std::to_string(number) != key)
    throw std::runtime_error(fmt::format("{}: the key \"{}\" is not a whole number", place_, key));
  return number;
}

void Archive::expect(bool holds, std::string_view what) const {
  if (!holds) throw std::runtime_error(fmt::format("{}: {:.60} is not {}", place_, node_.dump(), what));
}

}  // namespace practice
