// The cooldown between two messages to the game's designers, and other ways to reach them.
#pragma once
#include <array>
#include <string>
#include <string_view>

#include "gamecore/manager/base_model.h"

struct ContactGMModel : BaseModel<ContactGMModel> {
  int cd = 0;  // seconds until the next message may be sent

  struct Contact {
    std::string_view label;
    std::string number;
  };
  /// The numbers are those that the server has announced.
  static std::array<Contact, 2> getData();
};

/// What the channels that want an e-mail address accept as one.
bool isFeedbackEmail(std::string_view contact);
