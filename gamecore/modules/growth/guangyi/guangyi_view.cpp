/*
 * Extends the common ladder window with a row of talent buttons and with two offers that can step
 * in before an advance. New talent data rebuilds the row through onRefreshed, while a change of
 * notices just updates the red points on the buttons already there. For that, talents_ keeps each
 * button with its skill id. A click on a talent opens WingTalentPanel for the character shown.
 */
#include "gamecore/modules/growth/guangyi/guangyi_view.h"

#include "gamecore/common/goods_item.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/growth/guangyi/guangyi_model.h"
#include "gamecore/modules/growth/guangyi/talent_skill_model.h"
#include "gamecore/modules/growth/guangyi/wing_talent_panel.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_events.h"
#include "gamecore/proto/icon_ids.h"

namespace {
constexpr int wingGiftItem = 23500121, wingGiftOffer = 2;
}

GuangYiView::GuangYiView(const OpenClose& how) : LadderView(LadderLevelUp::wing, how) {
  if (isReadOnly()) return;  // a lookup doesn't tell another player's talents
  talentRow_ = form_.add("talents", ui::newNode());
  const TalentSkillModel& talents = TalentSkillModel::getInstance();
  // Both signals rebuild the whole row, whichever character or skill they are about.
  keep(talents.replaced.listen([this] { onRefreshed(); }));
  keep(talents.promoted.listen([this] { onRefreshed(); }));
  keep(GuangYiModel::getInstance().noticesChanged.listen([this] { showTalentRedPoints(); }));
}

void GuangYiView::onRefreshed() {
  talentRow_->removeAllChildren();
  // The entries refer to the buttons removed just above, so the two are emptied together.
  talents_.clear();
  // The place comes from the number of buttons added so far: x is 0, then 104, then 208. A skill
  // without an activation row is skipped and leaves no gap.
  for (const auto& [skillId, rows] : TalentSkillModel::getSkillList())
    if (rows[0]) addTalent(skillId, {104.f * static_cast<float>(talents_.size()), 0});
  showTalentRedPoints();
}

// Returns true when an offer was shown in place of the advance. With both offers open, the first
// call shows the gift, the second the contest, and the third lets the advance through.
bool GuangYiView::interceptsAdvance() {
  // After the first week nobody tells which gifts were bought.
  const bool giftForSale = OpenServerActModel::isInState() &&
                           MainUIModel::getInstance().isIconOn(ActIconConstant::SERVER_OPEN_ACTIVITY) &&
                           !OpenServerActModel::getInstance().getIsHasBuyGift(wingGiftOffer);
  // The exchange marks the offer as made and yields the old flag. It runs only if the gift is for
  // sale, so an offer that isn't available yet is not used up.
  if (giftForSale && !std::exchange(giftOffered_, true)) {
    showGiftPrompt();
    return true;
  }
  if (hasContestIcon() && !std::exchange(contestOffered_, true)) {
    openContest();
    return true;
  }
  return false;
}

void GuangYiView::openContest() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OPEN_COMPETITIVE_VIEW,
                            {.type = ActConstant::TYPE_OPEN_SERVER_SHOP});
}

// Draws one of three states. An activated talent has a coloured icon and a level badge. One not
// activated is grey, with a caption below if the wing is too low: type_level 3 and wing level 2
// give "3阶可激活". The caption goes once the wing is high enough. The caller must have checked that
// row 0 exists.
void GuangYiView::addTalent(int skillId, Vec2 place) {
  const TalentSkillRow& activation = *TalentSkillModel::getConfigBySkillId(skillId)[0];
  const int level = TalentSkillModel::getInstance().getSkillLevel(hero(), skillId);
  const auto button = ui::addChild(talentRow_, ui::newCustomButton({"#guangyi/6.png"}), at(place));
  ui::addChildEx(button, ui::newSpr(WingTalentPanel::iconOf(activation)), {0.5f, 0.5f})
      ->setGreyed(level == 0);
  if (level > 0) {
    const auto badge = ui::addChildEx(button, ui::newSpr("#common/lvbg.png"), {0.8f, 0.12f});
    ui::addChildEx(badge, ui::newLabel(level, {.size = 16}), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
  } else if (GuangYiModel::getInstance().getLevelAndStar(hero()).level < activation.type_level) {
    ui::addChild(talentRow_,
                 ui::newLabel(fmt::format("{}阶可激活", activation.type_level),
                              {.size = 16, .color = ui::color::grey, .stroke = true}),
                 at(place.x, place.y - 52).anchor(0.5f, 0.5f));
  }
  // hero() is asked at the click, so the panel opens for the character shown then.
  button->onClick([this, skillId] {
    ui::closeWith(*this, PanelManager::pushView(make<WingTalentPanel>(hero(), skillId)));
  });
  // The next button's place depends on this entry being added.
  talents_.emplace_back(skillId, button);
}

void GuangYiView::showTalentRedPoints() {
  const int wingLevel = GuangYiModel::getInstance().getLevelAndStar(hero()).level;
  for (const auto& [skillId, button] : talents_)
    button->redPoint().show(TalentSkillModel::getInstance().isSkillCanUp(hero(), skillId, wingLevel));
}

void GuangYiView::showGiftPrompt() {
  auto content = ui::newNode({320, 160});
  ui::addChild(*content, newGoodsItem(wingGiftItem, 0, {.bgImgPath = "#common/goodsBj2.png"}),
               at(160, 116).anchor(0.5f, 0.5f));
  ui::addChild(*content, ui::newLabel("超值神羽礼包(光翼升3阶)", {.color = ui::color::purple}),
               at(160, 50).anchor(0.5f, 0.5f));
  ui::addChild(*content, ui::newLabel("绝无仅有,万不可错过", {.size = 18, .color = ui::color::grey}),
               at(160, 20).anchor(0.5f, 0.5f));
  // The prompt takes over its content and button, so both are finished before it is moved into
  // createAlertView.
  ui::AlertSpec prompt{.content = std::move(content), .size = {380, 320}, .closesOutside = false};
  prompt.customButtons.push_back(ui::newYellowButton("果断购买"));
  prompt.customButtons.back()->onClick([this] {
    // Closes this wing window, not just the prompt, and then asks for the window that sells the
    // gift.
    onCloseClickedHandler();
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OPEN_SERVER_ACT_VIEW,
                              {.index = wingGiftOffer, .type = GameConstants::openServerType::GIFT});
  });
  ui::createAlertView(*this, std::move(prompt));
}
