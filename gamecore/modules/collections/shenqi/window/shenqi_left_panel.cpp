/*
 * Shows the figures of one generation as pages, with name, description and two arrows around them.
 * A page change first redraws the surroundings and then tells the owner through `turned`. When the
 * model reports a change, the pages are drawn again in place.
 */
#include "gamecore/common/screen.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/modules/collections/shenqi/window/shenqi_panels.h"
#include "gamecore/modules/collections/shenqi/window/shenqi_tips.h"
#include "gamecore/modules/collections/shenqi/window/shown_artifact.h"

namespace {

// An active artifact gets its hovering figure. An inactive one is a grey picture in the second
// generation, and is put together from its fragments in the first.
void drawArtifactFigure(Node& page, const ShownArtifact& artifact) {
  if (artifact.id == 0) return;
  const Vec2 middle = ui::pointIn(page, {0.5f, 0.5f});
  if (artifact.isActive()) {
    addHoveringFigure(page, artifact.figure, middle, artifact.scale);
    return;
  }
  if (artifact.generation == 2)
    return ui::addChild(page, ui::newSpr(artifact.picture()), at(middle))->setGreyed(true);
  // The pieces share one middle point and are numbered from 1. With two of four fragments
  // activated, two pieces are in colour and two are grey.
  int place = 0;
  for (const int fragment : ShenQiModel::getSuiPianByShenQiIndex(artifact.sort))
    ui::addChild(page, ui::newSpr(fmt::format("#shenqi/god_{}_{}.png", artifact.id, ++place)), at(middle))
        ->setGreyed(ShenQiModel::getInstance().getDebrisStatus(fragment) != ShenQiModel::activated);
}

class ShenQiLeftPanel : public Node {
 public:
  ShenQiLeftPanel(int generation, int sort, std::function<void(int)> turned)
      : Node({560, 560}), generation_(generation) {
    const ui::Form form(*this, "ShenQiLeftPanel");
    const Size page = {400, 400};
    ui::addBackground(*this, "#shenqi/bg.png");
    name_ = form.add("name", ui::newSpr());
    description_ = form.add("description", ui::newSpr());
    const auto fill = [generation](Node& cell, int i) {
      drawArtifactFigure(cell, ShownArtifact::at(generation, i));
    };
    pages_ = form.add(
        "pages", ui::newPageTableview(
                     {.count = ShownArtifact::total(generation), .page = page, .fill = fill, .first = sort}));
    GameUtil::addNotTouchRect(*this, {.size = page, .position = form["pages"]});
    back_ = form.add("leftBtn", ui::newCustomButton({"#shenqi/0.png"}));
    forth_ = form.add("rightBtn", ui::newCustomButton({"#shenqi/0.png"}));
    forth_->setRotation(180);
    form.add("helpBtn", ui::newWenHaoButton())->onClick([this] { showShenQiAllAttrTip(*this, generation_); });

    back_->onClick([this] { pages_->turnToPage(pages_->getCurPageIndex() - 1); });
    forth_->onClick([this] { turnForward(); });
    // Not called for the page that is shown first: the constructor calls `showPage` itself, and
    // the owner has to do its own part for that page.
    pages_->pageChangedHandler([this, turned = std::move(turned)](int now) {
      showPage(now);
      turned(now);
    });
    keep(ShownArtifact::updateInfo(generation).listen([this] { pages_->flushView(); }));
    showPage(sort);
  }

 private:
  void showPage(int sort) {
    const ShownArtifact artifact = ShownArtifact::at(generation_, sort);
    // Hiding the arrows at both ends keeps their handlers within 1 and the number of pages.
    back_->setVisible(sort > 1);
    forth_->setVisible(sort < pages_->count());
    name_->setImage(artifact.namePicture());
    description_->setImage(fmt::format("#shenqi/sm{}.png", artifact.id));
  }

  // Only the way forward checks the level. A locked next artifact leaves the page as it is and
  // names the level it needs.
  void turnForward() {
    const ShownArtifact next = ShownArtifact::at(generation_, pages_->getCurPageIndex() + 1);
    if (next.isLocked()) return ui::showTip(fmt::format("{}级开启下一个神器", next.open_level));
    pages_->turnToPage(next.sort);
  }

  int generation_;
  Ref<Sprite> name_, description_;
  Ref<ui::PageView> pages_;
  Ref<ui::Button> back_, forth_;
};

}  // namespace

Own<Node> newShenQiLeftPanel(int generation, int sort, std::function<void(int)> turned) {
  return make<ShenQiLeftPanel>(generation, sort, std::move(turned));
}
