// What the player's channel posts when the game is shared.
#pragma once
#include "gamecore/config/tables/share.h"
#include "gamecore/manager/base_model.h"

struct ShareModel : BaseModel<ShareModel> {
  /// Whether the table has a row for the channel; it then becomes `cfgData`.
  bool isNeedShare();
  ShareRow cfgData{};

  Signal<bool>
      firstShareOpen;  // the server has said whether the reward of the first share is still to be had
};

/// Posts `cfgData` on "WechatMoments", "Wechat" or "QQ" and, when that has worked, tells the server. False:
/// the device could not begin.
bool doShare(std::string_view sharePlatform = "QQ");
