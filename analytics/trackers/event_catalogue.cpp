#include "analytics/trackers/event_catalogue.h"

namespace game {
namespace {

// The publisher's reports go by these spellings.
constexpr CatalogueEvent kCatalogue[] = {
    {"order_finish",
     "order_id pay_type pay_amount pay_reason pay_reason_name is_first_pay current_gold current_gold_pre "
     "current_item_pre1 current_item_pre2 current_item_pre3 current_item_in1 current_item_in2 current_item_in3 "
     "current_item_in4 enter dungeon_id dungeon_branch continue_win continue_fail play_time is_true_pay pay_method "
     "rfm_type is_narrow_defeat"},
    {"order_fail",
     "pay_amount pay_reason pay_reason_name is_first_pay current_gold dungeon_id continue_win continue_fail "
     "play_time errcode"},
    {"enter_dungeon",
     "dungeon_id dungeon_type dungeon_branch dungeon_is_sub dungeon_stragety dungeon_activity "
     "dungeon_activity_level strategy_accum item_pre_1 item_pre_2 item_pre_3 fail_times success_times is_view_ad "
     "current_gold current_item_pre1 current_item_pre2 current_item_pre3 current_item_in1 current_item_in2 "
     "current_item_in3 current_item_in4 rfm_type active_level dungeon_stragety_super"},
    {"dungeon_completed",
     "dungeon_id dungeon_type dungeon_branch dungeon_is_sub dungeon_stragety dungeon_activity "
     "dungeon_activity_level strategy_accum prop_gen cost_step remain_step get_bottle get_coin item_pre_1 "
     "item_pre_2 item_pre_3 item_in_1 item_in_2 item_in_3 item_in_4 current_gold current_bottle collect_type "
     "collect_count revive_times fail_times success_times star_rating is_view_ad current_item_pre1 "
     "current_item_pre2 current_item_pre3 current_item_in1 current_item_in2 current_item_in3 current_item_in4 "
     "rfm_type active_level"},
    {"dungeon_fail",
     "dungeon_id dungeon_type dungeon_branch dungeon_is_sub dungeon_stragety dungeon_activity "
     "dungeon_activity_level strategy_accum prop_gen item_pre_1 item_pre_2 item_pre_3 item_in_1 item_in_2 "
     "item_in_3 item_in_4 target_left fail_times revive_times success_times target_total current_gold rfm_type "
     "revive_offer_price is_narrow_defeat active_level is_utter_failed"},
    {"dungeon_quit",
     "dungeon_id dungeon_type dungeon_branch dungeon_is_sub dungeon_stragety dungeon_activity "
     "dungeon_activity_level strategy_accum prop_gen item_pre_1 item_pre_2 item_pre_3 item_in_1 item_in_2 "
     "item_in_3 item_in_4 target_left fail_times revive_times success_times target_total current_gold rfm_type "
     "is_narrow_defeat active_level"},
    {"dungeon_revive",
     "dungeon_id dungeon_type dungeon_branch dungeon_is_sub dungeon_stragety dungeon_activity "
     "dungeon_activity_level strategy_accum prop_gen item_pre_1 item_pre_2 item_pre_3 item_in_1 item_in_2 "
     "item_in_3 item_in_4 revive_times gold_cost success_times revive_way current_gold rfm_type is_narrow_defeat "
     "active_level"},
    {"dungeon_strategy", "dungeon_id is_rise_fall dungeon_stragety"},
    {"dungeon_expend_coin",
     "dungeon_id dungeon_type dungeon_branch dungeon_is_sub dungeon_stragety dungeon_activity "
     "dungeon_activity_level strategy_accum success_times gold_cost current_gold"},
    {"dungeon_pay",
     "dungeon_id dungeon_type dungeon_branch dungeon_is_sub dungeon_stragety dungeon_activity "
     "dungeon_activity_level strategy_accum pay_reason pay_reason_name success_times pay_amount current_gold"},
    {"enter_store", "enter"},
    {"buy_item", "enter item_id item_name item_price"},
    {"ad_show_button", "dungeon_id view_reason"},
    {"ad_click_button", "dungeon_id view_reason"},
    {"ad_start", "dungeon_id view_reason"},
    {"ad_end", "dungeon_id view_reason view_complete"},
    {"ad_tap", "dungeon_id view_reason"},
    {"advert_change_strategy", "dungeon_id view_reason"},
    {"resource_change",
     "resource_id change_type dungeon_stragety change_num change_before change_after change_reason dungeon_id "
     "is_narrow_defeat"},
    {"use_steps", "dungeon_id which_step_str"},
    {"bountytreasure_show", "dungeon_id current_gold show_method"},
    {"bountytreasure_get", "dungeon_id current_gold show_method get_column get_type get_level"},
    {"show_activity", "item_price item_id item_name rfm_type"},
    {"close_activity", "item_price item_id item_name show_duration"},
    {"buy_activity", "item_price item_id item_name show_duration is_first_pay is_true_pay"},
    {"enter_club_main", "dungeon_id is_have_joined server_club_id is_pull_success"},
    {"create_club", "dungeon_id server_club_id skip_entry current_gold"},
    {"join_club", "dungeon_id server_club_id is_club_activity_skip current_gold"},
    {"leave_club", "dungeon_id server_club_id current_gold"},
    {"eliminate_club_member", "dungeon_id server_club_id current_gold leaver_dungeon_id"},
    {"medal_count_change",
     "dungeon_id activity_name server_club_id medal_count medal_count_club medal_upper_limit activity_level "
     "activity_level_club"},
    {"settle_accounts_popup_club",
     "dungeon_id activity_name server_club_id medal_count medal_count_club medal_upper_limit activity_level "
     "activity_level_club all_user_count useful_user_count useless_user_count"},
    {"server_request_club", "activity_name"},
    {"server_request_club_success", "activity_name"},
    {"server_request_club_fail", "activity_name"},
    {"exchange_preitem", "dungeon_id dungeon_stragety exchange_item1 exchange_item2 cost_step remain_step"},
    {"collect_activity", "dungeon_id activity_type activity_level"},
    {"enter_game", "loading_time_float resource_time_float server_time_float"},
    {"passcheck_open", "dungeon_id"},
    {"passcheck_level_reach", "dungeon_id activity_level is_have_purchased"},
    {"passcheck_pay", "dungeon_id activity_level"},
    {"sign_in_popover", "dungeon_id current_gold"},
    {"sign_in_success", "dungeon_id current_gold"},
    {"server_resource_success", ""},
    {"server_resource_fail", ""},
    {"reach_server_delivery", "dungeon_id is_activity_success"},
    {"crown_count_change", "dungeon_id crown_count activity_level"},
    {"settle_accounts_popup", "dungeon_id crown_count activity_level"},
    {"fb_login", "dungeon_id"},
    {"join_hotair_balloon", "dungeon_id task_level activity_level"},
    {"settle_hotair_balloon", "dungeon_id task_level activity_level"},
    {"exploration_start", "dungeon_id"},
    {"exploration_finish", "dungeon_id victory_level"},
    {"ad_ecpm", "dungeon_id view_reason ad_value"},
    {"join_win_streak", "dungeon_id max_activity_level"},
    {"end_win_streak", "dungeon_id max_activity_level change_type activity_level"},
};

}  // namespace

std::span<const CatalogueEvent> EventCatalogue() { return kCatalogue; }

}  // namespace game
