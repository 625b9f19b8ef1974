// The page on which the player searches other players' listings and buys.
#pragma once
#include "gamecore/modules/commerce/stall/stall_events.h"
#include "gamecore/ui/ui.h"

class StallOfOthersView : public ui::BaseLayer {
 public:
  StallOfOthersView();

 private:
  struct Choice {
    const char* label;
    int value;
  };
  struct Filter {
    const char* title;
    int StallSearch::*field;
    std::vector<Choice> choices;
    Ref<ui::Button> button = {};
    Ref<> highlight = {};
  };

  void addFilter(Filter& filter, std::string_view key);
  void addEmptyNotice();
  void showCategory(int itemType, bool hasFilters);
  void openMenu(Filter& filter);
  void hideHighlights();
  void search();
  void showResults();
  void fill(Node& slot, int index);
  const p_stall_goods* selected() const;
  void buy();

  ui::Form form_{*this, "StallOfOthersView"};
  StallSearch wanted_;
  std::array<Filter, 2> filters_;
  std::optional<std::pair<double, int>> selected_;  // its seller and its number
  bool buys_ = false;                               // the answer is still to come
  Ref<ui::GridView> results_;
  Ref<ui::PageSelect> pages_;
  Ref<> priceArrow_, empty_, menu_;
  std::array<Subscription, 2> search_;  // the latest, to be repeated
};
