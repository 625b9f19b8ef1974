/*
 * Turns protocol structs into JSON and back by way of their encoded bytes. For JSON, a struct is
 * encoded and the bytes are read off again field by field, as its `StructInfo` describes them. For
 * the way back, the given values are laid over the struct's present ones, written as bytes in the
 * same order and decoded into the struct. Reading and writing must therefore agree on the width
 * and order of each field, or everything behind it shifts.
 */
#include "practice/json.h"

#include <bit>
#include <nlohmann/json.hpp>

namespace practice {
namespace {

using nlohmann::json;

// Both directions go through the bytes of a body: there the fields lie one behind the other, whatever struct
// they belong to.

std::uint64_t take(std::string_view& body, int bytes) {
  // The high byte comes first: 01 02 gives 258. The body moves on past what was read, so it must
  // hold at least that many bytes.
  std::uint64_t value = 0;
  // Without the cast to unsigned, a byte such as FF could be extended as a negative number and
  // overwrite the higher bits.
  for (char byte : body.substr(0, bytes)) value = value << 8 | static_cast<std::uint8_t>(byte);
  body.remove_prefix(bytes);
  return value;
}

// The mirror of `take`: 258 in two bytes becomes 01 02, and bits above the given width are
// dropped.
void put(std::string& body, std::uint64_t value, int bytes) {
  while (bytes-- > 0) body.push_back(static_cast<char>(value >> (8 * bytes)));
}

json readStruct(const StructInfo& type, std::string_view& body);

json readOne(const FieldInfo& field, std::string_view& body) {
  switch (field.type) {
    case FieldType::byte:
      return take(body, 1);
    case FieldType::boolean:
      return take(body, 1) != 0;
    case FieldType::int16:
      // Brings the sign back: FF FF is -1 here, not 65535.
      return static_cast<std::int16_t>(take(body, 2));
    case FieldType::int32:
      return static_cast<std::int32_t>(take(body, 4));
    case FieldType::real:
      return std::bit_cast<double>(take(body, 8));
    case FieldType::record:
      return readStruct(field.record(), body);
    case FieldType::text:
      break;
  }
  // The length is taken off the body before `substr` runs, so the text starts right behind it.
  const std::string_view text = body.substr(0, take(body, 2));
  body.remove_prefix(text.size());
  return text;
}

json readStruct(const StructInfo& type, std::string_view& body) {
  json object = json::object();
  for (const FieldInfo& field : type.fields) {
    json& value = object[std::string(field.name)];
    if (!field.isList) {
      value = readOne(field, body);
      continue;
    }
    value = json::array();
    for (auto left = take(body, 2); left > 0; left--) value.push_back(readOne(field, body));
  }
  return object;
}

void writeStruct(const StructInfo& type, const json& object, std::string& body);

void writeOne(const FieldInfo& field, const json& value, std::string& body) {
  // A record in a list may leave out what is nothing.
  const auto number = [&] {
    // A negative number keeps its bit pattern, and `put` writes the low bytes: -1 as an int16
    // becomes FF FF.
    return static_cast<std::uint64_t>(value.is_null() ? 0 : value.get<std::int64_t>());
  };
  switch (field.type) {
    case FieldType::byte:
      return put(body, number(), 1);
    case FieldType::boolean:
      return put(body, !value.is_null() && value.get<bool>(), 1);
    case FieldType::int16:
      return put(body, number(), 2);
    case FieldType::int32:
      return put(body, number(), 4);
    case FieldType::real:
      return put(body, std::bit_cast<std::uint64_t>(value.is_null() ? 0.0 : value.get<double>()), 8);
    case FieldType::record:
      return writeStruct(field.record(), value, body);
    case FieldType::text:
      break;
  }
  const std::string text = value.is_null() ? "" : value.get<std::string>();
  put(body, text.size(), 2);
  body += text;
}

void writeStruct(const StructInfo& type, const json& object, std::string& body) {
  for (const FieldInfo& field : type.fields) {
    // A missing field turns into null, written as zero, false, an empty text or an empty list; a
    // null record passes that on to its fields.
    const json value = object.is_null() ? json() : object.value(std::string(field.name), json());
    if (!field.isList) {
      writeOne(field, value, body);
      continue;
    }
    put(body, value.size(), 2);
    for (const json& one : value) writeOne(field, one, body);
  }
}

}  // namespace

json toJson(const StructInfo& type, const void* value) {
  std::string body;
  appendBody(body, type, value);
  std::string_view rest = body;
  return readStruct(type, rest);
}

void fromJson(const json& given, const StructInfo& type, void* value) {
  // Starting from the present values keeps unnamed fields. Records are merged field by field, but
  // a list is replaced as a whole, and a null clears its field.
  json whole = toJson(type, value);
  whole.merge_patch(given);
  std::string body;
  // A value of the wrong kind throws here, before `value` has been touched.
  writeStruct(type, whole, body);
  readBody(body, type, value);
}

}  // namespace practice
