/*
 * Copies the accounts from the settings file into VoiceSDKConfig, one key at a time, so a missing
 * key costs only its own field.
 */
#include "gamecore/manager/voice_sdk_config.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "gamecore/log/log.h"

void readVoiceAccounts() {
  const auto text = engine::files::read("settings/voice.json");
  if (!text) return;
  // Parsing without exceptions turns broken text into a discarded value in which no path is found:
  // each key is then warned about and its field stays as it was.
  const auto all = nlohmann::json::parse(*text, nullptr, false);
  const auto take = [&](const char* service, const char* key, std::string& into) {
    const auto path = nlohmann::json::json_pointer(fmt::format("/{}/{}", service, key));
    if (all.contains(path) && all[path].is_string())
      into = all[path].get<std::string>();
    else
      Log::warn("voice", "settings/voice.json has no {} for {}", key, service);
  };
  take("bd", "_appID", VoiceSDKConfig.bd._appID);
  take("bd", "_appKey", VoiceSDKConfig.bd._appKey);
  take("bd", "_secretKey", VoiceSDKConfig.bd._secretKey);
  take("bd", "md5Key", VoiceSDKConfig.bd.md5Key);
  take("tx", "_appID", VoiceSDKConfig.tx._appID);
  take("tx", "_appKey", VoiceSDKConfig.tx._appKey);
}
