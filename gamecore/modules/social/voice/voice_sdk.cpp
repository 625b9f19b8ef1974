/*
 * Carries calls to the Android or iOS class of a voice SDK and takes apart the reports that come
 * back. Both kinds of call end without success where neither platform is present.
 */
#include "gamecore/modules/social/voice/voice_sdk.h"

#include <algorithm>
#include <charconv>

#include "gamecore/manager/game_global.h"

namespace {

IosBridge::Answer callOnIos(const char* iosClass, const VoiceSdk::Call& call) {
  return IosBridge::callStaticMethod(iosClass, call.iosMethod ? call.iosMethod : call.method, call.onIos);
}

}  // namespace

std::optional<int> VoiceSdk::ask(const Call& call) const {
  if (GameGlobal.isAndroid) {
    const auto answer = AndroidBridge::callStaticMethod(androidClass, call.method, call.onAndroid, 0);
    if (const int* code = std::get_if<int>(&answer.result); code && answer.error == 0) return *code;
  } else if (GameGlobal.iosPlat) {
    const auto [error, text, record] = callOnIos(iosClass, call);
    // iOS answers in text, so "0" becomes 0, while an empty or non-numeric text counts as a failed
    // call.
    int code = 0;
    if (error == 0 && std::from_chars(text.data(), text.data() + text.size(), code).ec == std::errc())
      return code;
  }
  return {};
}

bool VoiceSdk::tell(const Call& call) const {
  if (GameGlobal.isAndroid)
    return AndroidBridge::callStaticMethod(androidClass, call.method, call.onAndroid).error == 0;
  return GameGlobal.iosPlat && callOnIos(iosClass, call).error == 0;
}

void logOnPhone(const std::string& text) {
  if (GameGlobal.isDebug)
    realtimeSdk.tell({"jLog", {std::string("GVoiceUtil"), text}, {{"str", text}}, "log"});
}

std::string VoiceReport::field(int number) const {
  const std::string_view rest = from(number);
  return std::string(rest.substr(0, rest.find('|')));
}

// Skips one bar for each field before the wanted one: for "true|room|x|y", from(3) is "x|y" and
// field(3) is "x". The result points into the report's text and must not outlive it.
std::string_view VoiceReport::from(int number) const {
  std::string_view rest = text_;
  for (; number > 1; --number) {
    const std::size_t bar = rest.find('|');
    if (bar == rest.npos) return {};
    rest.remove_prefix(bar + 1);
  }
  return rest;
}

bool isSafeVoiceFileId(std::string_view fileId) {
  constexpr std::size_t longest = 250;  // with its ending, the longest name of a file
  // Slashes and dots are refused, so an id stays a single name inside its folder. The sign is
  // taken as unsigned because isalnum is undefined for negative values.
  const auto isHarmless = [](unsigned char sign) {
    return std::isalnum(sign) || sign == '_' || sign == '-' || sign == '=' || sign == '+';
  };
  return !fileId.empty() && fileId.size() <= longest && std::ranges::all_of(fileId, isHarmless);
}
