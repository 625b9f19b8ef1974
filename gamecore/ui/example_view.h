// A small window from end to end; docs/ui.md explains it.
#pragma once
#include "gamecore/manager/game_global.h"
#include "gamecore/ui/ui.h"

// Shows a list of gifts with a claim button each, under a countdown of an hour from the server
// time at opening. The list view asks fill() for each cell by an index from 1, which is why gifts_
// is read at index - 1. A click leads to take(), which asks for confirmation, and only the
// confirmed callback changes the gift's state and then has that one cell updated, so the state
// must be set before updateCell(). The form and the gifts are member initializers and so are ready
// when the constructor's body uses them.
class ExampleView : public ui::BasePanel {
 public:
  ExampleView() : BasePanel({.style = ui::PanelStyle::medium, .size = {560, 420}, .title = "每日礼包"}) {
    ui::addDimming(*this);
    form_.add("helpBtn", ui::newWenHaoButton(1));
    const auto time = form_.add("time", ui::newLabel("", {.size = 18}));
    ui::countDownTo(*time, GameGlobal.serverTime + 3600, {.before = "剩余时间："});
    list_ = form_.add("list", ui::newSimpleTableview({.count = gifts_.size(),
                                                      .view = {510, 290},
                                                      .cell = {510, 72},
                                                      .fill = [this](Node& cell, int i) { fill(cell, i); }}));
  }

 private:
  // A real window asks its feature's store for these.
  struct Gift {
    std::string name;
    ui::ClaimButton::State state;
  };

  void fill(Node& cell, int index) {
    const Gift& gift = gifts_[index - 1];
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell, ui::newLabel(gift.name), at(20, 36).anchor(0, 0.5f));
    ui::addChild(cell, ui::newClaimButton(gift.state), at(425, 36))->onClick([this, index] { take(index); });
  }

  void take(int index) {
    ui::confirm(*this, "现在领取吗？", [this, index] {
      gifts_[index - 1].state = ui::ClaimButton::taken;
      list_->updateCell(index);
      ui::showTip("领取成功！", {.color = ui::color::green});
    });
  }

  ui::Form form_{*this, "ExampleView"};
  std::vector<Gift> gifts_ = {{"登录礼包", ui::ClaimButton::taken},
                              {"在线30分钟", ui::ClaimButton::ready},
                              {"在线60分钟", ui::ClaimButton::notYet},
                              {"击败世界首领", ui::ClaimButton::notYet}};
  Ref<ui::TableView> list_;
};
