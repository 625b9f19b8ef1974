/*
 * Puts the team window together from a column of tabs, a notice layer for the system's opening and
 * a choice of how to treat team offers. Each tab comes with a function that makes its page, and
 * the pages look after their own data. The window itself watches the size of the team, to lead the
 * player from the requests to the own team when it changes. The choice is read from the stored
 * settings once and written back through events.
 */
#include "gamecore/modules/social/social/team/team_view.h"

#include "gamecore/common/system_open.h"
#include "gamecore/modules/services/setting/setting_events.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/social/social/team/team_cards.h"
#include "gamecore/modules/social/social/team/team_tables.h"

TeamView::TeamView(const OpenClose& how) : BasePanel({.title = "组 队"}) {
  const auto playersFrom = [](InviteSource source) {
    return [source] { return make<NearByPlayerView>(source); };
  };
  // The order of the pages is what getSelectedIndex() and the TeamTab values refer to, so a page
  // moved here must be moved there too. Tabs count from 1; an index of 0 or less in the opening
  // parameters selects the first.
  const auto pages =
      form_.add("pages", ui::newTabPages({.pages = {{"我的队伍", [] { return make<MyTeamView>(); }},
                                                    {"附近队伍", [] { return make<NearByTeamView>(); }},
                                                    {"附近玩家", playersFrom(InviteSource::NearByPlayer)},
                                                    {"组队请求", [] { return make<TeamNotifyView>(); }},
                                                    {"我的好友", playersFrom(InviteSource::NearByFriend)},
                                                    {"我的帮会", playersFrom(InviteSource::NearByFamily)}},
                                          .selected = std::max(how.index, 1),
                                          .size = TeamPage::pageSize,
                                          .tabs = {.dir = ui::Dir::VER,
                                                   .button = {166, 60},
                                                   .size = 25,
                                                   .off = "#common/menuBtn1.png",
                                                   .on = "#common/menuBtn2.png",
                                                   .gap = 4},
                                          .tabsOffset = {-8, 0}}));
  addPreference();
  ui::createSystemOpenLayer(*this, "zudui", {.size = {1120, 560}, .place = {20, 20}});

  // After a lost line the list comes again as it was.
  const auto members = [] { return SocialModel::getInstance().getTeamMemberList().size(); };
  listen(EventType::UPDATE_TEAM_INFO, [pages, members, known = members()]() mutable {
    // The exchange stores the new size and hands back the old one: going from 0 to 3 is news, a
    // second update with 3 is not. It runs whichever tab is open, so a change seen elsewhere
    // causes no late jump from the requests.
    const bool isNews = members() != std::exchange(known, members());
    if (isNews && pages->getSelectedIndex() == TeamTab::requests) pages->select(TeamTab::mine);
  });
}

void TeamView::addPreference() {
  constexpr int manual = 0, automatic = 1, never = 2;
  const int stored = SettingModel::getInstance().getSetting(SettingConstants::AUTO_TEAM);
  // Translates the stored value into the position of its caption: 1 selects the third, 0 the
  // second, and 2 or any other value the first, which refuses teams.
  const auto choice = form_.left("preference", make<ui::ChoiceGroup>(ui::ChoiceGroup::Options{
                                                   .captions = {"拒绝组队", "手动组队", "自动组队"},
                                                   .selected = stored == automatic ? 3
                                                               : stored == manual  ? 2
                                                                                   : 1}));
  choice->onButtonSelectChanged([](int option) {
    // The reverse of the translation above, in the order of the captions: option 3 stores
    // values[2], which is 1. Both must change when a caption is moved.
    constexpr int values[] = {never, manual, automatic};
    Dispatcher::dispatchEvent(EventType::REQUEST_CHANGE_SETTING,
                              {SettingConstants::AUTO_TEAM, values[option - 1]});
    // Comes after the change, so that the new value is requested before the sync.
    Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);
  });
}
