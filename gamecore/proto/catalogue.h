// What the client knows about its messages while it runs: names, keys and fields, for logs and tools.
// Features use the structs themselves.
#pragma once
#include <functional>
#include <optional>
#include <span>

#include "gamecore/proto/codec.h"

enum class FieldType : std::uint8_t { byte, boolean, int16, int32, real, text, record };

struct FieldInfo {
  std::string_view name;
  FieldType type;
  bool isList;
  const StructInfo& (*record)();  // null unless the type is a record
};

struct StructInfo {
  std::string_view name;
  MessageKey key;  // zero for a record
  std::span<const FieldInfo> fields;

  const std::uint8_t* (*read)(const std::uint8_t* at, const std::uint8_t* end, void* value);
  std::size_t (*size)(const void* value);
  std::uint8_t* (*write)(std::uint8_t* out, const void* value);
  /// Decodes a body and lends what it held to `take`.
  void (*lend)(std::string_view body, const std::function<void(const void* value)>& take);
};

/// Every record and message of the protocol, in no order.
std::span<const StructInfo* const> allStructs();
const StructInfo* findStruct(std::string_view name);  // null when there is none

/// Keys and names of the messages. The base name "family_list" stands for the request m_family_list_tos and
/// the reply m_family_list_toc.
namespace ccprotoName {
std::optional<MessageKey> key(std::string_view baseName);
std::string_view justForDebug(MessageKey);      // the reply's full name, empty when there is none
std::string_view sendjustForDebug(MessageKey);  // the request's
}  // namespace ccprotoName
