/*
 * Registers the component types for teams, chat, leaderboards, mail and team events through one
 * call that passes the same `assets` to each group. The grouping is for the reader: every type
 * goes through the same template, whichever line it stands on. A new class needs both its include
 * and a place in a list, and only a missing declaration is caught by the build. A class left out
 * of the lists still compiles, so check here first when a new form or row is not registered.
 */
#include "social/components.h"

#include "frame/components.h"
#include "social/events/race/racing_box.h"
#include "social/events/race/racing_entrance.h"
#include "social/events/race/racing_ui_form.h"
#include "social/events/war/regimental_warfare_entrance.h"
#include "social/events/war/regimental_warfare_reward_ui_form.h"
#include "social/events/war/regimental_warfare_ui_form.h"
#include "social/leaderboard/leaderboard_ui_form.h"
#include "social/mail/email_entrance.h"
#include "social/mail/email_ui_form.h"
#include "social/teams/chat/chat_list.h"
#include "social/teams/chat/chat_rows.h"
#include "social/teams/chat/reward_rows.h"
#include "social/teams/forms/changing_clubs_ui_form.h"
#include "social/teams/forms/enter_name_ui_form.h"
#include "social/teams/forms/enter_team_ui_form.h"
#include "social/teams/forms/free_lives_ui_form.h"
#include "social/teams/forms/kick_out_ui_form.h"
#include "social/teams/forms/select_badge_ui_form.h"
#include "social/teams/forms/team_confirm_ui_form.h"
#include "social/teams/forms/team_edit_ui_form.h"
#include "social/teams/forms/team_info_ui_form.h"
#include "social/teams/forms/team_item.h"
#include "social/teams/forms/team_panel.h"
#include "social/teams/forms/team_ui_form.h"
#include "social/widgets/chat_link_listener.h"
#include "social/widgets/head_item.h"
#include "social/widgets/head_ui_form.h"
#include "social/widgets/input_rules.h"
#include "social/widgets/name_item.h"
#include "social/widgets/row_tap.h"
#include "social/widgets/speech_bubble.h"
#include "social/widgets/tab_button.h"

namespace game {

void RegisterSocialComponents(engine::Assets& assets) {
  RegisterComponents<HeadItem, NameItem, HeadUIForm, EnterNameUIForm, InputRules>(assets);
  // OwnColor is declared by a header that bears another name, so an include that looks unused here
  // may still be needed.
  RegisterComponents<ChatLinkListener, RowTap, SpeechBubble, TabButton, OwnColor>(assets);
  RegisterComponents<TeamUIForm, TeamItem, TeamPanel, SelectBadgeUIForm, SelectBadgeItem, TeamEditUIForm>(assets);
  RegisterComponents<TeamInfoUIForm, TeamInfoItem, KickOutUIForm, EnterTeamUIForm, ChangingClubsUIForm,
                     TeamConfirmUIForm>(assets);
  // The rows are listed beside the list or form they belong with, because a row is a component
  // type of its own and is not covered by the entry of its form.
  RegisterComponents<ChatList, ChatBoxItem, SystemMessagesItem, AskLivesItem, VIPTeam, FreeLivesUIForm, FreeLivesItem>(
      assets);
  RegisterComponents<LeaderboardUIForm, LeaderboardItem, LeaderboardTeamItem, EmailEntrance, EmailUIForm>(assets);
  RegisterComponents<NotGettingItem, TeamEventRowEntrance>(assets);
  // RewardRacingChestUIForm is registered with the race, not with the chest forms of the rewards.
  RegisterComponents<RacingEntrance, RacingStartUIForm, RacingUIForm, RacingBox, RacingItem, RewardRacingChestUIForm>(
      assets);
  RegisterComponents<RegimentalWarfareEntrance, RegimentalWarfareStartUIForm, RegimentalWarfareUIForm,
                     RegimentalWarfareItem, RegimentalWarfareRewardUIForm>(assets);
}

}  // namespace game
