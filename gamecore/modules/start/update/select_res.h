// Developers on a desktop choose before the login whose resources they see: the client's own, or those of the
// sibling title that lies beside it in the development tree.
#pragma once
#include <string>
#include <vector>

#include "gamecore/ui/names.h"

class SelectRes : public Layer {
 public:
  SelectRes();

 private:
  void choose(int option);

  const std::vector<std::string> recorded_;  // the search paths as they were
};

/// The sibling's configuration, then its resources, then everything as it was.
std::vector<std::string> withSibling(std::vector<std::string> paths);
