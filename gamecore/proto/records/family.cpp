#include "gamecore/proto/records/family.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_family_member_info>;
template struct Wire<p_family_info>;
