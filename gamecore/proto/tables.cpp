/*
 * Turns typed messages into tables of names and values, guided by the field list in StructInfo.
 * messageTemplate builds a table of defaults from the type alone, while tableOf encodes a live
 * value and lets TableReader decode the bytes. print and treaverse_table then write such a table
 * to the debug log.
 */
#include "gamecore/proto/tables.h"

#include "gamecore/log/log.h"
#include "gamecore/proto/wire.h"

namespace {

// All number types share 0.0, since double is the only number MessageValue can hold. templateOf
// handles records before calling this.
MessageValue defaultOf(FieldType type) {
  switch (type) {
    case FieldType::boolean:
      return false;
    case FieldType::text:
      return std::string();
    default:
      return 0.0;
  }
}

std::string elementTag(FieldType type) {
  switch (type) {
    case FieldType::byte:
      return "bytes";
    case FieldType::int16:
      return "int16";
    case FieldType::int32:
      return "int32";
    case FieldType::real:
      return "double";
    default:
      return "string";
  }
}

// Calls itself for records, so a record type must not contain itself. For m_skill_update_toc,
// skills becomes {cur_level, repeated, skill_exp, skill_id}, with repeated true.
MessageTable templateOf(const StructInfo& type) {
  MessageTable table;
  for (const FieldInfo& field : type.fields) {
    MessageValue& entry = table[std::string(field.name)];
    if (field.type == FieldType::record) {
      MessageTable record = templateOf(field.record());
      if (field.isList) record["repeated"] = true;
      entry = std::move(record);
    } else if (field.isList) {
      // The list level_gift of m_super_vip_info_toc gives {datatype: "int32", repeated: true}.
      entry = MessageTable{{"datatype", elementTag(field.type)}, {"repeated", true}};
    } else {
      entry = defaultOf(field.type);
    }
  }
  return table;
}

/// Reads a body that this client has just written, and so is whole.
class TableReader {
 public:
  // Keeps only a pointer, so the body must outlive the reader.
  explicit TableReader(const std::string& body) : at_(reinterpret_cast<wire::Bytes>(body.data())) {}

  // Each read moves at_, so fields must be taken in the order they were written, and type must be
  // the one that wrote them. The finished map is sorted by name instead.
  MessageTable read(const StructInfo& type) {
    MessageTable table;
    for (const FieldInfo& field : type.fields) table[std::string(field.name)] = readField(field);
    return table;
  }

 private:
  template <class T>
  T number() {
    const T value = wire::load<T>(at_);
    at_ += sizeof(T);
    return value;
  }
  MessageValue readField(const FieldInfo& field) {
    if (!field.isList) return readOne(field);
    MessageTable list;
    // An int holds the largest count, 65535, and lets i pass it to end the loop; a 16-bit i would
    // wrap to 0. Keys are texts, so "10" sorts before "2".
    const int count = number<std::uint16_t>();
    for (int i = 1; i <= count; ++i) list[std::to_string(i)] = readOne(field);
    return list;
  }
  MessageValue readOne(const FieldInfo& field) {
    switch (field.type) {
      case FieldType::byte:
        return double(number<std::uint8_t>());
      case FieldType::boolean:
        return number<bool>();
      case FieldType::int16:
        return double(number<std::int16_t>());
      case FieldType::int32:
        return double(number<std::int32_t>());
      case FieldType::real:
        return number<double>();
      case FieldType::record:
        return read(field.record());
      case FieldType::text:
        break;
    }
    // Steps over the text first, then takes the bytes just behind: with length 5, at_ moves by 5
    // and the string starts at at_ - 5.
    const std::size_t length = number<std::uint16_t>();
    at_ += length;
    return std::string(reinterpret_cast<const char*>(at_) - length, length);
  }

  wire::Bytes at_;
};

// A table gives only its size, such as "table of 3", as treaverse_table prints its entries on
// lines of their own.
std::string described(const MessageValue& value) {
  struct Describe {
    std::string operator()(double number) const { return fmt::format("number {}", number); }
    std::string operator()(bool yes) const { return fmt::format("boolean {}", yes); }
    std::string operator()(const std::string& text) const { return fmt::format("string {}", text); }
    std::string operator()(const MessageTable& table) const {
      return fmt::format("table of {}", table.size());
    }
  };
  return std::visit(Describe(), value);
}

}  // namespace

// An unknown name and a type with a default key, which is no message, both give nullopt. A message
// without fields gives an empty table, which is present.
std::optional<MessageTable> ccprotoMember::messageTemplate(std::string_view name) {
  const StructInfo* type = findStruct(name);
  return type && type->key != MessageKey() ? std::optional(templateOf(*type)) : std::nullopt;
}

namespace ccproto {

// value is untyped, so it must point to an object of exactly the struct that type describes.
MessageTable tableOf(const StructInfo& type, const void* value) {
  std::string body;
  appendBody(body, type, value);
  return TableReader(body).read(type);
}

void print(const MessageTable& table) {
  constexpr std::string_view separator = "----------------------------------------";
  Log::debug("proto", "{}", separator);
  treaverse_table(table);
  Log::debug("proto", "{}", separator);
}

void treaverse_table(const MessageTable& table, int level) {
  for (const auto& [name, value] : table) {
    // Pads an empty text to level * 2 columns, so at level 1 a field reads "  cur_level (number
    // 3)".
    Log::debug("proto", "{:{}}{} ({})", "", level * 2, name, described(value));
    if (const auto* inner = std::get_if<MessageTable>(&value)) treaverse_table(*inner, level + 1);
  }
}

// The braces hold two iterators, which are no ints, so the range constructor runs and each bool
// becomes 0 or 1.
std::vector<int> boolToInterger(const std::vector<bool>& list) { return {list.begin(), list.end()}; }

// {-1, 0, 2} gives {false, false, true}; going back yields 1 for the 2.
std::vector<bool> intergerToBool(const std::vector<int>& list) {
  std::vector<bool> all;
  for (int number : list) all.push_back(number > 0);
  return all;
}

}  // namespace ccproto
