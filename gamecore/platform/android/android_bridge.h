// The door to the Android side of the app: static methods of its classes, called by name.
//
//   bool worked = AndroidBridge::call(AndroidClass::engineActivity, "exitGameNow");
//   std::optional id = AndroidBridge::call<std::string>(AndroidClass::engineActivity, "getUniID");
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace AndroidClass {
inline constexpr const char* engineActivity = "com/pemmik/EngineActivity";
inline constexpr const char* appActivity = "com/pemmik/AppActivity";  // a subclass of it
inline constexpr const char* gameUtil = "com/pemmik/GameUtil";
inline constexpr const char* fusionSdkUtils = "com/pemmik/sdk/FusionSdkUtils";
inline constexpr const char* commonSdk = "com/pemmik/sdk/CommonSdk";
}  // namespace AndroidClass

namespace AndroidBridge {

/// The Android side gets a number for it and calls it back later, with one text or none.
using CallBack = std::function<void(const std::string&)>;
using Value = std::variant<std::monostate, std::string, int, bool, CallBack>;

struct Call {
  std::string classPath, method;
  std::vector<Value> arguments;
  std::string signature;  // as "(Ljava/lang/String;I)Z"
};
struct Answer {
  int error = 0;  // not 0: the call failed
  Value result = {};
};

/// Who answers: the system on a phone, a script in tests. Without it every call fails.
using Side = std::function<Answer(const Call&)>;
void setSide(Side side);

/// `expected` is any value of the type that the method gives.
Answer callStaticMethod(std::string classPath, std::string method, std::vector<Value> arguments = {},
                        const Value& expected = {});

template <class Result = void, class... Arguments>
auto call(const char* classPath, const char* method, Arguments... arguments) {
  if constexpr (std::is_void_v<Result>) {
    return callStaticMethod(classPath, method, {Value(std::move(arguments))...}).error == 0;
  } else {
    const Answer answer =
        callStaticMethod(classPath, method, {Value(std::move(arguments))...}, Value(Result()));
    const Result* result = std::get_if<Result>(&answer.result);
    return answer.error == 0 && result ? std::optional(*result) : std::nullopt;
  }
}

}  // namespace AndroidBridge
