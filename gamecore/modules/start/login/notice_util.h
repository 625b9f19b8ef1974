// The publisher's notice to players. It comes up by itself when it has changed since the last start.
#pragma once
#include <functional>
#include <string>

#include "gamecore/manager/base_model.h"
#include "gamecore/modules/start/login/login_events.h"

struct NoticeModel : BaseModel<NoticeModel> {
  NoticeItems noticeDatas;
};

namespace NoticeUtil {

/// Once, when the client starts.
void init();

/// Fetches the notice and splits it into its items; tries again three times, then gives up silently.
void fetch(std::function<void(const std::string& text)> done, int triesLeft = 3);
NoticeItems itemsOf(std::string_view text);

std::string noticeAddress();

}  // namespace NoticeUtil
