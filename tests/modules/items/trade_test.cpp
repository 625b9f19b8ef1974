// Trade between two players.
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/items/deal/deal_events.h"
#include "gamecore/proto/exchange.h"
#include "tests/modules/items/items_test.h"
#include "tests/support/player.h"

namespace {

using namespace itemType;
using testing::IsEmpty;

struct Trade : ItemsTest {
  // The purse holds 5e9, more than the 2147483647 at which an offer is capped below, so the cap
  // and not the purse limits what is typed.
  Trade() : ItemsTest({.silver = 5e9, .silent = true}) {}

  void agreed(double partner) {
    say(m_exchange_agree_toc{.succ = true, .target_role_id = partner, .target_role_name = "慕容晴"});
  }
  // The request has to come first, since an agreement with a player who was never asked is
  // answered with a cancel, as the last test shows. From here on 77 is the partner.
  void begin() {
    raise(EventType::EXCHANGE_REQUEST_TOS, 77);
    agreed(77);
  }
  void invitedBy(double id, const char* name) {
    say(m_exchange_request_toc{.succ = true, .src_role_id = id, .src_role_name = name});
  }
  // The callback is copied before it is called because the tap takes its entry out of the push
  // list, which would otherwise destroy the function while it runs. at(0) throws if no icon is
  // waiting.
  static void tapIcon() { std::function(MainUIModel::getInstance().getPushList().at(0).callback)(); }
  static bool isOpen() { return sees(byKey("lockBtn")); }
};

// Invitations share one icon that speaks for the newest, so 6 replaces 5. A dialog that is swept
// away unanswered counts as a refusal.
TEST_F(Trade, TheLatestInvitationIsAnsweredHoweverItsDialogGoes) {
  invitedBy(5, "洛青衣");
  invitedBy(6, "石敢当");
  tapIcon();
  EXPECT_TRUE(sees("石敢当申请与你交易"));
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::trade));
  PanelManager::clearView();
  pass(0.1);
  EXPECT_EQ(sent<m_exchange_refuse_tos>().at(0).src_roleid, 6);

  invitedBy(7, "燕归南");
  tapIcon();
  // This invitation comes while the dialog of 7 is open. Opening its own dialog refuses 7, which
  // is the second entry in the list of refusals, and the confirmation then goes to 5.
  invitedBy(5, "洛青衣");
  tapIcon();
  press("确 定");
  EXPECT_EQ(sent<m_exchange_refuse_tos>().at(1).src_roleid, 7);
  EXPECT_EQ(sent<m_exchange_agree_tos>().at(0).src_roleid, 5);
  agreed(6);
  EXPECT_FALSE(isOpen()) << "that one was refused";
  // The bag is opened first to show that the trade window puts it away.
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  agreed(5);
  EXPECT_TRUE(isOpen());
  EXPECT_FALSE(bag().bagViewOpened);
}

TEST_F(Trade, AnOfferHoldsFourUnboundItems) {
  // The cell number doubles as the goods id: the staffs are 1 to 4, the gold bar is 5 and the
  // bound potion is 6, which the window must not offer.
  std::vector<p_goods> goods = {inBagCell(5, goldBar), inBagCell(6, potion)};
  goods[1].bind = true;
  for (int cell = 1; cell <= 4; ++cell) goods.push_back(inBagCell(cell, mageStaff));
  fillBag(goods);
  begin();
  EXPECT_FALSE(sees(cellOf(potion)));
  for (int cell = 1; cell <= 4; ++cell)
    say(m_exchange_put_toc{.return_self = true, .goods = inBagCell(cell, mageStaff)});
  press(cellOf(goldBar));
  press("放 入");
  EXPECT_TRUE(sees("一次最多只能交易4个物品"));

  press(cellOf(mageStaff), beside(byKey("silverInput")));
  press("取 出");
  EXPECT_EQ(sent<m_exchange_take_tos>().at(0).goods_id, 4);
  say(m_exchange_take_toc{.return_self = true, .goods_id = 4});
  press(cellOf(goldBar));
  press("放 入");
  // Exactly one request proves that the press refused at four items sent nothing; the one recorded
  // belongs to the press after staff 4 was taken back.
  ASSERT_EQ(sent<m_exchange_put_tos>().size(), 1u);
  EXPECT_EQ(sent<m_exchange_put_tos>()[0].goods_id, 5);
}

TEST_F(Trade, SilverIsAWholeNumberThatTheWireCarries) {
  begin();
  say(m_exchange_set_money_toc{.return_self = true, .silver = 70});
  // An empty amount means that no request may go out. The server has last confirmed 70, and it
  // answers none of these requests, so 70 stays unsent even right after 1200 was asked for. Blanks
  // are dropped, a negative sum becomes 0, and a sum too large for a signed 32-bit number is cut
  // to 2147483647.
  const std::pair<const char*, std::optional<int>> cases[] = {
      {"1 200", 1200}, {"70", {}},  {"-5", 0}, {"1.5", {}},
      {"1e3", {}},     {"<1>", {}}, {"", {}},  {"99999999999999999999999", 2147483647}};
  for (const auto& [typed, amount] : cases) {
    forgetSent();
    type(byKey("silverInput"), typed);
    const auto requests = sent<m_exchange_set_money_tos>();
    EXPECT_EQ(requests.empty() ? std::nullopt : std::optional(requests[0].silver), amount) << typed;
  }
  EXPECT_TRUE(sees("只能输入数字") && sees("已达到上限"));
}

// One touch both ends the typing and hits the lock button. 1 200 sends its sum and the lock;
// 99999999999 is cut down, so only the sum goes out and the player must press again.
TEST_F(Trade, TheTouchThatEndsTheTypingOfSilverLocks) {
  begin();
  for (const auto& [typed, locks] : {std::pair{"1 200", 1}, {"99999999999", 0}}) {
    forgetSent();
    press(byKey("silverInput"));
    player::types(typed);
    press("锁 定");
    EXPECT_EQ(sent<m_exchange_set_money_tos>().size(), 1u) << typed;
    EXPECT_EQ(sent<m_exchange_lock_tos>().size(), locks) << typed << ", which has been corrected";
  }
}

TEST_F(Trade, BothLockBeforeEitherConfirms) {
  begin();
  // Without return_self the message speaks of the partner's side, so this gold bar is what the
  // player would receive.
  say(m_exchange_put_toc{.goods = inBagCell(170, goldBar)});
  press("锁 定");
  say(m_exchange_lock_toc{.succ = true, .return_self = true, .type = 1});
  // The player's own lock alone is not enough: the deal button stays grey until the partner's lock
  // arrives as well.
  EXPECT_TRUE(sees("解 锁") && isGrey(byKey("dealBtn")));
  say(m_exchange_lock_toc{.succ = true, .type = 1});
  press(byKey("dealBtn"));
  EXPECT_THAT(sent<m_exchange_confirm_tos>(), IsEmpty()) << "the player reads first what comes and what goes";
  press("确 定");
  EXPECT_EQ(sent<m_exchange_confirm_tos>().size(), 1u);
  say(m_exchange_confirm_toc{.succ = true, .return_self = true});
  EXPECT_TRUE(isGrey("解 锁") && isGrey(byKey("dealBtn")));
  say(m_exchange_finish_toc{});
  EXPECT_FALSE(isOpen());
  // A finished trade must close the window without a cancel, although sweeping away a window of a
  // running trade does send one.
  EXPECT_THAT(sent<m_exchange_cancel_tos>(), IsEmpty());
}

TEST_F(Trade, WhatIsSwappedBehindTheLockIsMarkedAndNamed) {
  begin();
  const auto lock = [this](bool own) {
    say(m_exchange_lock_toc{.succ = true, .return_self = own, .type = 1});
  };
  say(m_exchange_put_toc{.goods = inBagCell(170, mageStaff)});
  EXPECT_FALSE(sees("有变动"));
  say(m_exchange_take_toc{.goods_id = 170});
  // The same kind of staff comes back under another id, 171 for 170. It looks alike in the window,
  // so the mark has to tell of the swap.
  say(m_exchange_put_toc{.goods = inBagCell(171, mageStaff)});
  lock(false);
  lock(true);
  EXPECT_TRUE(sees("有变动"));
  press(byKey("dealBtn"));
  EXPECT_TRUE(sees("你将得到"));
  // A change of the offer closes the open question. The next sum drops from 10000000 to 1000000, a
  // single zero less, and must be named as lower in the window and in the new question.
  say(m_exchange_set_money_toc{.silver = 10000000});
  EXPECT_FALSE(sees("你将得到")) << "the question names what is no longer on offer";
  say(m_exchange_set_money_toc{.silver = 1000000});
  EXPECT_TRUE(sees("1000000（比之前少）"));
  press(byKey("dealBtn"));
  EXPECT_TRUE(sees("1000000金币（比之前少）"));
  press("取 消");

  press(cellOf(mageStaff));
  pass(0.1);
  EXPECT_FALSE(sees("有变动")) << "the player has looked at it";
  EXPECT_FALSE(sees("取 出"));
}

TEST_F(Trade, TheWindowAndTheTradeEndTogether) {
  begin();
  press(byPicture("#common/close1.png"));
  press("确 定");
  say(m_exchange_cancel_toc{.reason = "交易已确认"});
  EXPECT_TRUE(sees("交易已确认"));
  EXPECT_FALSE(isOpen()) << "a refusal leaves nobody in the window";

  begin();
  PanelManager::clearView();
  pass(0.1);
  // The first cancel came from the confirmed close button, so index 1 is the one sent when the
  // window was swept away without a question.
  EXPECT_EQ(sent<m_exchange_cancel_tos>().at(1).src_roleid, 77);

  begin();
  raise(EventType::GAME_NET_DISCONNECT);
  EXPECT_FALSE(isOpen());
}

TEST_F(Trade, APartnerWhoChangesALockedOfferIsLookedAtAgain) {
  begin();
  say(m_exchange_set_money_toc{.silver = 1000000});
  say(m_exchange_lock_toc{.succ = true, .type = 1});
  say(m_exchange_lock_toc{.succ = true, .return_self = true, .type = 1});
  forgetSent();
  // Type 2 unlocks and type 1 locks. The partner opens his side, lowers 1000000 to 1 and locks
  // again; the player's old lock must not carry over, so his own unlock goes out in place of a
  // confirm.
  say(m_exchange_lock_toc{.succ = true, .type = 2});
  say(m_exchange_set_money_toc{.silver = 1});
  say(m_exchange_lock_toc{.succ = true, .type = 1});
  press(byKey("dealBtn"));
  EXPECT_THAT(sent<m_exchange_confirm_tos>(), IsEmpty());
  ASSERT_EQ(sent<m_exchange_lock_tos>().size(), 1u);
  EXPECT_EQ(sent<m_exchange_lock_tos>()[0].type, 2);
}

TEST_F(Trade, APartnerWhoChangesHisOfferAfterThePlayersYesEndsTheTrade) {
  begin();
  say(m_exchange_set_money_toc{.silver = 1000000});
  // Plays one round and returns how many cancels the change of offer caused. An empty value leaves
  // the yes unanswered and gives it twice; true or false is the server's answer to a single yes.
  const auto agree = [this](std::optional<bool> accepted) {
    for (const bool own : {true, false})
      say(m_exchange_lock_toc{.succ = true, .return_self = own, .type = 1});
    for (int presses = accepted ? 1 : 2; presses > 0; --presses) {
      press(byKey("dealBtn"));
      press("确 定");
    }
    if (accepted) say(m_exchange_confirm_toc{.succ = *accepted, .return_self = true});
    say(m_exchange_lock_toc{.succ = true, .type = 1});
    EXPECT_THAT(sent<m_exchange_cancel_tos>(), IsEmpty()) << "it was locked already";
    // From the second round on the silver is 1 already, so the message itself ends the trade,
    // whether or not the sum differs.
    say(m_exchange_set_money_toc{.silver = 1});
    const std::size_t ended = sent<m_exchange_cancel_tos>().size();
    // Each round has to count its cancels from zero, because the window stays in use for the next
    // one.
    forgetSent();
    return ended;
  };
  EXPECT_EQ(agree(false), 0u) << "the server has refused the yes";
  EXPECT_EQ(agree({}), 1u) << "its answer is still on its way";
  EXPECT_EQ(agree(true), 1u);
}

// Player 78 was never asked and is cancelled, while 77 still gets his window though he agrees 70
// seconds after the request.
TEST_F(Trade, AnAgreementThatIsNotExpectedIsCancelled) {
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  agreed(78);
  raise(EventType::EXCHANGE_REQUEST_TOS, 77);
  pass(70);
  agreed(77);
  EXPECT_TRUE(isOpen()) << "the icon of an invitation waits as long as the other player likes";
  ASSERT_EQ(sent<m_exchange_cancel_tos>().size(), 1u);
  EXPECT_EQ(sent<m_exchange_cancel_tos>()[0].src_roleid, 78);
}

}  // namespace
