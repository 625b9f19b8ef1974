/*
 * Defines the tables for recharging: rewards, recommended packs, the ingots on sale and the days
 * of double rebate. The included headers declare the tables extern, which gives these const
 * objects external linkage.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/every_recharge.h"
#include "gamecore/config/tables/frechangeinfo.h"
#include "gamecore/config/tables/pay_rebate.h"
#include "gamecore/config/tables/pay_recommend.h"
#include "gamecore/config/tables/pay_shop_goods.h"
#include "gamecore/config/tables/pay_spring.h"
#include "gamecore/config/tables/total_recharge.h"

namespace gameconfig {

const Table<&EveryRechargeRow::serial> everyRecharge{"everyRecharge", rowType<EveryRechargeRow>()};
const Table<&FrechangeinfoRow::platform> frechangeinfo{"frechangeinfo", rowType<FrechangeinfoRow>()};
// A payId repeats under each payType, so serial is the key and payRebate2 searches by the pair.
const Table<&PayRebateRow::serial> payRebate{"payRebate", rowType<PayRebateRow>()};
const Table<&PayRecommendRow::serial> payRecommend{"payRecommend", rowType<PayRecommendRow>()};
// Prices here are in fen, so 600 means 6 yuan, whereas needPay in payRebate is in yuan.
const Table<&PayShopGoodsRow::id> payShopGoods{"payShopGoods", rowType<PayShopGoodsRow>()};
const Table<&PaySpringRow::pay_gold> paySpring{"paySpring", rowType<PaySpringRow>()};
const Table<&TotalRechargeRow::payId> totalRecharge{"totalRecharge", rowType<TotalRechargeRow>()};

}  // namespace gameconfig
