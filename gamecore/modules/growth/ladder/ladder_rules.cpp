/*
 * Holds the table that gives each ladder its model, window event, requests, texts and pictures.
 * The controller and the window fetch their entry through LadderRules::of and keep pointing to it,
 * which works because the table is static. Two small templates make the request functions, so
 * ladders whose messages differ in type can share the same code behind plain function pointers.
 */
#include "gamecore/modules/growth/ladder/ladder_rules.h"

#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/collections/xfire/xfire_model.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_model.h"
#include "gamecore/modules/growth/mount/mount_events.h"
#include "gamecore/modules/growth/mount/mount_model.h"
#include "gamecore/proto/mount.h"
#include "gamecore/proto/wing.h"
#include "gamecore/proto/xfire.h"

namespace {

// Names no character, because the reply carries the list of records for the whole ladder.
template <class Request>
void sendInfo() {
  ProtoManager::send(Request{});
}

/// Automatic advancing is the window's own loop of single attempts, so the server's is never asked for.
template <class Request>
void sendUpgrade(bool isAutoBuy, int hero) {
  // Callers count characters from 1 and the message from 0, so character 3 is sent as 2. The cast
  // is needed because braces do not allow an int to narrow silently. The flag only concerns buying
  // missing material.
  ProtoManager::send(Request{.is_auto_buy = isAutoBuy, .hero_seq = static_cast<std::uint8_t>(hero - 1)});
}

}  // namespace

// The table is built on the first call, which is also when the three getInstance calls in it run.
// Entries are then shared, so the returned reference stays good for later use by windows and
// controllers. An entry that leaves out figureScale gets the default of 1.
const LadderRules& LadderRules::of(LadderLevelUp::Type type) {
  static const LadderRules all[] = {{.type = LadderLevelUp::wing,
                                     .model = GuangYiModel::getInstance(),
                                     .window = EventType::OPEN_CLOSE_GUANGYI_VIEW,
                                     .requestInfo = sendInfo<m_wing_info_tos>,
                                     .requestUpgrade = sendUpgrade<m_wing_upgrade_tos>,
                                     .name = "光翼",
                                     .title = "光  翼",
                                     .material = "羽毛",
                                     .namePlate = "#guangyi/name_",
                                     .help = 154,
                                     .menuKey = RolePanel::guangyi,
                                     .otherMenuKey = OtherRoleInfoConstant::GUANG_YI,
                                     .otherLevel = &p_other_role_info::wing_level},
                                    {.type = LadderLevelUp::mount,
                                     .model = MountModel::getInstance(),
                                     .window = EventType::OPEN_CLOSE_MOUNT_VIEW,
                                     .requestInfo = sendInfo<m_mount_info_tos>,
                                     .requestUpgrade = sendUpgrade<m_mount_upgrade_tos>,
                                     .name = "坐骑",
                                     .title = "坐 骑",
                                     .material = "坐骑培养丹",
                                     .namePlate = "#guangyi/mountName_",
                                     .help = 190,
                                     .menuKey = RolePanel::mount,
                                     .otherMenuKey = OtherRoleInfoConstant::MOUNT,
                                     .otherLevel = &p_other_role_info::mount_level},
                                    {.type = LadderLevelUp::xfire,
                                     .model = XFireModel::getInstance(),
                                     .window = EventType::OPEN_CLOSE_XFIRE_VIEW,
                                     .requestInfo = sendInfo<m_xfire_info_tos>,
                                     .requestUpgrade = sendUpgrade<m_xfire_upgrade_tos>,
                                     .name = "异火",
                                     .title = "异 火",
                                     .material = "异火培养丹",
                                     .namePlate = "#guangyi/xfirename_",
                                     .help = 193,
                                     .figureScale = 2.5f,
                                     .menuKey = RolePanel::xfire,
                                     .otherMenuKey = OtherRoleInfoConstant::XFIRE,
                                     .otherLevel = &p_other_role_info::xfire_level}};
  // The entries must stand in the order of the enum, which starts at 1: wing takes entry 0, mount
  // entry 1 and xfire entry 2. A new ladder therefore goes to the same place in both, and type
  // must be one of the enum's values.
  return all[type - LadderLevelUp::wing];
}
