// A row of stars of which the first few are lit: the star of a level.
#pragma once
#include "gamecore/ui/place.h"

class UIStar : public Node {
 public:
  struct Options {
    Size size = {430, 34};
    int maxStar = 10, currStar = 0;
    std::string bg = "#common/light_bg_1.png";  // empty: none
  };
  explicit UIStar(Options options);

  void setStar(int lit);
  void addMaxStar();
  void deleteMaxStar();

 private:
  void place();
  int currStar_;
  std::vector<Ref<>> stars_;
};
