// The skills that the client knows by name. The two sets of names grew apart: SkillModule's serve the manual
// attack, SkillModule2's the fight results and traps, and one name may stand for another id in each.
#pragma once
#include <algorithm>

namespace SkillModule {

// clang-format off
/// The skills of the classes; the second form of each has its id plus 1000.
inline constexpr int
    JIBENJIANFA = 101, CISHAJIANFA = 102, BANYUEJIANFA = 103, YEMANCHONGZHUANG = 104, SHI_ZI_HONG = 105,
    ANYINGTUXI = 106, LIEHUOJIANFA = 107, JISULENQUE = 108,
    LEIDIANSHU = 201, MOFADUN = 202, DIYULEIGUANG = 203, HUOQIANGSHU = 204, KANGJUHUOHUAN = 205,
    BINGPAOXIAO = 206, MEITIANHUO = 207,
    LINGHUNHUOFU = 301, ZHAOHUANSHU = 302, DAOLILEIGUANG = 303, ZHIYUSHU = 304, DU = 305,
    QUNLIZHIYUESHU = 306, SHIXUESHU = 307;
inline constexpr int
    JIBENJIANFA_AOYI = 1101, CISHAJIANFA_AOYI = 1102, BANYUEJIANFA_AOYI = 1103, YEMANCHONGZHUANG_AOYI = 1104,
    SHI_ZI_HONG_AO_YI = 1105, ANYINGTUXI_AOYI = 1106, LIEHUOJIANFA_AOYI = 1107,
    LEIDIANSHU_AOYI = 1201, MOFADUN_AOYI = 1202, DIYULEIGUANG_AOYI = 1203, HUOQIANGSHU_AOYI = 1204,
    KANGJUHUOHUAN_AOYI = 1205, BINGPAOXIAO_AOYI = 1206, MEITIANHUO_AOYI = 1207,
    LINGHUNHUOFU_AOYI = 1301, ZHAOHUANSHU_AOYI = 1302, DAOLILEIGUANG_AOYI = 1303, ZHIYUSHU_AOYI = 1304,
    DU_AOYI = 1305, QUNLIZHIYUESHU_AOYI = 1306, SHIXUESHU_AOYI = 1307;

/// Further skills of the classes.
inline constexpr int
    YULONGFUTI = 131, SHENLIWUQIONG = 132, CIKEXINTIAO = 133, LIEHUOWUSHUANG = 134, DUOMINGLIANZHAN = 135,
    QIDINGSHENXIAN = 136,
    BEN_LEI_ZHOU = 231, SHEN_GUANG_HU_TI = 232, YOU_MING_HUO_QIANG = 233, JI_HAN_YOU_HUN = 234,
    BAO_YUN_FENG_BAO = 235, HUO_LONG_QI_YAN = 236,
    XIN_LING_KAO_WEN = 331, WAN_DU_CHUANG_XIN = 332, XIN_LING_XIANG_TONG = 333, MIAO_SHOU_HUI_CHUN = 334,
    WU_QI_CHAO_YUAN = 335, TUN_SHI_XUE_JIE = 336,
    SPECIAL_HUOQIANGSHU = 2041, LIUXINGHUOYU = 20711, WUJIZHENQI = 30711;

/// Of monsters and pets.
inline constexpr int
    JINZHANGONGJI = 401, YUANCHENGGONGJI = 402, LUO_LEI = 403, KUANGBAOLEIGUANG = 404, BINGDAN = 405,
    BINGZHINUHOU = 406, CHANRAO = 407, SIWANGCHANRAO = 408, BAOBAO_DAN_GONG = 409, BAOBAO_QUN_GONG = 410;

/// The strange fires, which are paid with rage.
inline constexpr int
    TIAN_DI_FU_TI = 1008, QING_MING_YOU_YAN = 1009, FO_NU_HUO_LIAN = 1010, HUI_MIE_HUO_LIAN = 1011;
// clang-format on

/// The skills that special rings bring.
inline constexpr int ringSkills[] = {14101, 14201, 14301, 14401, 14501, 14601, 14701, 14801};
constexpr bool isRingSkill(int id) { return std::ranges::count(ringSkills, id) > 0; }

/// The combined skill of a class, which the three characters cast together.
constexpr int hejiSkillOf(int category) { return 8001 + category * 100; }
constexpr bool isHejiSkill(int id) { return id == 8101 || id == 8201 || id == 8301; }

}  // namespace SkillModule

namespace SkillModule2 {

// clang-format off
inline constexpr int
    JIBENJIANFA = 101, CISHAJIANFA = 102, BANYUEJIANFA = 103, YEMANCHONGZHUANG = 104, SHI_ZI_HONG = 105,
    LIEHUOJIANFA = 106, ZHURIJIANFA = 107,
    LEIDIANSHU = 201, MOFADUN = 202, HUOQIANGSHU = 203, BINGPAOXIAO = 204, HANBINGZHANG = 205,
    JIGUANGDIANYING = 206, KANGJUHUOHUAN = 207,
    LINGHUNHUOFU = 301, ZHAOHUANSHENSHOU = 302, ZHIYUSHU = 303, SHIDUSHU = 304, JUFENGPO = 305,
    QUNTIZHIYUSHU = 306, ZHANJIASHU = 307;
// clang-format on

}  // namespace SkillModule2
