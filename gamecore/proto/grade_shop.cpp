/*
 * Instantiates Wire for the list pair and the buy pair.
 */
#include "gamecore/proto/grade_shop.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_grade_shop_list_tos>;
template struct Wire<m_grade_shop_list_toc>;
template struct Wire<m_grade_shop_buy_tos>;
template struct Wire<m_grade_shop_buy_toc>;
