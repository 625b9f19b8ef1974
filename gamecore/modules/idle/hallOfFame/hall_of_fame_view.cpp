// The ladder as floors of two bosses each, and beside it the chosen mission. Dormant.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/animations.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/figures.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_events.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_model.h"
#include "gamecore/modules/services/systemGuide/system_guide_module.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/ui/ui.h"

namespace {

class HallOfFameView : public ui::BasePanel {
 public:
  HallOfFameView() : BasePanel({.title = "名人堂"}) {
    put(ui::new9Spr("#common/panel0_2.png", {540, 560}), "floorsBg");
    put(ui::new9Spr("#common/panel0_2.png", {570, 560}), "missionBg");
    put(ui::newSpr(picture("gkdl")), "dropsTitle");
    put(ui::newBlueButton({}, {.nameImage = picture("wanzuxiemai")}), "bloodBtn")->onClick([] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BLOOD_SYSTEM_VIEW);
    });
    // Holds the widgets of the chosen mission, so that showMission() can clear them together and
    // leave the frame alone.
    mission_ = addChild(ui::newNode());
    listen(EventType::RECV_HALL_FAME_FB_INFO_TOC,
           [this](const m_halloffame_fb_info_toc& reply) { takeInfo(reply); });
    // Names no mission, so the reply decides which one is shown first; later requests carry the id
    // of the boss clicked.
    ProtoManager::send(m_halloffame_fb_info_tos{});
  }

 private:
  static std::string picture(std::string_view name) { return fmt::format("#hallOfFame/{}.png", name); }
  template <class Widget>
  Ref<Widget> put(Own<Widget> widget, std::string_view key, float anchorX = 0.5f, Node* parent = nullptr) {
    return form_.in(parent ? *parent : *this).add(key, std::move(widget), anchored(anchorX, 0.5f));
  }

  void takeInfo(const m_halloffame_fb_info_toc& reply) {
    // A mission that the table lacks is dropped before current_ changes, so the window keeps its
    // last state. current_ must be set before the drawing, since fillFloor() and showMission()
    // read it.
    const HallOfFameVoRow* row = gameconfig::hallOfFameVO[reply.mission_id];
    if (!row) return;
    current_ = reply;
    // The floors are built on the first valid reply; afterwards they are just refilled, which
    // moves the mark to the chosen boss.
    floors_ ? floors_->flushView() : addFloors(*row);
    showMission(*row);
  }

  /// The first mission that the server names is the highest that the player may challenge.
  void addFloors(const HallOfFameVoRow& highest) {
    const int place = highest.arrayOrder;
    highestId_ = highest.id;
    // Two missions to a floor, with the next floor shown once the current one is full. Of 40
    // missions, place 5 gives 7 / 2 = 3 floors and place 6 gives 8 / 2 = 4. Near the end 1 is
    // added in place of 2, so place 40 gives 20 floors and not an empty one more.
    count_ = (place + (place + 1 >= std::ssize(gameconfig::hallOfFameVO) ? 1 : 2)) / 2;
    floors_ =
        put(ui::newSimpleTableview({.count = count_,
                                    .view = {520, 540},
                                    .cell = {520, count_ == 1 ? 540.0f : 360.0f},
                                    .fill = [this](Node& floor, int index) { fillFloor(floor, index); }}),
            "floorsBg");
    // Brings the highest mission into view. With place 6 and 4 floors this is 4 - 2 = 2, the floor
    // that holds places 5 and 6.
    floors_->scrollToIndex(count_ - (place - 1) / 2);
  }

  void fillFloor(Node& floor, int index) const {
    ui::addBackground(floor, picture("bg"));
    for (const auto& [position, feet] : {std::pair{1, Vec2{130, 40}}, {2, Vec2{390, 190}}}) {
      // Floors count from 1 and begin with the highest missions: of 4 floors, the first takes
      // places 7 and 8 and the last 1 and 2.
      const HallOfFameVoRow* mission = gameconfig::hallOfFameVO2[2 * (count_ - index) + position];
      ui::addChild(floor, ui::newSpr(picture("xt")), at(feet));
      ui::addChild(floor, ui::newSpr(picture("dt")), at(feet));
      if (!mission) continue;
      if (mission->id == current_.mission_id)
        AnimationManager::showEffect("targetred", "targetred", floor, feet);
      const auto boss = ui::createMonsterAnimation(mission->mid[myRole.category], floor, feet);
      boss->setGray(mission->id > highestId_);
      boss->setScale(0.85f);
      // An empty button over the figure takes the click. It also serves greyed bosses, since it
      // asks for details and enters nothing; the boss already chosen is not asked for again.
      ui::addChild(floor, ui::newCustomButton({}, {}, {.box = {200, 170}}), at(feet + Vec2{0, 60}))
          ->onClick([this, mission] {
            if (mission->id != current_.mission_id) ProtoManager::send(m_halloffame_fb_info_tos{mission->id});
          });
    }
  }

  void showMission(const HallOfFameVoRow& row) {
    const auto line = [this](const char* caption, const Markup& value, bool good, std::string_view key) {
      put(ui::newHtmlLabel(caption + HtmlUtil::font(value, good ? ui::color::green : ui::color::red, 20),
                           {.color = ui::color::white}),
          key, 0, mission_.get());
    };
    const auto show = [this](auto widget, std::string_view key) {
      return put(std::move(widget), key, 0.5f, mission_.get());
    };
    // A role id of 0 means that nobody has beaten the mission; the record and time lines then show
    // substitutes in red, and there is no name to click.
    const bool cleared = current_.fame_role_id != 0;
    mission_->removeAllChildren();
    show(ui::newLabel(HallOfFameModel::bossName(row.id), {.size = 26, .color = ui::color::orange4}),
         "bossName");
    show(newRewardRow({goodsFrom(row.reward[1], 1, true)}), "rewards");
    if (current_.status == 1 || current_.status == 2) show(ui::newSpr(picture("ytg")), "passed");
    line("推荐攻击:", row.force[myRole.category], true, "attack");
    line("挑战等级限制:", fmt::format("{}级", row.level), myRole.level >= row.level, "level");
    line("本服通关记录:", cleared ? "" : "暂无通关玩家", cleared, "record");
    line("最快通关时间:", cleared ? fmt::format("{}秒", current_.fame_use_time) : "暂无", cleared, "time");
    if (cleared)
      put(make<ui::LblBtnLineView>(current_.fame_role_name, [this] { showMenu(); }), "holder", 0,
          mission_.get());

    const auto enter = show(
        ui::newRed2Button({}, {.nameImage = picture(current_.has_challenge ? "jrtz" : "jrytz")}), "enterBtn");
    enter->setGrey(!current_.has_challenge);
    enter->onClick([id = row.id] { ProtoManager::send(m_halloffame_fb_enter_tos{id}); });
    // isNotice() is 0 below level 80, so the hint needs that level, tries left and a mission open
    // to challenge.
    if (HallOfFameModel::getInstance().isNotice() > 0 && current_.has_challenge)
      SystemGuideModule::addGuideOnViewChild(*enter, {.text = "点击挑战", .dir = 6});
  }

  void showMenu() {
    // Id and name are copied, because another reply may replace current_ while the menu is open.
    // Choices count from 1 in the order of the names below.
    const auto chosen = [id = current_.fame_role_id, name = current_.fame_role_name](int choice) {
      using namespace EventType;
      if (choice == 1)
        Dispatcher::dispatchEvent(OPEN_CLOSE_CHAT_VIEW,
                                  {.index = CHAT_CHANNEL::PRIVATE, .data = ChatOpening{name, id}});
      if (choice == 2) Dispatcher::dispatchEvent(REQUEST_LOOKUP_PLAYER, id);
      if (choice == 3) Dispatcher::dispatchEvent(REQUEST_ADD_FRIEND, {FriendList::FRIEND, {id}});
      if (choice == 4) Dispatcher::dispatchEvent(OPEN_CLOSE_MAIL_VIEW);
    };
    form_.add("holder",
              make<ui::DropDownMenu>(
                  ui::MenuOptions{.names = {"私聊", "查看", "加为好友", "发送邮件"}, .listener = chosen}),
              anchored(0, 1).z(99));
  }

  ui::Form form_{*this, "HallOfFameView"};
  m_halloffame_fb_info_toc current_;
  // Set once with the first valid reply; choosing another mission changes neither.
  int highestId_ = 0, count_ = 0;
  Ref<ui::TableView> floors_;
  Ref<> mission_;
};

struct LadderWindowFeature : Feature {
  void init() override {
    window<HallOfFameView>(EventType::OPEN_CLOSE_HALL_OF_FAME_VIEW,
                           {.sheets = {"allPlist/hallOfFame.plist"}, .dormant = true});
  }
};
const FeatureOf<LadderWindowFeature> ladderWindow{"hallOfFame"};

}  // namespace
