/*
 * The artifact window: a gallery of cards for one generation, and details that take its place when
 * a card is chosen. The details join a left panel, which turns pages, with a right panel that is
 * replaced on each page turn and each model update. The generation is fixed for the life of the
 * window, so the side menu closes it and opens another one.
 */
#include "gamecore/modules/collections/shenqi/window/shenqi_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/side_menu.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/shenqi/window/shenqi_panels.h"
#include "gamecore/stores/role_events.h"

using Collections::centred;

// A type of 1 or 2 is taken as asked. Any other value opens the second generation if the player
// has it, else the first.
ShenQiView::ShenQiView(const OpenClose& how)
    : BasePanel({.title = "神 器"}),
      generation_(how.type == 1 || how.type == 2 ? how.type : 1 + ShenQi2Model::isOpen()) {
  gallery_ = addChild(ui::newNode());
  form_.in(gallery_).add("bg", ui::new9Spr("#shenqiShow/bg.png", {1120, 560}));
  form_.in(gallery_).add("title",
                         ui::newSpr(generation_ == 1 ? "#shenqiShow/title.png" : "#shenqiShow/title2.png"));
  form_.in(gallery_).add("leftLine", ui::newSpr("#common/titleLine.png"))->setScaleX(-1);
  form_.in(gallery_).add("rightLine", ui::newSpr("#common/titleLine.png"));
  // The cards are large pictures: none is filled before the list stands where it opens.
  const auto fill = [this](Node& card, int sort) {
    if (cards_) fillCard(card, sort);
  };
  const auto cards =
      form_.in(gallery_).add("cards", ui::newSimpleTableview({.dir = ui::Dir::HOR,
                                                              .count = ShownArtifact::total(generation_),
                                                              .view = {1100, 440},
                                                              .cell = {220, 440},
                                                              .fill = fill}));
  // Brings the current artifact to the third of the five cards in view: for 7 it scrolls 220 * 4 =
  // 880, past four cards. For 1 to 3 it stays at the start.
  cards->scrollTo(220 *
                  static_cast<float>(std::max(ShownArtifact::shownIndex(generation_) - 3, 0)));  // third
  // From here on `fill` draws, so the flush below is what fills the cards for the first time.
  cards_ = cards;
  cards_->flushView();
  cards_->setSelectItemHandler([this](int sort) { chooseCard(sort); });
  menu_ = ui::addSideMenu(*this, {"神\n器", "裁\n决"}, generation_, ShownArtifact::isNotices);
  menu_->setMaySelect([](int generation) { return generation == 1 || ShenQi2Model::isOpen(false); });
  // Captures nothing of the window, because the first event closes it before the second one opens
  // the other generation.
  menu_->onButtonSelectChanged([](int generation) {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW, {.tag = OpenClose::close});
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW, {.type = generation});
  });

  // Both generations are followed whichever is shown, since the menu's red points cover both.
  for (const int generation : {1, 2})
    keep(ShownArtifact::updateInfo(generation).listen([this] { update(); }));
  // A new level can unlock a card, which the models' updates need not report.
  listen(EventType::ROLE_LEVEL_CHANGED, [this] { cards_->flushView(); });
}

void ShenQiView::fillCard(Node& card, int sort) {
  const ShownArtifact artifact = ShownArtifact::at(generation_, sort);
  // No artifact at this place: the card stays empty.
  if (artifact.id == 0) return;
  const bool lit = artifact.isActive() || artifact.isInProgress();
  const auto face = card.addChild(ui::newNode(card.getContentSize()));
  // Greys the pictures only. The texts are added to the card and not to the face, so they keep
  // their colours.
  face->setGreyed(!lit);
  ui::addBackground(*face, "#shenqiShow/bg_item.png", 6);
  form_.in(face).add("cardTitle", ui::newSpr(fmt::format("#shenqiShow/show_title_{}.png", sort)));
  form_.in(face).add("cardName", ui::newSpr(artifact.namePicture()));
  form_.in(face).add("cardPicture", ui::newSpr(artifact.picture()))->setScale(0.4f);
  form_.in(card).add(
      "cardShow",
      ui::newLabel(artifact.show, {.color = lit ? ui::color::orange : ui::color::white, .stroke = true}),
      centred);
  addCardState(card, artifact);
}

void ShenQiView::addCardState(Node& card, const ShownArtifact& artifact) {
  const auto say = [&](const Text& state, Color color) {
    form_.in(card).add("cardState", ui::newLabel(state, {.size = 18, .color = color, .stroke = true}),
                       centred);
  };
  // The states are tested in this order: active, then locked or not yet begun, then in progress.
  // Only the last goes on to the flag and the arrow.
  if (artifact.isActive()) return say("已激活", ui::color::green);
  if (!artifact.isInProgress())
    return artifact.isLocked() ? say(fmt::format("{}级开启", artifact.open_level), ui::color::red)
                               : say("未激活", ui::color::grey);
  say("进行中", ui::color::orange);
  AnimationManager::showEffect("qizi", "qizi", card, form_["cardFlag"]);
  // The arrow needs something to activate in this generation, and no open details.
  if (!ShownArtifact::isNotices(generation_) || details_) return;
  // An empty spot 40 below the middle of the card, there just to carry the arrow.
  const auto spot = ui::addChildEx(card, ui::newNode({60, 60}), {0.5f, 0.5f}, {0, -40}, centred);
  ui::newGuideTip(*spot, {.touchType = GuideTouch::onTarget,
                          .type = GuideSide::below,
                          .autoHandler = [this, sort = artifact.sort] { showDetailShenQiView(sort); }});
}

void ShenQiView::chooseCard(int sort) {
  const ShownArtifact artifact = ShownArtifact::at(generation_, sort);
  if (artifact.isLocked()) return ui::showTip(fmt::format("{}级开启", artifact.open_level));
  showDetailShenQiView(sort);
}

void ShenQiView::showDetailShenQiView(int sort) {
  // A card and its guide arrow can both ask for the details; the second call changes nothing.
  if (details_) return;
  gallery_->setVisible(false);
  // Set before the cards are filled again, because `addCardState` looks at it to leave out the
  // arrow.
  details_ = addChild(ui::newNode());
  cards_->flushView();  // without the arrow
  form_.in(details_).add("backBtn", ui::newCustomButton({"#shenqi/btn_show.png"}))->onClick([this] {
    hideDetailShenQiView();
  });
  // The left panel gets a copy for later page turns. It does not report its first page, hence the
  // direct call below, which builds the first right panel.
  const auto turned = [this](int page) {
    currShenQiIndex_ = page;
    showRightPanel();
  };
  form_.in(details_).add("leftPanel", newShenQiLeftPanel(generation_, sort, turned));
  turned(sort);
}

void ShenQiView::hideDetailShenQiView() {
  ui::removeSelf(details_);
  gallery_->setVisible(true);
  // With the details gone, the arrow may come back.
  cards_->flushView();
}

void ShenQiView::showRightPanel() {
  ui::removeSelf(rightPanel_);
  rightPanel_ =
      form_.in(details_).add("rightPanel", generation_ == 1 ? newShenQiFragmentPanel(*this, currShenQiIndex_)
                                                            : newShenQiMissionPanel(*this, currShenQiIndex_));
}

// The left panel is not touched here, as it listens to the model itself and so keeps its page.
void ShenQiView::update() {
  cards_->flushView();
  if (details_) showRightPanel();
  menu_->updateRedPoints();
}
