#include "gamecore/ui/empty_hint.h"

#include "gamecore/manager/asking.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"

namespace ui {
namespace {

using ProtoManager::unanswered::AskedSoFar;

/// Shows its parent in time, and then goes.
class Waiting : public Node {
 public:
  Waiting() {
    everyFrame([this](float) {
      // A page that opens may ask only after it has been built.
      if (!asked_) asked_.emplace();
      if (!asked_->isAnswered()) return;
      getParent()->setVisible(true);
      removeFromParent();
    });
  }

 private:
  std::optional<AskedSoFar> asked_;
};

}  // namespace

void showOnceAnswered(Node& claim) {
  if (!ProtoManager::Asking::isNoting() && AskedSoFar().isAnswered()) return;
  claim.setVisible(false);
  claim.addChild(make<Waiting>());
}

void hintIfEmpty(TableView& list, const Text& hint) {
  constexpr int tag = 7002;
  auto* shown = dynamic_cast<Label*>(list.getChildByTag(tag));
  if (shown && list.count() == 0) return shown->setString(hint);
  removeSelf(shown);
  if (list.count() > 0) return;
  const auto label =
      addChildEx(list, newLabel(hint, {.color = color::grey3}), {0.5f, 0.55f}, {}, anchored(0.5f, 0.5f));
  label->setTag(tag);
  showOnceAnswered(*label);
}

}  // namespace ui
