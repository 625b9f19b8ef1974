// Shows the publisher's notice; without one at hand it asks for it.
#pragma once
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/ui/base_layer.h"

class NoticeInfoview : public ui::BaseLayer {
 public:
  explicit NoticeInfoview(const NoticeItems& contents);
  void showContents(const NoticeItems& contents);

 private:
  Ref<> list_;
};
