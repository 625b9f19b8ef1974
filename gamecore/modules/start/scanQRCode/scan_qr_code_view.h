// How to log in to the web edition, with a button that scans its code.
#pragma once
#include "gamecore/ui/base_panel.h"

class ScanQRCodeView : public ui::BasePanel {
 public:
  ScanQRCodeView();

 private:
  void addScanButton();
  void addPlatformBox();
};
