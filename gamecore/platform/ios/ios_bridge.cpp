/*
 * Passes calls by class and method name to the one Side that was set, after exchanging the class
 * name for the one this edition carries. Names that the table lacks go through unchanged, so an
 * edition without "sourceN" needs nothing more.
 */
#include "gamecore/platform/ios/ios_bridge.h"

#include "engine/files.h"
#include "gamecore/log/log.h"
#include "gamecore/util/strings.h"

namespace IosBridge {
namespace {

Side side;
std::map<std::string, std::string, std::less<>> clsMap;

std::string getCls(const std::string& name) {
  const auto known = clsMap.find(name);
  return known == clsMap.end() ? name : known->second;
}

const char* wordsFor(int error) {
  switch (error) {
    case -1:
      return "INVALID PARAMETERS";
    case -2:
      return "CLASS NOT FOUND";
    case -3:
      return "METHOD NOT FOUND";
    case -4:
      return "EXCEPTION OCCURRED";
    case -5:
      return "INVALID METHOD SIGNATURE";
  }
  return "UNKNOWN";
}

}  // namespace

void setSide(Side answering) { side = std::move(answering); }

void readClassNames() {
  clsMap.clear();
  const std::string text = engine::files::read("sourceN").value_or("");
  // "SDKInterface = Other" maps the first name to the second. A line that does not split into
  // exactly two parts is skipped, and of two lines for one name the first counts.
  for (const std::string_view line : split(text, "\n"))
    if (const auto parts = split(trim(line), "="); parts.size() == 2)
      clsMap.emplace(trim(parts[0]), trim(parts[1]));
}

Answer callStaticMethod(const std::string& className, const std::string& method, const Record& record) {
  // With no side set the error is -2, as for a class that was not found, so callers have one kind
  // of failure to test.
  const Answer answer = side ? side(getCls(className), method, record) : Answer{-2};
  // What is handed over may be a payment, which nobody may read in a log.
  if (answer.error)
    Log::debug("ios", "{} {} failed: {} {}", className, method, answer.error, wordsFor(answer.error));
  return answer;
}

}  // namespace IosBridge
