/*
 * Generates the code of the Wire template for the item message types in one translation unit. A
 * new message needs its own line here to be generated with them, and an explicit instantiation may
 * be defined only once in a program.
 */
#include "gamecore/proto/item.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_item_use_tos>;
template struct Wire<m_item_use_toc>;
template struct Wire<m_item_trace_tos>;
template struct Wire<m_item_trace_toc>;
template struct Wire<m_item_extend_bag_tos>;
template struct Wire<m_item_extend_bag_toc>;
template struct Wire<m_item_compose_tos>;
template struct Wire<m_item_compose_toc>;
template struct Wire<m_item_use_box_tos>;
template struct Wire<m_item_use_box_toc>;
template struct Wire<m_item_use_box_pos_tos>;
template struct Wire<m_item_use_box_pos_toc>;
template struct Wire<m_item_use_limit_info_tos>;
template struct Wire<m_item_use_limit_info_toc>;
template struct Wire<m_item_effect_toc>;
