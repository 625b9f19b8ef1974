#include "gamecore/proto/records/boss.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_ancient_boss>;
template struct Wire<p_boss_sign_info>;
template struct Wire<p_share_boss_rank>;
template struct Wire<p_share_boss_info>;
