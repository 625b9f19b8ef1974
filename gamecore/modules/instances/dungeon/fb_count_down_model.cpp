/*
 * Runs one countdown at a time, held in `shown`. showCountDown removes the one before, builds the
 * word and digits, and puts a one second timer on the new node. At zero the timer removes the node
 * and then calls atZero, while removeCountDown alone ends the count without that call.
 */
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"

#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace FBCountDownModel {
namespace {
Ref<> shown;
}

void showCountDown(Node& owner, Params params) {
  removeCountDown();
  if (params.totalNum <= 0) return params.atZero ? params.atZero() : void();

  auto node = ui::newNode();
  const Size word = ui::addChild(*node, ui::newSpr(params.wordUrl), anchored(0, 0.5f))->getContentSize();
  const auto digits =
      ui::addChild(*node, ui::newLabelAtlas(params.totalNum, params.numUrl, {params.numW, params.numH}),
                   at(word.width + 5, 0).anchor(0, 0.5f));
  digits->setScale(1.5f);
  // With a total of 3 the digits change to 2 and 1, and the third tick ends it without showing 0.
  node->every(1, [digits, left = params.totalNum, atZero = std::move(params.atZero)]() mutable {
    if (--left > 0) return digits->setString(std::to_string(left));
    // Removed first, so that the callback may start another.
    const auto work = atZero;
    // This can destroy the node and with it this lambda, so atZero was copied to a local before.
    removeCountDown();
    if (work) work();
  });

  LayerManager::createLayers();
  const Size screen = LayerManager::uiLayer->getContentSize();
  constexpr float iconRows = 220;  // the height that the main screen's icons take at the top
  // The upper limit wins over the offset: on a height of 720, an offset of 200 gives 560, which is
  // cut to 500.
  const Vec2 place = {(screen.width - word.width - params.numW) / 2 + params.offsetX,
                      std::min(screen.height / 2 + params.offsetY, screen.height - iconRows)};
  shown = ui::addChild(*LayerManager::uiLayer, std::move(node), at(place).z(11));  // over the main screen
  ui::closeWith(owner, shown);
}

void removeCountDown() { ui::removeSelf(shown); }

bool isRunning() { return ui::isExist(shown); }

}  // namespace FBCountDownModel
