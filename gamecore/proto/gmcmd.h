// Game-master commands.
#pragma once
#include "gamecore/proto/codec.h"

// Passes a command as two plain strings, name and parameter apart, and its result as text; the
// panel pair carries only a flag, false by default.
struct m_gmcmd_do_tos {
  static constexpr MessageKey messageKey{132, 16896};
  std::string cmd_name, cmd_param;
};

struct m_gmcmd_do_toc {
  static constexpr MessageKey messageKey{132, 16896};
  std::string result;
};

struct m_gmcmd_panel_tos {
  static constexpr MessageKey messageKey{132, 16897};
};

struct m_gmcmd_panel_toc {
  static constexpr MessageKey messageKey{132, 16897};
  bool show_panel = false;
};
