// Which of the recharge offers the player is shown: one at a time, by the server's icon switches.
#pragma once
#include <string_view>

#include "gamecore/modules/hud/mainUI/main_ui_model.h"

struct RechargeModel : BaseModel<RechargeModel> {
  struct Offer {
    int type = 0;            // of ActIconConstant; 0: there is none
    std::string_view image;  // on the main screen
  };
  static Offer getNowRechargeType() {
    static constexpr Offer offers[] = {
        {ActIconConstant::FIRST_RECHARGE, "#mainui/mainui_sc.png"},
        {ActIconConstant::SECOND_RECHARGE, "#mainui/secondrecharge.png.png"},
        {ActIconConstant::DAILY_FIRST_RECHARGE, "#mainui/dailyfirstrechage.png"},
        {ActIconConstant::DAILY_RECHARGE, "#mainui/mainui_meirichongzhi.png"},
    };
    for (const Offer& offer : offers)
      if (MainUIModel::getInstance().isIconOn(offer.type)) return offer;
    return {};
  }

  std::string zoneId;           // as the login of one channel names it
  bool gradeGiftWaits = false;  // as the grade gifts last announced it
};
