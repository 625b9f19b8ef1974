// The accounts of the two voice services. They belong to whoever runs the game, so they stand in
// settings/voice.json of the build and not in the source; without that file there is no voice.
#pragma once
#include <string>

struct VoiceSDKConfigState {
  struct {
    std::string _appID, _appKey, _secretKey;
    std::string md5Key;  // signs the uploads
  } bd;                  // recorded voice and speech to text
  struct {
    std::string _appID, _appKey;
  } tx;                              // voice rooms
  bool isNeedAutoPlayVoice = false;  // the settings offer to play received messages by themselves
  bool has_voice = false;            // the server says so after the login
};

inline VoiceSDKConfigState VoiceSDKConfig;

void readVoiceAccounts();
