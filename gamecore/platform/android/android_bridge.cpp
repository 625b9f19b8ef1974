#include "gamecore/platform/android/android_bridge.h"

#include "gamecore/log/log.h"

namespace AndroidBridge {
namespace {

Side side;

// In the order of the alternatives of Value. A function travels as its number.
constexpr const char* kLetters[] = {"V", "Ljava/lang/String;", "I", "Z", "I"};

std::string signatureOf(const std::vector<Value>& arguments, const Value& expected) {
  std::string signature = "(";
  for (const Value& argument : arguments) signature += kLetters[argument.index()];
  return signature + ")" + kLetters[expected.index()];
}

}  // namespace

void setSide(Side answering) { side = std::move(answering); }

Answer callStaticMethod(std::string classPath, std::string method, std::vector<Value> arguments,
                        const Value& expected) {
  std::string signature = signatureOf(arguments, expected);
  const Call call{std::move(classPath), std::move(method), std::move(arguments), std::move(signature)};
  const Answer answer = side ? side(call) : Answer{-1};
  // What is handed over may be a token or a payment, which nobody may read in a log.
  if (answer.error)
    Log::warn("android", "{} failed with {}", call.method, answer.error);
  else
    Log::debug("android", "{} succeeded", call.method);
  return answer;
}

}  // namespace AndroidBridge
