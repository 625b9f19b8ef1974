/*
 * Defines the tables of month cards, VIP tiers and super VIP, binding each key member to a table
 * name and the row description from rowType. The headers' extern declarations have to precede
 * them, since a const at namespace scope is otherwise private to its file.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/super_vip_agent_service.h"
#include "gamecore/config/tables/super_vip_info.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/config/tables/tequan_vip.h"
#include "gamecore/config/tables/vip2.h"
#include "gamecore/config/tables/vip_card.h"
#include "gamecore/config/tables/yuanbaoyueka.h"
#include "gamecore/config/tables/yueka_vip.h"

namespace gameconfig {

// Holds the repair discounts of the month cards by item type; the privileges of the bought tiers
// are in vip2.
const Table<&VipCardRow::typeid_> vip{"vip", rowType<VipCardRow>()};
const Table<&SuperVipAgentServiceRow::agent> superVip_agent_service{"superVip_agent_service",
                                                                    rowType<SuperVipAgentServiceRow>()};
const Table<&SuperVipInfoRow::id> superVipInfo{"superVipInfo", rowType<SuperVipInfoRow>()};
const Table<&SuperVipVoRow::vipLevel> superVipVO{"superVipVO", rowType<SuperVipVoRow>()};
const Table<&TequanVipRow::level> tequan_vip{"tequan_vip", rowType<TequanVipRow>()};
const Table<&YuanbaoyuekaRow::id> yuanbaoyueka{"yuanbaoyueka", rowType<YuanbaoyuekaRow>()};
const Table<&YuekaVipRow::typeId> yueka_vip{"yueka_vip", rowType<YuekaVipRow>()};
const Table<&Vip2Row::vip_typeid> vip2{"vip2", rowType<Vip2Row>()};

}  // namespace gameconfig
