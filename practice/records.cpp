#include "practice/records.h"

#include <fmt/format.h>

#include "gamecore/log/log.h"
#include "practice/calendar.h"

namespace practice {

void Records::turnTo(double time) {
  const int day = dayNumber(time);
  if (day != day_) today_.clear();
  if (weekOfDay(day) != weekOfDay(day_)) thisWeek_.clear();
  day_ = day;
}

void Records::transferAll(Archive archive) {
  transferValues(archive, forever_);
  if (const auto place = archive.field("day")) transfer(*place, day_);
  if (const auto place = archive.field("today")) transferValues(*place, today_);
  if (const auto place = archive.field("thisWeek")) transferValues(*place, thisWeek_);
}

std::map<std::string, Records::Type>& Records::types() {
  static std::map<std::string, Type> types;
  return types;
}

const Records::Type* Records::enlist(std::string_view qualifiedName, Type type) {
  type.name = qualifiedName.substr(qualifiedName.rfind(':') + 1);
  const auto [entry, added] = types().emplace(type.name, type);
  if (!added) throw std::logic_error(fmt::format("two saved structs are named {}: rename one", type.name));
  return &entry->second;
}

void Records::transferValues(Archive archive, Values& values) {
  for (const std::string& name : archive.object()) {
    if (const auto type = types().find(name); type != types().end())
      values[&type->second] = type->second.make();
  }
  for (auto& [type, value] : values) {
    const auto pass = [&] { type->transfer(archive.field(type->name).value(), value.get()); };
    if (archive.reading())
      pass();
    else if (!Log::guard("saving " + type->name, pass))  // the others must be saved all the same
      archive.erase(type->name);
  }
}

}  // namespace practice
