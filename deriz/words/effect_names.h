#pragma once

#include <string_view>

// Fixed names of templates: "e_" is a thing on the board, "ef_" an effect. Some aren't used yet.
namespace deriz::EliminateConstant {

// What a page is decorated with.
inline constexpr std::string_view ITEM_COLLECTOR_DECAL = "e_coll_decal";
inline constexpr std::string_view ITEM_FISH = "e_fish";
inline constexpr std::string_view PARTICLE_GRASS_GROW = "ef_gsgrow";
inline constexpr std::string_view VIRUS_SPREAD_ANIMATION = "e_virus_ani";
inline constexpr std::string_view PARTICLE_LINKER_PATH = "ef_link_path";
inline constexpr std::string_view PARTICLE_WAFER_BISCTUIS_BOMB = "ef_waferbomb";
inline constexpr std::string_view GRID_BACKGROUND = "e_grid";
inline constexpr std::string_view GRID_PORTALIN = "e_porin";
inline constexpr std::string_view GRID_PORTALOUT = "e_porout";
inline constexpr std::string_view GRID_WIND = "e_wind";
inline constexpr std::string_view GRID_SPAWNER = "e_spawn";
inline constexpr std::string_view TRAIN_PATH = "e_tpath";
inline constexpr std::string_view TRAIN_PATH_MERGE = "e_tpathm";
inline constexpr std::string_view TRAIN_FLOAT = "e_trainf";
inline constexpr std::string_view TRAIN_PATH_SHRINK_ANIMATION = "e_tpath_ani";
inline constexpr std::string_view LINKER_PATH_SHOW = "e_link_path";
inline constexpr std::string_view LINKER_PATH_MERGE = "e_link_merge";
inline constexpr std::string_view JAM_PART_SHOW = "e_jam_show";
inline constexpr std::string_view JAM_MERGE = "e_jam_merge";
inline constexpr std::string_view WAFER_BISCUITS_PART_SHOW = "e_waferb_show";
inline constexpr std::string_view WAFER_BISCUITS_MERGE = "e_waferb_merge";
inline constexpr std::string_view WAFER_BISCUITS_DESTROY_ITEM_MASK = "e_waferbd_show";
inline constexpr std::string_view WAFER_BISCUITS_DESTROY_MERGE = "e_waferbd_merge";
inline constexpr std::string_view WAFER_BISCUITS_DECAL = "e_waferbd_decal";
inline constexpr std::string_view WAFER_BISCUITS_DECAL_MASK = "e_waferbd_mask";
inline constexpr std::string_view GRASS_SHOW = "e_gsss";
inline constexpr std::string_view GRASS_MERGE = "e_grassm";
inline constexpr std::string_view VIRUS_SHOW = "e_virus_show";
inline constexpr std::string_view VIRUS_NERGE_SHOW = "e_virus_mshow";
inline constexpr std::string_view PLASTICINE_SHOW = "e_plast_show";
inline constexpr std::string_view PLASTICINE_MERGE_SHOW = "e_plast_mshow";
inline constexpr std::string_view CONVEYER_BELT_SHOW = "e_conbs";
inline constexpr std::string_view CONVEYER_BELT_MERGE_SHOW = "e_conbm";
inline constexpr std::string_view CONVEYER_BELT_MOVE_ARROW = "e_conba";
inline constexpr std::string_view JIGSAW_CONTROLLER = "e_jigsawc";
inline constexpr std::string_view GRID_DYE = "e_griddye";
inline constexpr std::string_view GRID_EXIT = "e_exit";
inline constexpr std::string_view LEVEL_BACKGROUND = "e_bg";
inline constexpr std::string_view LEVEL_BACKGROUND_COVER = "e_bgc";
inline constexpr std::string_view BACKGROUND_GRIDS_STATIC = "e_bgstatic";
inline constexpr std::string_view BACKGROUND_PAGE_GRIDS = "e_bgpage";

// Special pieces, their combinations and the props.
inline constexpr std::string_view PARTICLE_UI_PROP_CANNON = "ef_uip_cannon";
inline constexpr std::string_view PARTICLE_UI_PROP_BRUSH = "ef_uip_brush";
inline constexpr std::string_view BOMB_FLY_MISSLE = "e_misb_fly";
inline constexpr std::string_view LINE_FLY_MISSLE = "e_misl_fly";
inline constexpr std::string_view SEND_FLY_MISSLE = "e_missd_fly";
inline constexpr std::string_view GENERATE_FLY_MISSLE = "e_missg_fly";
inline constexpr std::string_view FLY_GRASS = "e_grass_fly";
inline constexpr std::string_view FLY_PIECE = "e_piece_fly";  // for a piece without its own copy: shows its picture
inline constexpr std::string_view PARTICLE_EXCHANGE = "ef_ex";
inline constexpr std::string_view PARTICLE_EXCHANGE_TWO = "ef_extwo";
inline constexpr std::string_view PARTICLE_EXCHANGE_END_LIGHT = "ef_exfade";
inline constexpr std::string_view PARTICLE_EXCHANGE_SHOOT = "ef_ex_shoot";
inline constexpr std::string_view PARTICLE_EXCHANGE_HIT = "ef_ex_hit";
inline constexpr std::string_view PARTICLE_EXCHANGE_HIT_END1 = "ef_ex_hitend1";
inline constexpr std::string_view PARTICLE_EXCHANGE_HIT_END2 = "ef_ex_hitend2";
inline constexpr std::string_view PARTICLE_EXCHANGE_HIT_END3 = "ef_ex_hitend3";
inline constexpr std::string_view PARTICLE_EXCHANGE_HIT_END4 = "ef_ex_hitend4";
inline constexpr std::string_view PARTICLE_EXCHANGE_HIT_END5 = "ef_ex_hitend5";
inline constexpr std::string_view PARTICLE_EXCHANGE_HIT_END6 = "ef_ex_hitend6";
// Shown on a goal's icon as a piece lands there.
inline constexpr std::string_view PARTICLE_GOAL_REACHED = "ef_goal_hit";
// Shown on a blocker: the colour that it waits for.
inline constexpr std::string_view PARTICLE_WANTS1 = "ef_wants1";
inline constexpr std::string_view PARTICLE_WANTS2 = "ef_wants2";
inline constexpr std::string_view PARTICLE_WANTS3 = "ef_wants3";
inline constexpr std::string_view PARTICLE_WANTS4 = "ef_wants4";
inline constexpr std::string_view PARTICLE_WANTS5 = "ef_wants5";
inline constexpr std::string_view PARTICLE_WANTS6 = "ef_wants6";
inline constexpr std::string_view PARTICLE_WANTS_SPECIAL = "ef_wants_special";
inline constexpr std::string_view PARTICLE_EXCHANGE_SYNTHETIC = "ef_ex_syn";
inline constexpr std::string_view PARTICLE_EXCHANGE_SYNTHETIC_SEND = "ef_ex_send";
inline constexpr std::string_view PARTICLE_EXCHANGE_POP = "ef_ex_pop";
inline constexpr std::string_view PARTICLE_BOMB = "ef_bomb";
inline constexpr std::string_view PARTICLE_BOMB_ABRIDGED = "ef_bomb_a";
inline constexpr std::string_view PARTICLE_BOMB_BOMB = "ef_bbomb";
inline constexpr std::string_view PARTICLE_LINE_BOMB = "ef_lbomb";
inline constexpr std::string_view PARTICLE_BOMB_SYNTHETIC = "ef_bomb_syn";
inline constexpr std::string_view PARTICLE_BOMB_SYNTHETIC_SEND = "ef_bomb_send";
inline constexpr std::string_view PARTICLE_LINE_HORIZON = "ef_line_hor";
inline constexpr std::string_view PARTICLE_LINE_VERTICAL = "ef_line_ver";
inline constexpr std::string_view PARTICLE_LINE_HORIZON_ABRIDGED = "ef_line_hora";
inline constexpr std::string_view PARTICLE_LINE_VERTICAL_ABRIDGED = "ef_line_vera";
inline constexpr std::string_view PARTICLE_LINE_VERTICAL_SYNTHETIC = "ef_ver_syn";
inline constexpr std::string_view PARTICLE_LINE_VERTICAL_SYNTHETIC_SEND = "ef_ver_send";
inline constexpr std::string_view PARTICLE_LINE_HORIZON_SYNTHETIC = "ef_hor_syn";
inline constexpr std::string_view PARTICLE_LINE_HORIZON_SYNTHETIC_SEND = "ef_hor_send";
inline constexpr std::string_view PARTICLE_MISSLE = "ef_missle";
inline constexpr std::string_view PARTICLE_MISSLE_ABRIDGED = "ef_misslea";
inline constexpr std::string_view PARTICLE_MISSLE_TARGET = "ef_misst";
inline constexpr std::string_view PARTICLE_MISSLE_HIT = "ef_miss_hit";
inline constexpr std::string_view PARTICLE_MISSLE_SYNTHETIC = "ef_miss_syn";
inline constexpr std::string_view PARTICLE_MISSLE_SYNTHETIC_SEND = "ef_mis_send";
inline constexpr std::string_view PARTICLE_DERIZ_PROP_POP = "ef_mppop";
inline constexpr std::string_view PARTICLE_SYNTHETIC_SEND = "ef_synspe";
inline constexpr std::string_view PARTICLE_GENERATE = "ef_generate";
inline constexpr std::string_view PARTICLE_INTERACTION_TO_PROP = "ef_topp";
inline constexpr std::string_view STEP_TO_PROP = "ef_steprop";
inline constexpr std::string_view BUBBLE_MACHINE_BUBBLE = "e_bmb";
inline constexpr std::string_view PARTICLE_SWITCH_UP = "ef_switch_u";
inline constexpr std::string_view PARTICLE_SWITCH_DOWN = "ef_switch_d";
inline constexpr std::string_view PARTICLE_SWITCH_LEFT = "ef_switch_l";
inline constexpr std::string_view PARTICLE_SWITCH_RIGHT = "ef_switch_r";
inline constexpr std::string_view PARTICLE_UFO = "ef_ufo";
inline constexpr std::string_view PARTICLE_MAGIC_BOTTLE_OPEN = "ef_mbottle_open";
inline constexpr std::string_view PARTICLE_MAGIC_BOTTLE_TAIL = "ef_mbottle_tail";
inline constexpr std::string_view PARTICLE_BUBBLE_MATCHINE_BUBBLE_BLAST = "ef_bmb_blast";
inline constexpr std::string_view PARTICLE_COLLECT_ROCKET = "ef_crocket";
inline constexpr std::string_view PARTICLE_ROCKET_HIT = "ef_rocketh";
inline constexpr std::string_view BABY_TARGET_FLY_DERIZ1 = "eb_deriz1";
inline constexpr std::string_view BABY_TARGET_FLY_DERIZ2 = "eb_deriz2";
inline constexpr std::string_view BABY_TARGET_FLY_DERIZ3 = "eb_deriz3";
inline constexpr std::string_view BABY_TARGET_FLY_DERIZ4 = "eb_deriz4";
inline constexpr std::string_view BABY_TARGET_FLY_DERIZ5 = "eb_deriz5";
inline constexpr std::string_view BABY_TARGET_FLY_DERIZ6 = "eb_deriz6";
inline constexpr std::string_view BABY_TARGET_FLY_TAIL = "eb_tail";

// What blockers and collectables leave behind.
inline constexpr std::string_view PARTICLE_PIECE = "ef_piece";  // for any piece that has no effect of its own
inline constexpr std::string_view PARTICLE_BOTTLES = "ef_bottles";
inline constexpr std::string_view PARTICLE_HARD_BOTTLES = "ef_hbottles";
inline constexpr std::string_view PARTICLE_ICECREAM = "ef_icecream";
inline constexpr std::string_view PARTICLE_ICECREAM1 = "ef_icecream1";
inline constexpr std::string_view PARTICLE_ICECREAM2 = "ef_icecream2";
inline constexpr std::string_view PARTICLE_ICECREAM3 = "ef_icecream3";
inline constexpr std::string_view PARTICLE_ICECREAM4 = "ef_icecream4";
inline constexpr std::string_view PARTICLE_ICECREAM5 = "ef_icecream5";
inline constexpr std::string_view PARTICLE_COLLECTOR_PLATE = "ef_coll_plate";
inline constexpr std::string_view PARTICLE_ICE_GENERATOR_COVER1 = "ef_icege_cover1";
inline constexpr std::string_view PARTICLE_ICE_GENERATOR_COVER2 = "ef_icege_cover2";
inline constexpr std::string_view PARTICLE_ICE_GENERATOR_COVER3 = "ef_icege_cover3";
inline constexpr std::string_view PARTICLE_ICE_GENERATOR_COVER4 = "ef_icege_cover4";
inline constexpr std::string_view PARTICLE_ICE_GENERATOR_BODY = "ef_icege_body";
inline constexpr std::string_view PARTICLE_BEAR_GENERATOR1 = "ef_bearge1";
inline constexpr std::string_view PARTICLE_BEAR_GENERATOR2 = "ef_bearge2";
inline constexpr std::string_view PARTICLE_BEAR_GENERATOR3 = "ef_bearge3";
inline constexpr std::string_view PARTICLE_BEAR_GENERATOR4 = "ef_bearge4";
inline constexpr std::string_view PARTICLE_BEAR_GENERATOR5 = "ef_bearge5";
inline constexpr std::string_view PARTICLE_ACORN1 = "ef_acorn1";
inline constexpr std::string_view PARTICLE_BULB_PANEL = "ef_bulb_panel";
inline constexpr std::string_view PARTICLE_BULB_RED = "ef_bulb_red";
inline constexpr std::string_view PARTICLE_BULB_BLUE = "ef_bulb_blue";
inline constexpr std::string_view PARTICLE_BULB_GREEN = "ef_bulb_green";
inline constexpr std::string_view PARTICLE_BULB_PUPPLE = "ef_bulb_pupple";
inline constexpr std::string_view PARTICLE_BULB_YELLOW = "ef_bulb_yellow";
inline constexpr std::string_view PARTICLE_BULB_ORANGE = "ef_bulb_orange";
inline constexpr std::string_view PARTICLE_CANDY_STRIPE_HARD = "ef_candyh";
inline constexpr std::string_view PARTICLE_CANDY_STRIPE_HARD_HEAD = "ef_candyh_head";
inline constexpr std::string_view PARTICLE_CANDY_STRIPE_SOFT = "ef_candys";
inline constexpr std::string_view PARTICLE_CANDY_STRIPE_SOFT_HEAD = "ef_candys_head";
inline constexpr std::string_view PARTICLE_PIGGY_BANK = "ef_pbank";
inline constexpr std::string_view PARTICLE_POPCORN = "ef_popcorn";
inline constexpr std::string_view PARTICLE_DIAMOND_RING = "ef_diam_ring";
inline constexpr std::string_view PARTICLE_COKE = "ef_coke";
inline constexpr std::string_view PARTICLE_COKE_BOTTOM = "ef_cokeb";
inline constexpr std::string_view PARTICLE_COKE_COVER = "ef_cokec";
inline constexpr std::string_view PARTICLE_FISH_BISCUIT_BOX1 = "ef_fbbox1";
inline constexpr std::string_view PARTICLE_FISH_BISCUIT_BOX2 = "ef_fbbox2";
inline constexpr std::string_view PARTICLE_FISH_BISCUIT_BOX3 = "ef_fbbox3";
inline constexpr std::string_view PARTICLE_FISH_BISCUIT_BOX4 = "ef_fbbox4";
inline constexpr std::string_view PARTICLE_FISH_BISCUIT_BOX_HORIZON1 = "ef_fbboxh1";
inline constexpr std::string_view PARTICLE_FISH_BISCUIT_BOX_HORIZON2 = "ef_fbboxh2";
inline constexpr std::string_view PARTICLE_FISH_BISCUIT_BOX_VERTICAL1 = "ef_fbboxv1";
inline constexpr std::string_view PARTICLE_FISH_BISCUIT_BOX_VERTICAL2 = "ef_fbboxv2";
inline constexpr std::string_view PARTICLE_WHACK_A_MOLE = "ef_wamole";
inline constexpr std::string_view PARTICLE_PENGUIN_ICE = "ef_penguin";
inline constexpr std::string_view PARTICLE_CHICKEN_TARGET_CHICK = "ef_chickt_chick";
inline constexpr std::string_view PARTICLE_CHICKEN_TARGET_CHICKEN = "ef_chickt_chicken";
inline constexpr std::string_view PARTICLE_CHICKEN_TARGET_HARD_PANEL = "ef_chickt_hard_panel";
inline constexpr std::string_view PARTICLE_CHICKEN_TARGET_RED_PANEL = "ef_chickt_red_panel";
inline constexpr std::string_view PARTICLE_IRON_BOX_CANDY = "ef_ironb_candy";

// Board elements.
inline constexpr std::string_view PARTICLE_WHACK_A_MOLE_HIDE = "ef_wamoleh";
inline constexpr std::string_view PARTICLE_JIGSAW_PANEL = "ef_jigsawp";
inline constexpr std::string_view PARTICLE_JIGSAW_PIECE_LANDING = "ef_jigsawland";
inline constexpr std::string_view PARTICLE_MAGNET = "ef_magnet";
inline constexpr std::string_view PARTICLE_MILK_CONVEYER_MILK_BOX = "ef_milk_con_box";
inline constexpr std::string_view PARTICLE_MILK_CONVEYER_MILK_BOTTLE = "ef_milk_con_bottle";
inline constexpr std::string_view PARTICLE_MILK_CONVEYER_PANEL = "ef_milk_con_panel";
inline constexpr std::string_view PARTICLE_GRASS_GENERATOR = "ef_grass_ge";
inline constexpr std::string_view PARTICLE_GRASS_GENERATOR_HEAD = "ef_grass_geh";
inline constexpr std::string_view PARTICLE_CHARGE_LIGHT_COVER = "ef_ch_light_co";
inline constexpr std::string_view PARTICLE_CHARGE_LIGHT_BODY = "ef_ch_light_bo";
inline constexpr std::string_view PARTICLE_SLOTS_COVER = "ef_slots_cover";
inline constexpr std::string_view PARTICLE_SLOTS_BODY = "ef_slots_body";

// The display above the board.
inline constexpr std::string_view PARTICLE_UI_HAMMER = "ef_hammer";
inline constexpr std::string_view PARTICLE_UI_HAMMER_HIT_LIGHT = "ef_hammer_l";
inline constexpr std::string_view PARTICLE_UI_DICE_MOVE = "ef_dice";
inline constexpr std::string_view PARTICLE_UI_TARGET_COLLECT_DONE = "ef_ui_tdone";

// The baby-care game.
inline constexpr std::string_view SYNTHETIC_MINIGAME_SOAP = "ems_soap";
inline constexpr std::string_view SYNTHETIC_MINIGAME_TOWEL = "ems_towel";
inline constexpr std::string_view SYNTHETIC_MINIGAME_CLOTH = "ems_cloth";
inline constexpr std::string_view SYNTHETIC_MINIGAME_UNICORN = "ems_unicorn";
inline constexpr std::string_view SYNTHETIC_MINIGAME_DIAPER = "ems_diaper";
inline constexpr std::string_view SYNTHETIC_MINIGAME_BOTTLE = "ems_bottle";
inline constexpr std::string_view SYNTHETIC_MINIGAME_CLOTH_BEAR_HAT = "ems_cb_hat";
inline constexpr std::string_view SYNTHETIC_MINIGAME_CLOTH_BEAR_BODY = "ems_cb_body";
inline constexpr std::string_view SYNTHETIC_MINIGAME_CLOTH_BEAR_SOCKS = "ems_cb_socks";
inline constexpr std::string_view SYNTHETIC_MINIGAME_TOY_BEAR = "ems_t_bear";
inline constexpr std::string_view SYNTHETIC_MINIGAME_TOY_DOUGHNUT = "ems_t_doughnut";
inline constexpr std::string_view SYNTHETIC_MINIGAME_TOY_CAR = "ems_t_car";
inline constexpr std::string_view SYNTHETIC_MINIGAME_TOY_PANDA = "ems_t_panda";
inline constexpr std::string_view SYNTHETIC_MINIGAME_TOY_RABBIT = "ems_t_rabbit";
inline constexpr std::string_view SYNTHETIC_MINIGAME_TOY_GIFT_BOX = "ems_t_giftbox";

}  // namespace deriz::EliminateConstant
