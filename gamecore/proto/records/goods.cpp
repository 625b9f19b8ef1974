#include "gamecore/proto/records/goods.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_goods>;
template struct Wire<p_bag_content>;
template struct Wire<p_shop>;
template struct Wire<p_hunt_history>;
