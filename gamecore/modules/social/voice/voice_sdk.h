// The one way to both voice SDKs. Each lives on the phone's side, as an Android class and an iOS class whose
// methods mostly match; on a desktop every call fails.
#pragma once
#include <optional>

#include "gamecore/platform/android/android_bridge.h"
#include "gamecore/platform/ios/ios_bridge.h"

struct VoiceSdk {
  struct Call {
    const char* method;
    std::vector<AndroidBridge::Value> onAndroid = {};
    IosBridge::Record onIos = {};
    const char* iosMethod = nullptr;  // where iOS has another name for it
  };
  static constexpr int noRecordingPermission = 4104;

  /// The number that the method answers, mostly a code with 0 for success. Nothing: the call failed.
  std::optional<int> ask(const Call& call) const;
  /// For a method without a result. False: the call failed.
  bool tell(const Call& call) const;

  const char* androidClass;
  const char* iosClass;
};

inline constexpr VoiceSdk realtimeSdk{"com/gvoice/utils/GVoiceUtil", "Oc2Script"};
inline constexpr VoiceSdk speechSdk{"com/bdvoice/utils/JavaBdVoiceUtil", "BDVoice"};

/// Into the phone's own log, in debug builds. What a player said must never go there.
void logOnPhone(const std::string& text);

/// One report of an SDK: fields joined by "|".
class VoiceReport {
 public:
  explicit VoiceReport(std::string_view text) : text_(text) {}
  bool succeeded() const { return field(1) == "true"; }
  /// Counted from 1; empty when there are fewer.
  std::string field(int number) const;
  /// From that field to the end, for recognised text, which may hold the separator itself.
  std::string_view from(int number) const;

 private:
  std::string_view text_;
};

/// Ids come from other players, and the SDKs name files after them.
bool isSafeVoiceFileId(std::string_view fileId);
