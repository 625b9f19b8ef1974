/*
 * Looks up the post for the player's channel and hands it to the device. isNeedShare() has to find
 * a row before doShare() is called, since doShare() reads cfgData without checking that it was
 * filled.
 */
#include "gamecore/modules/services/share/share_model.h"

#include <cctype>

#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/platform/device.h"
#include "gamecore/proto/welfare.h"

// Without a row cfgData keeps its earlier contents.
bool ShareModel::isNeedShare() {
  const ShareRow* row = gameconfig::share[DataGlobal.gamePlatForm];
  if (row) cfgData = *row;
  return row != nullptr;
}

bool doShare(std::string_view sharePlatform) {
  const ShareRow& row = ShareModel::getInstance().cfgData;
  // Only the report is put in lower case: the server gets "wechatmoments", the device
  // "WechatMoments".
  m_welfare_sdk_share_tos report{.platform = std::string(sharePlatform)};
  for (char& c : report.platform) c = static_cast<char>(std::tolower(c));  // as the server spells them
  // Holds its own copy of the report, so it can run after doShare() has returned.
  const auto shareSucc = [report](const std::string& result) {
    Log::debug("share", "shared on {}: {}", report.platform, result);
    ProtoManager::send(report);
  };
  const bool began = device().share({.platform = std::string(sharePlatform),
                                     .title = std::string(row.title),
                                     .content = std::string(row.share_content),
                                     .url = std::string(row.share_url),
                                     .imageUrl = std::string(row.share_img_url)},
                                    shareSucc);
  Log::debug("share", "sharing on {} {}", sharePlatform, began ? "has begun" : "has failed");
  return began;
}
