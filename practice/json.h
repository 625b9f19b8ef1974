// The structs of the protocol as JSON, by the names of their fields: for files that people read and change.
#pragma once
#include <nlohmann/json_fwd.hpp>

#include "gamecore/proto/catalogue.h"

namespace practice {

nlohmann::json toJson(const StructInfo&, const void* value);
/// Fields that `json` does not name keep what they hold. Throws when one has the wrong kind of value.
void fromJson(const nlohmann::json&, const StructInfo&, void* value);

}  // namespace practice
