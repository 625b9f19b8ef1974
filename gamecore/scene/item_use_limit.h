// Some maps forbid kinds of items.
#pragma once

namespace ItemUseLimit {
/// Whether items of this kind may be used on the current map.
bool canUse(int kind);
}  // namespace ItemUseLimit
