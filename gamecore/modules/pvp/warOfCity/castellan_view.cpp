// The window at the castellan's statue: votes, the star that multiplies their experience, and the income.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/figures.h"
#include "gamecore/common/money.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_events.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_model.h"
#include "gamecore/proto/activity_worship.h"
#include "gamecore/scene/element_head_character_node.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/bound_gold_tip.h"

namespace {

// Lets the player vote for or against the castellan, raise the star that multiplies a vote, and
// lets the castellan collect income. The constructor builds the widgets, subscribes to three
// signals of WarOfCityModel, draws what the model already holds and then requests fresh data.
// Replies reach the model first, and its signals lead back to showVotes, showStars or
// showCastellan. The buttons check remaining votes and star in the model before sending, and
// change nothing on screen themselves.
class CastellanView : public ui::BasePanel {
 public:
  CastellanView() : BasePanel({.title = "膜拜城主"}) {
    form_.picture("background", "#warOfCity/bj.png");
    form_.box("votesBg", {572, 350});
    form_.box("starsBg", {572, 202});
    form_.picture("incomeBg", "#warOfCity/incomebj.png");
    form_.line("incomeCaption", "今日城主元宝收益", {.size = 18, .color = ui::color::white});
    // The amount of 100 is a starting value, as are the 100% and 0% of the bars and rates below;
    // showVotes overwrites them before the constructor ends.
    income_ =
        form_.add("income", ui::newMoneyLabel(Money::gold, 100, {.size = 18, .color = ui::color::yellow}));
    rewardBtn_ = form_.button("rewardBtn", ui::newBlueButton("领取奖励"),
                              [] { ProtoManager::send(m_activity_worship_siege_fetch_tos{}); });
    form_.button("helpBtn", ui::newWenHaoButton(), [] { ui::showRuleDesc(1); });

    supportBar_ = form_.centred("supportBar",
                                ui::newProgress("#warOfCity/progressbar2.png",
                                                {.percent = 100, .background = "#warOfCity/progressbj.png"}));
    opposeBar_ = form_.centred("opposeBar", ui::newProgress("#warOfCity/progressbar1.png",
                                                            {.background = "#warOfCity/progressbj.png"}));
    supportRate_ = form_.line("supportRate", "拥护率100%", {.size = 18, .color = ui::color::grey});
    opposeRate_ = form_.line("opposeRate", "反对率0%", {.size = 18, .color = ui::color::grey});
    // The number goes to the server as the kind of vote: 1 supports, 2 opposes.
    form_.button("supportBtn", ui::newCustomButton({"#warOfCity/support.png"}), [this] { vote(1); });
    form_.button("opposeBtn", ui::newCustomButton({"#warOfCity/against.png"}), [this] { vote(2); });

    starText_ = form_.centred("starText", ui::newHtmlLabel("", {.size = 18, .color = ui::color::white}));
    // Grey stars stand 36 units apart, so the third one (i = 2) is 72 to the right of the first.
    // The lit star is a child on top of its grey one, and hiding it uncovers the grey.
    for (int i = 0; i < WarOfCityModel::highestStar; ++i) {
      const auto grey = ui::addChild(*this, ui::newSpr("#common/star_grey.png"),
                                     at(form_["firstStar"] + Vec2{36.f * i, 0}));
      litStars_.push_back(ui::addChildEx(grey, ui::newSpr("#common/star.png"), {0.5f, 0.5f}));
      // Attached to the lit star, so the sparkle disappears together with it.
      AnimationManager::showEffect("xingxing", "xingxing", *litStars_.back(), {12, 12});
    }
    form_.button("starBtn", ui::newBlueButton("刷新星级"), [this] { refreshStar(); });
    form_.richLine("starCost",
                   Pvp::tinted(markup("消耗:  {} {}", HtmlUtil::image("#common/bgold.png"), starPrice),
                               ui::color::yellow));

    // The callbacks use the labels, bars and stars made above, so they are registered after these.
    // A star reply redraws the stars alone, while a vote reply redraws everything but the figure.
    keep(city().updateInfoData.listen([this] { showVotes(); }));
    keep(city().updateStarData.listen([this] { showStars(); }));
    keep(city().castellanChanged.listen([this] { showCastellan(city().getCastellanData().siege_info); }));
    // Drawing before the request fills the window from the model at once, without waiting for the
    // reply.
    showVotes();
    showCastellan(city().getCastellanData().siege_info);
    ProtoManager::send(m_activity_worship_get_tos{});
  }

 private:
  // Used for the printed cost and for the payment prompt alike, so the two cannot differ.
  static constexpr int starPrice = 20;
  static WarOfCityModel& city() { return WarOfCityModel::getInstance(); }

  // Copies rates and income from the model into the widgets and ends with the stars, as a vote can
  // change the star too.
  void showVotes() {
    const auto [support, oppose] = city().rates();
    const auto& record = city().getCastellanData();
    income_->setMoney(record.siege_money);
    // The button glows when the player is the castellan and there is income to collect. With 500
    // in the record but another role as king it stays plain. The else branch also takes the glow
    // away once the income is gone.
    const bool hasIncome = record.siege_info.king_id == myRole.role_id && record.siege_money > 0;
    hasIncome ? GameUtil::addLingQuEffToBtn(*rewardBtn_) : GameUtil::removeLingQuEffToBtn(*rewardBtn_);
    supportBar_->setPercentage(static_cast<float>(support));
    opposeBar_->setPercentage(static_cast<float>(oppose));
    supportRate_->setString(fmt::format("拥护率{}%", support));
    opposeRate_->setString(fmt::format("反对率{}%", oppose));
    showStars();
  }

  // The star count doubles as the number of votes cast at once: with star 3 the text offers 3
  // votes, and the lit stars are those with index 0, 1 and 2. At 0 they are all grey. litStars_
  // needs highestStar entries for this loop.
  void showStars() {
    const auto& record = city().getCastellanData();
    starText_->setString(fillMarkup("拥有%s,投%s可获得%s经验",
                                    Pvp::tinted(fmt::format("{}星", record.star), ui::color::yellow),
                                    Pvp::tinted(fmt::format("{}票", record.star), ui::color::green),
                                    Pvp::tinted(record.exp, ui::color::green)));
    for (int i = 0; i < WarOfCityModel::highestStar; ++i) litStars_[i]->setVisible(i < record.star);
  }

  // An empty king_name means the seat is vacant: a phantom and a waiting text take the place of
  // figure and head plate. Renewing castellan_ first removes the previous castellan.
  void showCastellan(const p_siege_info& king) {
    const ui::Form form = form_.renew(castellan_);
    if (king.king_name.empty()) {
      form.add("figure", ui::newSpr("#warOfCity/phantomImage.png"), anchored(0.5f, 0));
      form.label("plate", "虚位以待", {.size = 18, .color = ui::color::white, .stroke = true});
      return;
    }
    form.add("figure", Pvp::newFigure(king.king_category, king.king_sex, king.king_skin));
    // The general head plate expects role data, so the king's fields are repacked for it; the
    // health bar is left out.
    form.add("plate", make<ElementHeadCharacterNode>(HeadPlateOptions{.noHp = true}))
        ->updatePlayerHeadCharacter(FunctionUtil::changeRoleData(king.king_skin, king.king_id, king.king_name,
                                                                 king.title_id, king.king_family_id,
                                                                 king.king_family_name, king.king_sex));
  }

  // Needs at least one vote left. At the highest star the vote is sent at once; below it a prompt
  // first asks whether to vote at the present star, and its cancel button carries no action.
  void vote(std::uint8_t type) {
    if (city().getRemainCount() <= 0) return ui::showTip("无法投票，今日投票次数已满");
    // Captures type by value, because the prompt may call it long after vote() has returned.
    const auto send = [type] { ProtoManager::send(m_activity_worship_vote_tos{type}); };
    if (city().isMaxStar()) return send();
    ui::createAlertView(
        *this, {.desc = Pvp::tinted("仍有更高倍数可提升，是否直接领取<br/>当前奖励?"_markup, ui::color::grey),
                .btns = {{"取 消"}, {"确 定", send}},
                .dontShowAgain = "castellanView_votes",
                .size = {340, 226}});
  }

  // A better star serves the next vote, so without votes left, or at the highest star, paying is
  // refused before the price prompt opens.
  void refreshStar() {
    if (city().getRemainCount() <= 0) return ui::showTip("今日已无投票次数");
    if (city().isMaxStar()) return ui::showTip("无需刷新，当前已满星级");
    ui::createBoundGoldTip(*this, starPrice, [] { ProtoManager::send(m_activity_worship_star_tos{}); });
  }

  ui::Form form_{*this, "CastellanView"};
  Ref<MoneyLabel> income_;
  Ref<ui::Button> rewardBtn_;
  Ref<ui::ProgressBar> supportBar_, opposeBar_;
  Ref<Label> supportRate_, opposeRate_;
  Ref<ui::HtmlLabel> starText_;
  // Index 0 is the leftmost star; filled once by the constructor.
  std::vector<Ref<>> litStars_;
  Ref<> castellan_;
};

struct CastellanWindow : Feature {
  void init() override {
    // The constructor uses pictures from this sheet, so it has to be loaded before the view is
    // made.
    window<CastellanView>(EventType::OPEN_CLOSE_CASTELLAN_VIEW, {.sheets = {"allPlist/warOfCity.plist"}});
  }
};
const FeatureOf<CastellanWindow> castellanWindow{"warOfCity"};

}  // namespace
