// What the whole client knows about the moment: where the player is, what time the server has, how the
// connection is. Everybody reads it; the comment names who writes.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "native/mc_astar.h"

/// The map that the player is on; filled by the scene each time one is entered.
struct CurrentMap {
  static constexpr int TILE_WIDTH = 60, TILE_HEIGHT = 40;
  static constexpr int HALF_TILE_WIDTH = 30, HALF_TILE_HEIGHT = 20;
  static constexpr int MAP_SLICE_WIDTH = 720, MAP_SLICE_HEIGHT = 480;        // one picture of the map
  static constexpr int CLIENT_SLICE_WIDTH = 720, CLIENT_SLICE_HEIGHT = 480;  // what is loaded together

  int mapId = 0;
  int width = 0, height = 0;       // pixels
  int titleRow = 0, titleCol = 0;  // tiles down and across
  double ssscale = 0;              // of the small map
  std::string name;
  int xSliceNum = 0, ySliceNum = 0;
  int xClientSliceNum = 0, yClientSliceNum = 0;
  bool issub = false;
  int shadow_mapid = 0;  // the map whose elements are shown instead of its own; 0: none
};

enum class PlayerMode { NORMAL_MODE = 0, ON_HOOK_MODE = 1 };

struct GameGlobalState {
  CurrentMap map;

  // The login and every heartbeat.
  std::int64_t serverTime = 0;       // seconds
  std::int64_t serverTime_misc = 0;  // milliseconds
  std::int64_t openedTime = 0;       // seconds; when this game server opened
  std::int64_t openedTime2 = 0;      // the earliest opening among the servers merged into this one
  int netDelay = 0;                  // milliseconds of the last answered heartbeat

  // The connection.
  int netState = 1;               // 0: connected
  bool alreadyEnterGame = false;  // in the world since the connection was last lost
  std::optional<int> systemErrorNo;
  bool forbidReconnect = false;

  // The login road.
  bool isLogined = false;
  int real_server_id = 1;
  std::string server_name;
  bool is_ios_shenhe = false;    // the server marks this client as being under store review
  bool disabledsegload = false;  // no resource packages in the background
  std::int64_t last_levelup_time = 0;

  // Start-up.
  bool isDebug = true;
  bool isWindows = true, isAndroid = false, iosPlat = false;  // the desktop build counts as Windows
  int winWidth = 1280, winHeight = 720;                       // the visible part of the screen
  int designResolutionW = 1280, designResolutionH = 720;
  int cs_close_notice = 0;      // 1: no notice at the login
  bool iosAudit = false;        // the entry point says that this build is under the store's review
  bool cs_ios_auddt = false;    // a build for the store's review: no music
  std::optional<bool> isMerge;  // unknown until the server has said it

  // Walking to a place chosen on the map.
  std::optional<MapCell> targetPoint;
  int targetPathLen = 0;
  std::vector<MapCell> targetPath;
  bool isMapChanging = false;

  // Idle stages and settings.
  bool isTestPlayerMode = false;
  int guaji_fb_type = 1;  // 1 idle farming, 2 stage challenge
  bool hasRebootBtn = true;
};

inline GameGlobalState GameGlobal;

inline constexpr struct {
  const char* mapSlicePath = "map/image/";
  const char* mcmPath = "map/mcm/";
} resourceUrl;

/// How long an animation frame of n sixtieths of a second is shown.
constexpr double timegapinterval(int sixtieths) { return sixtieths * 0.01667; }
