// The door to the iOS side of the app: static methods of its classes, called by name with named texts.
#pragma once
#include <functional>
#include <map>
#include <string>

namespace IosBridge {

using Record = std::map<std::string, std::string>;
struct Answer {
  int error = 0;  // not 0: the call failed
  std::string text = {};
  Record record = {};
};

/// Who answers: the system on a phone, a script in tests. Without it every call fails.
using Side = std::function<Answer(const std::string& className, const std::string& method, const Record&)>;
void setSide(Side side);

/// Editions may carry the classes under other names, as "sourceN" says: "SDKInterface = Other" a line.
void readClassNames();

Answer callStaticMethod(const std::string& className, const std::string& method, const Record& record = {});

}  // namespace IosBridge
