// Messages as tables of names and values, for those who work with messages by name: their templates, and what
// developers print.
#pragma once
#include <map>
#include <optional>
#include <variant>

#include "gamecore/proto/codec.h"

struct MessageValue;
using MessageTable = std::map<std::string, MessageValue, std::less<>>;
struct MessageValue : std::variant<double, bool, std::string, MessageTable> {
  using variant::variant;
};

namespace ccprotoMember {
/// A new template of a message, absent when there is none of that name: each field with its default. A list
/// says what its elements are: {datatype, repeated} for numbers and texts, for records the fields of one with
/// `repeated` among them.
std::optional<MessageTable> messageTemplate(std::string_view name);
}  // namespace ccprotoMember

namespace ccproto {

/// What a record or a message holds; the elements of a list are called 1, 2, 3 ...
MessageTable tableOf(const StructInfo& type, const void* value);

/// Writes a record or a message to the debug log, a line a field.
void print(const MessageTable&);
template <class T>
void print(const T& value) {
  print(tableOf(Wire<T>::info(), &value));
}
/// The lines alone, two spaces in for each level.
void treaverse_table(const MessageTable&, int level = 0);

std::vector<int> boolToInterger(const std::vector<bool>&);
std::vector<bool> intergerToBool(const std::vector<int>&);  // true above 0

}  // namespace ccproto
