// Sounds of opening windows.
#pragma once
#include "gamecore/config/table.h"

struct VoicePanelRow {
  std::string_view open_class_mobile;  // the window
  std::string_view open_voice;         // "sounds/<name>"; "" none
};

namespace gameconfig {

extern const Table<&VoicePanelRow::open_class_mobile> voicePanel;

}  // namespace gameconfig
