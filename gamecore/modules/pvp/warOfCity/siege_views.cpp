// The city siege: the envoy and the guards, the families that signed up, the office holders and the edict.
#include <array>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/title_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_events.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_model.h"
#include "gamecore/proto/attack_castle.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/records/map.h"

namespace {

// Drives the player's side of the city siege: signing up, listing the families, showing the office
// holders and announcing the winner. Signing up and claiming rewards pass through this one sender,
// and the replies are handled by the controller rather than by the windows. The family list and
// the office window first listen for a dispatched event, then send their query, and redraw when
// the event comes. The edict asks the server for nothing and draws the result it was opened with.
void operateSiege(WarOfCityModel::SiegeOperation operation) {
  ProtoManager::send(m_siege_operate_tos{operation});
}

// One window with three faces, chosen by the type it is opened with: two guards who offer a way
// into a map, and the envoy who takes sign-ups.
class SignUpView : public ui::BasePanel {
 public:
  // The values run 1, 2, 3 and are compared with the plain number in how.type, so their order
  // matters to whoever opens the window.
  enum Style { GONG_CHENG_ZHAN_SHI_ZHE = 1, HUANG_GONG_SOU_WEI, JJC_SOU_WEI };

  explicit SignUpView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::small, .size = {466, 310}}) {
    form_.box("background", {426, 156}, "#common/middleBj.png");
    // Just the two guards are tested for; type 1 and any unlisted number end at the envoy in the
    // last branch.
    if (how.type == HUANG_GONG_SOU_WEI) {
      greet("#signUpView/hgsw.png", "誓死守卫皇宫的。");
      offerMap("进入皇宫", 10532);
    } else if (how.type == JJC_SOU_WEI) {
      greet("#signUpView/jjc.png", "竞技场可以随意切磋哦");
      offerMap("进入", 66002);
    } else {
      greet("#signUpView/gczsz.png", "想要申请攻城，请找我。");
      form_.button("signUpBtn", ui::newBlueButton("报名攻城"), [] { operateSiege(WarOfCityModel::signUp); });
      form_.button("listBtn",
                   ui::newCustomButton({"#common/normalBtn3.png", "#common/normalBtn2.png"}, "查看报名帮会"),
                   [] { Pvp::open(EventType::OPEN_CLOSE_BAO_MING_LIE_BIAO_VIEW); });
    }
    // Closes the window on arrival in the fortress city, whichever face it shows. Arriving on
    // another map leaves it open unless the enter button has closed it.
    listen(EventType::CHANGED_MAP, [this] {
      if (GameGlobal.map.mapId == MapId::fortressCity) onCloseClickedHandler();
    });
  }

 private:
  void greet(std::string_view title, const Text& words) {
    setTitleLabel(title);
    form_.label("greeting", words);
  }

  // Starts the map change and then closes the window. mapId is captured by value, since the click
  // comes after this method has returned.
  void offerMap(const Text& caption, int mapId) {
    form_.button("enterBtn", ui::newBlueButton(caption), [this, mapId] {
      Pvp::changeToMap(mapId);
      onCloseClickedHandler();
    });
  }

  ui::Form form_{*this, "SignUpView"};
};

/// The families that have signed up.
class BaoMingLieBiaoView : public ui::BasePanel {
 public:
  BaoMingLieBiaoView()
      : BasePanel(
            {.style = ui::PanelStyle::small, .size = {466, 310}, .titleImg = "#baoMingLieBiao/bmlb.png"}) {
    form_.box("background", {426, 220}, "#common/middleBj.png");
    form_.box("divider", {400, 2}, "#common/line.png");
    // Registered before the query is sent, so that the reply finds a listener. The controller
    // turns the server's message into this event.
    listen(EventType::M_SIEGE_QUERY_TOC,
           [this](const m_siege_query_toc& reply) { updateView(reply.families); });
    ProtoManager::send(m_siege_query_tos{});
  }

 private:
  // Can run again for a further reply: renewing list_ takes away the old description and table
  // first.
  void updateView(const std::vector<p_battle_joiner>& families) {
    const ui::Form form = form_.renew(list_);
    form.label("description", families.empty() ? "当前没有帮会报名" : "攻城战已报名帮会： ");
    // Keeps its own copy of the families, because the reply is just a reference for the length of
    // the event while the table draws rows later. Rows count from 1, so row 1 shows element 0.
    const auto fill = [families](Node& cell, int index) {
      ui::addChildEx(cell, ui::newLabel(families[index - 1].family_name, {.color = ui::color::red}),
                     {0.5f, 0.5f});
    };
    // At 150 high with rows of 30, five families are visible at a time. With no families the table
    // has no rows and the description alone says so.
    form.add("list", ui::newSimpleTableview(
                         {.count = families.size(), .view = {410, 150}, .cell = {410, 30}, .fill = fill}));
  }

  ui::Form form_{*this, "BaoMingLieBiaoView"};
  Ref<> list_;
};

/// The castellan's family and the five who hold its offices.
class DominateTheWorldView : public ui::BaseLayer {
 public:
  explicit DominateTheWorldView(const OpenClose& how) : BaseLayer(ui::Touches::swallowed, {920, 520}) {
    // Closing by a touch outside applies when the view stands alone; inside a parent it is left to
    // that parent.
    if (!how.parent) ui::closeOnTouchOutside(*this);
    form_.box("background", {920, 520}, "#cbtx/gczbg.png");
    form_.picture("familyTitle", "#cbtx/hzhh.png");
    form_.picture("familyBg", "#cbtx/titlebg.png");
    // Shows "无" until the reply on the offices names a family.
    family_ = form_.label("familyBg", "无", {.color = ui::color::green, .stroke = true});
    form_.picture("hoursBg", "#cbtx/titlebg2.png");
    form_.picture("hoursCaption", "#cbtx/gczbmsj.png");
    form_.line("hours", "每日00:00-16:00", {.size = 18, .color = ui::color::green});
    form_.button("helpBtn", ui::newWenHaoButton(), [] { ui::showRuleDesc(1); });
    form_.button("signUpBtn", ui::newBlueButton("申请攻城"), [] { operateSiege(WarOfCityModel::signUp); });
    form_.button("rewardBtn", ui::newBlueButton("领取奖励"),
                 [] { operateSiege(WarOfCityModel::claimReward); });
    // The choice is kept in the model, so it outlasts this window and sets the box when it opens
    // again. The flag is written before showSlots, which reads it.
    form_
        .add("hideWings",
             ui::newCheckBoxButton("隐藏翅膀", {.selected = WarOfCityModel::getInstance().hideSwingFlag}),
             anchored(0, 0.5f))
        ->onClick([this](bool hidden) {
          WarOfCityModel::getInstance().hideSwingFlag = hidden;
          showSlots();
        });
    // Draws the placeholders straight away, so the stage is not empty while the query is under
    // way.
    showSlots();

    listen(EventType::M_SIEGE_OFFICE_ROLES_TOC,
           [this](const m_siege_office_roles_toc& offices) { fillOffices(offices); });
    ProtoManager::send(m_siege_office_roles_tos{});
    // This reply is not awaited here: the controller stores it in the model.
    ProtoManager::send(m_siege_info_tos{});
  }

 private:
  // A place on the stage: the office it stands for, the title whose effect it shows, and who or
  // what is drawn there.
  struct Slot {
    int office, titleId;
    p_siege_office_role holder;  // without a name: the placeholder
  };

  // Makes a slot with a look but no name. The empty rolename is what showSlots takes as the sign
  // of a vacancy.
  static Slot vacant(int office, int titleId, std::uint8_t category, std::uint8_t sex, int weapon,
                     int clothes) {
    return {
        office, titleId, {.category = category, .sex = sex, .skin = {.weapon = weapon, .clothes = clothes}}};
  }

  /// A slot for which nobody is named keeps what it shows.
  void fillOffices(const m_siege_office_roles_toc& offices) {
    family_->setString(offices.family_name.empty() ? "无" : offices.family_name);
    family_->setColor(offices.family_name.empty() ? ui::color::green : Color{255, 247, 153});
    // Marks the slots used by this reply. It is local, so a later reply can name new holders for
    // the same slots.
    std::array<bool, 5> filled{};
    for (const p_siege_office_role& holder : offices.list) {
      for (std::size_t i = 0; i < slots_.size(); ++i) {
        // Three slots share office 3, so holders are given out in order. The first holder with
        // title 3 takes index 2; for the second, exchange reports index 2 as taken and the search
        // goes on to index 3. A fourth finds no free slot and is dropped. The office is compared
        // first, so a slot of another office is not marked.
        if (slots_[i].office != holder.title || std::exchange(filled[i], true)) continue;
        slots_[i].holder = holder;
        break;
      }
    }
    showSlots();
  }

  // Redraws all five places from slots_, both after a reply and when the wings are switched.
  // Places are named "slot1" to "slot5" in the layout, in the order of the array.
  void showSlots() {
    const ui::Form form = form_.renew(figures_);
    int number = 0;
    for (const auto& [office, titleId, holder] : slots_) {
      const auto place = form.add(fmt::format("slot{}", ++number), ui::newNode());
      // Works on a copy, so the wing stays in slots_ and comes back when the box is cleared.
      p_skin skin = holder.skin;
      if (WarOfCityModel::getInstance().hideSwingFlag) skin.fashion_wing = 0;
      ui::addChild(place, Pvp::newFigure(holder.category, holder.sex, skin, 0.66f));
      const bool held = !holder.rolename.empty();
      // The title effect needs a holder and a row in the title table; a placeholder figure stands
      // without it.
      if (const TitleVoRow* title = gameconfig::titleVO[titleId]; title && held)
        AnimationManager::showEffect(title->url, title->url, *place, {0, 232});
      ui::addChild(place, Pvp::newPlate(held ? holder.rolename : "虚位以待", 24, {0, 255, 0}), at(0, 180));
    }
  }

  ui::Form form_{*this, "DominateTheWorldView"};
  // Offices 1 and 2 have one place each, office 3 has three with the same title. The size has to
  // stay equal to that of the filled array in fillOffices.
  std::array<Slot, 5> slots_ = {
      vacant(1, 1019, 3, 2, 1013015, 1023014), vacant(2, 1020, 3, 2, 1013014, 1023013),
      vacant(3, 1021, 2, 2, 1012014, 1022014), vacant(3, 1021, 1, 1, 1011015, 1021014),
      vacant(3, 1021, 2, 2, 1012015, 1022013)};
  Ref<Label> family_;
  Ref<> figures_;
};

/// The edict that names the winner of a siege.
class ZhaoShuView : public ui::BaseLayer {
 public:
  explicit ZhaoShuView(const OpenClose& how) : BaseLayer(ui::Touches::swallowed, {464, 426}) {
    // Opened without a result, the edict shows two sample names. The result is copied, so it does
    // not depend on the opener's data.
    const auto* given = how.get<m_siege_result_toc>();
    const m_siege_result_toc result = given ? *given : m_siege_result_toc{"公会名字", "国王名字"};
    const ui::Form form(*this, "ZhaoShuView");
    ui::addDimming(*this);
    form.picture("scroll", "#zhaoShu/zhaoshu.png");
    form.label("title", "诏 书", {.size = 30, .color = ui::color::yellow, .stroke = true});
    // One paragraph of four coloured pieces: the family, its praise, the king, his enthronement.
    // Two full-width spaces indent the first line.
    form.paragraph("text",
                   HtmlUtil::font("　　" + result.king_family_name, "#ebebeb", 20) +
                       HtmlUtil::font("帮会众志成城，在本次皇城争霸战中横扫群雄，", "#57d0f8", 22) +
                       HtmlUtil::font(result.king_name, "#23e342", 20) +
                       HtmlUtil::font("在万众瞩目下，荣登城主宝座。", "#57d0f8", 20),
                   {.width = 260, .lineGap = 10});
    form.button("thanksBtn", ui::newRed2Button("谢主隆恩"),
                [] { Pvp::close(EventType::OPEN_CLOSE_ZHAO_SHU_VIEW); });
  }

  // Claims touches for the edict, which leaves the button as the way to close it.
  bool onTouchBegan(const Touch&) override { return true; }
};

struct SiegeWindows : Feature {
  void init() override {
    using namespace EventType;
    window<SignUpView>(OPEN_CLOSE_SIGN_UP_VIEW, {.sheets = {"allPlist/signUpView.plist"}});
    // This window and the showcase below are marked dormant. The events they wait for are
    // forwarded by the controller just when Dormant::awake holds.
    window<BaoMingLieBiaoView>(OPEN_CLOSE_BAO_MING_LIE_BIAO_VIEW,
                               {.sheets = {"allPlist/baoMingLieBiao.plist"}, .dormant = true});
    window<DominateTheWorldView>(OPEN_CLOSE_SIEGE_SHOWCASE_PAGE, {.dormant = true});
    window<ZhaoShuView>(OPEN_CLOSE_ZHAO_SHU_VIEW, {.sheets = {"allPlist/zhaoShu.plist"}});
  }
};
const FeatureOf<SiegeWindows> siegeWindows{"warOfCity"};

}  // namespace
