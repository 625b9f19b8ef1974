/*
 * Answers whether the main role can rise in rank or put on a seal, and turns that into red points.
 * Rank, seal and money are read from myRole and prestige from the exchange shop, so the answers
 * follow those stores without a copy here. updateNotice() has to be called after a change, because
 * the two notices keep their last state.
 */
#include "gamecore/modules/growth/guanWei/guan_wei_model.h"

#include "gamecore/common/by_class.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/attributes.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/stores/my_role.h"

namespace {

const gameconfig::List<GuanyinRow> sealsById{gameconfig::guanyin,
                                             {.order = gameconfig::ascending<&GuanyinRow::id>}};

bool isRankOpen() { return GameUtil::isOpenSystem(ArtifactSystem::guanWei, "官位", true); }

}  // namespace

LevelStar GuanWeiModel::step() { return {myRole.guanwei_level, myRole.guanwei_star}; }

LevelStar GuanWeiModel::nextStep() {
  // Unlike getNextLevel(), which steps past the top to a level without a row, this stays on a step
  // that can be shown.
  return GuanWeiSteps::isMax(step()) ? step() : GuanWeiSteps::getNextLevel(step());
}

int GuanWeiModel::prestige() {
  return ExchangeShopModel::getInstance().getScoreByType(ExchangeShopModel::SHENGWANG);
}

int GuanWeiModel::getNowNeedScore() {
  // Relies on that missing row: past the top the lookup gives null and the cost becomes 0.
  const GuanweiRow* next = GuanWeiSteps::getConfigById(GuanWeiSteps::getNextLevel(step()));
  return next ? next->need_exp : 0;
}

bool GuanWeiModel::canRise() {
  const int needed = getNowNeedScore();
  // A cost of 0 means the top, and without the first test any prestige would seem enough for
  // another step.
  return needed > 0 && needed <= prestige();
}

const gameconfig::List<GuanyinRow>& GuanWeiModel::seals() { return sealsById; }

std::vector<AttributeLine> GuanWeiModel::getGuanYinAtrConfig(const GuanyinRow& seal) {
  const int category = myRole.category;
  const gameconfig::Attack attack = gameconfig::attackOf(seal, category);
  const char* name = ofClass(category, "物理攻击", "魔法攻击", "道术攻击");
  return {{"P K 免伤", shareText(seal.pk_immune)}, AttributeLine::range(name, attack.min, attack.max)};
}

bool GuanWeiModel::isReached(const GuanyinRow& seal) { return step() >= LevelStar{seal.need, seal.star}; }

bool GuanWeiModel::isAffordable(const GuanyinRow& seal) {
  // Both prices must be covered. A price of 0 is met by any balance that isn't negative.
  return myRole.silver >= seal.gold && myRole.gold >= seal.money;
}

bool GuanWeiModel::canWearSeal() {
  // An id of 0 or below means that no seal is worn.
  return myRole.guanyin_id <= 0 && std::any_of(seals().begin(), seals().end(), [](const GuanyinRow* seal) {
           return isReached(*seal) && isAffordable(*seal);
         });
}

bool GuanWeiModel::isNotices() { return isRankOpen() && (canRise() || canWearSeal()); }

void GuanWeiModel::updateNotice() {
  const bool open = isRankOpen();
  // Set on every call, also to false, so a point goes out once its reason is gone.
  rank_.set(open && canRise());
  seal_.set(open && canWearSeal());
}
