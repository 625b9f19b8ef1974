// Starts the wrappers of the two voice SDKs, and takes the reports that the phone makes to them directly.
#include "gamecore/common/feature.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/social/voice/bd_voice_util.h"
#include "gamecore/modules/social/voice/g_voice_util.h"
#include "gamecore/modules/social/voice/http_put_loader.h"
#include "gamecore/platform/phone_reports.h"

namespace {

struct VoiceWrappers : Feature {
  void init() override {
    readVoiceAccounts();
    for (const auto& handler : GVoiceUtil::iosHandlers) hold(PhoneReports::add(handler.report, handler.take));
    hold(PhoneReports::add(BdVoiceUtil::iosRecognised, BdVoiceCallback::onSpeechToTextCallback));
    hold(PhoneReports::add(BdVoiceUtil::iosWantsFile, BdVoiceUtil::downloadVoiceFile));
    hold(PhoneReports::add("HttpPutLoader.onPutCallback",
                           [](auto& ok) { HttpPutLoader::onPutCallback(ok == "true"); }));
    hold(PhoneReports::add("HttpPutLoader.onGetCallback",
                           [](auto& ok) { HttpPutLoader::onGetCallback(ok == "true"); }));

    // Another role must not go on listening to the family of the one before.
    hold(storesRenewed().listen([] {
      if (GVoiceUtil::isJoinRoom()) GVoiceUtil::quitRoom(GVoiceUtil::getRoomName());
      GVoiceUtil::init();
    }));
  }
};

const FeatureOf<VoiceWrappers> voiceFeature{"voice"};

}  // namespace
