// What the client remembers on this device for a role.
#pragma once

namespace GameUtil {

/// A hint bubble was closed today and does not come again until tomorrow.
void setQiPaoByKeys(int key);
bool getQiPaoByKeys(int key);

}  // namespace GameUtil
