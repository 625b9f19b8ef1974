/*
 * Answers what kind of channel the build belongs to by taking its identifier apart. Most tests
 * read the build's own identifier, the two for Google prefer a channel chosen by hand, and the
 * last two follow the login's channel. setIdentifier has to run before the answers mean anything,
 * as the identifier starts out as "debug".
 */
#include "gamecore/manager/channel.h"

#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/util/strings.h"

namespace Channel {
namespace {

std::string built = "debug";

/// What the stores' tests look at: a channel chosen by hand comes before the build's own.
std::string_view chosen() {
  return DataGlobal.manualSelectPlatform.empty() ? std::string_view(built) : DataGlobal.manualSelectPlatform;
}

}  // namespace

const std::string& identifier() { return built; }

void setIdentifier(std::string identifier) {
  built = std::move(identifier);
  DataGlobal.gamePlatForm = DataGlobal.sdkChannelTag = built;
}

bool isdebugPlatform() { return built.starts_with("debug") || built == "all"; }

bool isNoSdkPlatform() {
  // Compared as a whole, which is why the name with "b1" in front stands here as well.
  static constexpr std::string_view tests[] = {"qudaoceshi", "neibuceshi", "banshudebug", "xinbantiyan",
                                               "b1qudaoceshi"};
  return GameGlobal.isWindows || isdebugPlatform() || std::ranges::find(tests, built) != std::end(tests);
}

bool isQRLogin() { return GameGlobal.isAndroid && built == "saomabangding"; }
bool isGooglePlatform() { return trim(chosen().substr(0, 6)) == "google"; }
bool isSouthAsiaGooglePlatform() { return isGooglePlatform() || trim(chosen().substr(0, 3)) == "dny"; }

bool isAppstore() {
  // "velnor_iosappstore_kvob" gives three parts and passes; an identifier with a fourth part fails
  // whatever its second one says.
  const auto parts = split(built, "_");
  return parts.size() == 3 && parts[1].starts_with("iosappstore");
}

bool isOumeiPlatform() { return DataGlobal.gamePlatForm == "oumei"; }
bool isSaghornPlatform() { return DataGlobal.gamePlatForm == "saghorn"; }

}  // namespace Channel
