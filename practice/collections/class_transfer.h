#pragma once

namespace practice {

/// Raised for the main role (0) after a class transfer, and for each hero who had to make way.
struct ClassChanged {
  int heroSeq = 0;
  int before = 0, category = 0;
};

}  // namespace practice
