/*
 * Instantiates Wire for the messages of the bag; p_goods and p_bag_content, which the header only
 * uses, have no line here.
 */
#include "gamecore/proto/goods.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_goods_inbag_list_tos>;
template struct Wire<m_goods_inbag_list_toc>;
template struct Wire<m_goods_info_tos>;
template struct Wire<m_goods_info_toc>;
template struct Wire<m_goods_destroy_tos>;
template struct Wire<m_goods_destroy_toc>;
template struct Wire<m_goods_swap_tos>;
template struct Wire<m_goods_swap_toc>;
template struct Wire<m_goods_divide_tos>;
template struct Wire<m_goods_divide_toc>;
// Stands without a tos, as m_goods_bag_content_toc does at the end.
template struct Wire<m_goods_update_toc>;
template struct Wire<m_goods_tidy_tos>;
template struct Wire<m_goods_tidy_toc>;
template struct Wire<m_goods_show_goods_tos>;
template struct Wire<m_goods_show_goods_toc>;
template struct Wire<m_goods_bag_content_toc>;
