// The list of maps that a teleport stone leads to: one from the bag, or the one that stands in a town.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/modules/hud/transferStone/transfer_stone_events.h"
#include "gamecore/modules/hud/transferStone/transfer_stone_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/items/bag/bag.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/ui.h"

namespace {

// Shows the destinations by group under a title, two to a line, and travels to the one clicked.
// One window serves both kinds of stone: if the opening event carries goods, a choice uses that
// item, and otherwise it asks the scene for a transfer.
class TransferStoneView : public ui::BasePanel {
 public:
  explicit TransferStoneView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {386, 574}, .title = "传 送"}) {
    // Only the id is kept, so the window does not depend on the goods object after opening.
    if (const auto* stone = how.get<GoodsModel>()) stoneId_ = stone->id;
    ui::closeOnTouchOutside(*this);
    auto list = make<ui::FoldingMenuItem>();
    // The title comes from the first row of a group, so a group must not be empty here.
    for (const TransferStoneModel::Destinations& group : TransferStoneModel::getAllMapList()) {
      ui::addChildEx(list->addNode(ui::newNode(rowSize)), ui::newBiaoTiFrame(group.front()->mapTypeName, 320),
                     {0.5f, 0.5f});
      Ref<> row;
      // An even position starts a new line and sits on the left, an odd one joins it on the right.
      // Five destinations thus make three lines, the last with its right half empty.
      for (std::size_t i = 0; i < group.size(); ++i) {
        const bool left = i % 2 == 0;
        if (left) row = list->addNode(ui::newNode(rowSize));
        ui::addChildEx(row, newDestinationButton(*group[i]), {0.5f, 0.5f}, {left ? -85.0f : 85.0f, 0});
      }
    }
    const auto inner =
        ui::addChild(*this, ui::new9Spr("#common/middleBj.png", {356, 514}), at(15, 15).anchor(0, 0));
    // The view is 12 lower than its frame and starts at 6, which leaves a margin of 6 above and
    // below.
    ui::addChild(inner, ui::newScrollview(ui::Dir::VER, std::move(list), {356, 502}), at(0, 6).anchor(0, 0));
  }

 private:
  static constexpr Size rowSize{356, 48};

  Own<ui::Button> newDestinationButton(const NewcomerRollRow& destination) {
    // The colour is settled when the button is made and does not follow later changes of the
    // player; the click therefore asks refusalOf again.
    const bool mayEnter = TransferStoneModel::refusalOf(destination).empty();
    auto button = ui::newCustomButton(
        {"#common/itemBG.png"}, TransferStoneModel::getMapName(destination),
        {.size = 18, .color = mayEnter ? ui::color::green : ui::color::red, .box = {145, 42}});
    button->onClick([this, &destination] { onClickItem(destination); });
    return button;
  }

  void onClickItem(const NewcomerRollRow& to) {
    constexpr int byTownStone = 5;
    // A refusal is shown and leaves the window open for another choice.
    if (const std::string refusal = TransferStoneModel::refusalOf(to); !refusal.empty())
      return ui::showTip(refusal);
    // With an item, the request is sent from the callback of askToLeave. The callback holds the id
    // by value and the config row by reference, but not the window, which is closed just below and
    // may be gone when it runs.
    if (stoneId_)
      Instances::askToLeave(ui::noWindow(), [stone = *stoneId_, &to] {
        BagController::m_item_use_tos(stone, 1, {to.mapID, to.transferPointX, to.transferPointY});
      });
    else
      SceneModule::startTransfer(to.mapID, to.transferPointX, to.transferPointY, byTownStone);
    onCloseClickedHandler();
  }

  std::optional<int> stoneId_;  // of the item; empty: opened by the NPC
};

struct TransferStoneController : Feature {
  void init() override {
    // Before the window opens, CrossExpeditionModel is asked, and it receives a callback that
    // closes the bag window.
    window<TransferStoneView>(
        EventType::OPEN_CLOSE_TRANSFER_STONE_VIEW, {.mayOpen = [](const OpenClose&) {
          return CrossExpeditionModel::canOpenFunction(
              [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BAG_VIEW, {.tag = OpenClose::close}); });
        }});
  }
};
const FeatureOf<TransferStoneController> registered{"transferStone"};

}  // namespace
