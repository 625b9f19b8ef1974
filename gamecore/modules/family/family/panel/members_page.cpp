// The members, and the menu of what can be done with one.
#include "gamecore/common/formats.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/family/family/panel/family_pages.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/setting_buttons.h"

namespace {

// Shows a filtered copy of the model's members. Table rows and selections count from 1 and point
// into that copy, so it must stay in step with the table's row count. Picking a row opens a menu
// whose choices depend on the viewer's title and on the relation to the member.
class FamilyMemberView : public FamilyUi::Page {
 public:
  FamilyMemberView() : Page("FamilyMemberView") {
    table_ = form_.add(
        "table", ui::newColumnTable({.size = {880, 472},
                                     .columns = {{"玩家名称", 110},
                                                 {"等级", 270},
                                                 {"职业", 385},
                                                 {"离线时间", 525},
                                                 {"职务", 670},
                                                 {"帮贡", 810}},
                                     .fill = [this](auto& row, int index) { fill(row, members_[index - 1]); },
                                     .rowHeight = 56,
                                     .fontSize = 20,
                                     .selectable = true,
                                     .skin = ui::ColumnTable::faint}));
    // The handler looks the member up at the moment of the selection, so it finds the one that the
    // latest refresh put in that row.
    table_->list().setSelectItemHandler([this](int index) { showMemberMenu(members_[index - 1]); });
    const auto filter = [this](int state) {
      onlyOnline_ = state != 0;
      refresh();
    };
    form_.add("onlineCheck",
              make<SettingCheckBtn>("仅显示在线会员",
                                    SettingCheckBtn::Options{.callback = filter, .color = ui::color::green}));
    form_.button("chatBtn", ui::newBlueButton("帮会聊天"), [] { openChat(CHAT_CHANNEL::FAMILY, {}); });
    refresh();
    // The own record matters as well as the list. Both signals lead to a full rebuild, which
    // applies the online filter again.
    for (Signal<>* change : {&model_.family_member_list, &model_.ownRecordChanged})
      keep(change->listen([this] { refresh(); }));
  }

 private:
  using Member = p_family_member_info;
  // One button of a menu. The work runs after the menu has been removed, so it must not rely on
  // the menu still being there. A choice that isn't enabled is still shown, but grey.
  struct Choice {
    Text label;
    std::function<void()> work;
    bool enabled = true;
  };

  // Replaces the copy before the count is set, because fill() reads members_ by row. The highlight
  // is dropped first, since the same row may hold another member after filtering or a change in
  // the list.
  void refresh() {
    members_ = model_.getFamilyInfo().members;
    if (onlyOnline_) std::erase_if(members_, [](const Member& member) { return !member.online; });
    table_->list().removeCurHighlight();
    table_->setCount(members_.size());
  }

  // Puts the cells in the order of the columns declared in the constructor, so a new column needs
  // a change in both places. An offline member is grey throughout, the title included, which
  // otherwise has its own colour.
  static void fill(ui::ColumnTable::Row& row, const Member& member) {
    const Color color = member.online ? ui::color::def : ui::color::grey4;
    const auto title = FamilyModel::getNameAndColorByTitle(member.title);
    row.text(member.role_name, color);
    row.text(member.role_level, color);
    row.text(GameConstants::categoryName(member.category), color);
    row.text(member.online ? "在线" : GameUtil::getOnlineTime(member.last_login_time), color);
    const auto titleLabel = row.put(ui::newLabel(title.name, {.color = member.online ? title.color : color}));
    // The voice mark needs both the member's permission and a build configuration with voice. It
    // is a child of the title label, so it follows that label's width.
    if (member.is_realtime_talk && VoiceSDKConfig.has_voice)
      ui::addChildEx(titleLabel, ui::newSpr("#family/voice.png"), {1, 0.5f}, {16, 0});
    row.text(member.family_contribution, color);
  }

  static void openChat(int channel, const ChatOpening& with) {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CHAT_VIEW, {.index = channel, .data = with});
    FamilyController::closeFamilyPanel();
  }

  // The reference points into members_, which a refresh replaces while the menu may still be open.
  // The callbacks therefore capture the id or a copy of the member, never the reference itself.
  void showMemberMenu(const Member& member) {
    using namespace EventType;
    using Dispatcher::dispatchEvent;
    const double id = member.role_id;
    // The player's own row gets no menu.
    if (id == myRole.role_id) return;
    const SocialModel& social = SocialModel::getInstance();
    std::vector<Choice> choices = {{"查看信息", [id] { dispatchEvent(REQUEST_LOOKUP_PLAYER, id); }}};
    if (social.checkFriend(id))
      choices.push_back({"删除好友", [id] {
                           dispatchEvent(REQUEST_DELETE_FRIEND, {FriendList::FRIEND, id});
                         }});
    else
      choices.push_back({"添加好友", [id] {
                           dispatchEvent(REQUEST_ADD_FRIEND, {FriendList::FRIEND, {id}});
                         }});
    if (!social.isInMyteam(id))
      choices.push_back({"邀请入队", [id] { dispatchEvent(REQUEST_TEAM_INVITE, id); }});
    // The three title checks differ: leader or deputy for expelling, manager for changing titles,
    // leader alone for voice permission. They decide whether a choice is listed at all, when the
    // menu is built.
    if (model_.isLeaderOrDeputy()) choices.push_back({"踢出帮会", [this, member] { kick(member); }});
    choices.push_back({"私聊", [member] {
                         openChat(CHAT_CHANNEL::PRIVATE, {member.role_name, member.role_id});
                       }});
    if (model_.isManager()) choices.push_back({"调整职位", [this, member] { showTitleMenu(member); }});
    if (model_.getMyTitle() == FamilyTitle::leader && VoiceSDKConfig.has_voice) {
      // Captured along with the id, so the request does what the label said even if the member's
      // record changes while the menu is open.
      const bool has = member.is_realtime_talk;
      choices.push_back({has ? "取消语音权限" : "开启语音权限",
                         [id, has] { FamilyController::m_family_set_realtime_talk_tos(id, !has); }});
    }
    showMenu(member.role_name, choices);
  }

  // A contribution of 9999 or less is expelled at once. From 10000 on the player is asked first,
  // because the contribution is lost with the expulsion. The request holds only the id, as the
  // answer may come after the list has changed.
  void kick(const Member& member) {
    constexpr int worthAsking = 10000;
    const auto fire = [id = member.role_id] { FamilyController::requestFamilyFireHandler(id); };
    if (member.family_contribution < worthAsking) return fire();
    ui::confirm(*this,
                "该成员剩余帮贡" + FamilyUi::green(member.family_contribution) + ",踢出帮会后将会" +
                    FamilyUi::green("清零") + "<br/>您确定要踢出该成员吗？"_markup,
                fire);
  }

  // Walks the title numbers from leader to member, so it relies on them being consecutive with
  // leader the lowest. Titles that mayAppoint() refuses stay in the menu as grey buttons.
  void showTitleMenu(const Member& member) {
    std::vector<Choice> choices;
    for (int title = FamilyTitle::leader; title <= FamilyTitle::member; ++title)
      choices.push_back({FamilyModel::getNameAndColorByTitle(title).name,
                         [this, id = member.role_id, title] { appoint(id, title); },
                         model_.mayAppoint(member.title, title)});
    showMenu("调整职位", choices);
  }

  // Leadership is handed over, not merely assigned: it costs the player their own post, so it has
  // a separate request and a confirmation. Other titles are sent straight away.
  void appoint(double roleId, int title) {
    if (title != FamilyTitle::leader) return FamilyController::requestFamilySetTitleHandler(roleId, title);
    ui::confirm(*this,
                "移交" + FamilyUi::green("会长") + "你将失去" + FamilyUi::green("会长职权!") +
                    "<br/>是否移交会长？"_markup,
                [roleId] { FamilyController::requestFamilySetOwnerHandler(roleId); });
  }

  /// Buttons in two columns under a heading.
  void showMenu(const Text& heading, const std::vector<Choice>& choices) {
    constexpr float rowHeight = 58, width = 340;
    // The height follows from the number of rows. Three rows give 16 + 3 * 58 = 190 for top and a
    // block 250 high, the extra 60 being room for the heading and the line under it.
    const float top =
        16 + rowHeight * static_cast<float>(GameUtil::getCountRow(static_cast<int>(choices.size()), 2));
    const Ref<> menu = ui::createBlockView(*this, {width, top + 60});
    ui::addChild(menu, ui::newLabel(heading, {.size = 22, .color = ui::color::orange}),
                 at(width / 2, top + 32));
    ui::addChild(menu, ui::new9Spr("#common/splitline.png", {width - 40, 4}), at(width / 2, top + 6));
    int place = 0;
    for (const Choice& choice : choices) {
      // Even places go left and odd ones right, and the integer division gives the row. With top
      // at 190, place 3 is in the second row of the right column, at 246 and 190 - 58 * 1.5 = 103.
      const Vec2 position = {place % 2 == 0 ? 94.0f : 246.0f,
                             top - rowHeight * (static_cast<float>(place / 2) + 0.5f)};
      const auto button = ui::addChild(menu, ui::newBlueButton(choice.label, {.size = 19}), at(position));
      button->setGrey(!choice.enabled);
      button->onClick([menu, work = choice.work] {
        // Removing the menu can destroy the button and this handler with its captures, so the work
        // is first copied to a local. It runs after the removal, which lets a choice open a second
        // menu, as the one for titles does.
        const auto chosen = work;
        ui::removeSelf(menu);
        chosen();
      });
      ++place;
    }
  }

  // The rows as shown, after the online filter. Row n of the table is element n - 1.
  std::vector<Member> members_;
  bool onlyOnline_ = false;
  Ref<ui::ColumnTable> table_;
};

}  // namespace

Own<Node> FamilyPages::newMembers() { return make<FamilyMemberView>(); }
