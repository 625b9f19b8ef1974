// The order in which features start. It decides who hears of an event first.
#pragma once
#include <cstddef>

#include "gamecore/util/signal.h"

struct FeatureEntry;

/// Before each feature starts, and with null after the last; tests learn from it what belongs to whom.
inline Signal<const FeatureEntry*> featureStarting;

/// Starts the features step by step, so that the loading screen stays alive.
class FeatureStart {
 public:
  /// Starts up to `most` names of the list. True when all have started; features that wait for the whole list
  /// start with the last step.
  bool step(std::size_t most);
  double progress() const;  // 0 to 1

 private:
  std::size_t next_ = 0;
};
