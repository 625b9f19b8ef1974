#include "gamecore/proto/records/reward.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_k_v>;
template struct Wire<p_k_v2>;
template struct Wire<p_reward>;
template struct Wire<p_progress>;
template struct Wire<p_achievement>;
template struct Wire<p_festival>;
