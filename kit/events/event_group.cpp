#include "kit/events/event_group.h"

#include "account/identity/account.h"
#include "account/identity/group_services.h"
#include "account/identity/server_calls.h"
#include "account/identity/server_service.h"
#include "engine/core/scene.h"
#include "frame/context.h"
#include "frame/time/time_mgr.h"
#include "kit/people/head_services.h"
#include "kit/vip/vip_services.h"

namespace game {
namespace {

constexpr double kPollSeconds = 20;

}  // namespace

OwnProfile::OwnProfile(const Context& context)
    : name(context.Get<Account>().GetUserNickName(/*base64Decode=*/true)),
      headName(context.Get<HeadServices>().GetName()),
      passCheckVip(context.Get<VipServices>().EndForOthers()) {}

template <class Member>
EventGroup<Member>::EventGroup(Context& context, GroupCategory category)
    : context(context), category(static_cast<int>(category)), poll(context.time) {}

template <class Member>
void EventGroup<Member>::Join(EventWindow<> window, const std::string& ownText, Answer answer, int level) {
  context.Get<GroupServices>().GroupJoin(window.start, window.end, ownText, category,
                                         Reading(std::move(answer), /*mayBeEmpty=*/true), level);
}

template <class Member>
void EventGroup<Member>::Query(const std::string& groupId, Answer answer) {
  context.Get<GroupServices>().GroupQuery(groupId, category, Reading(std::move(answer), /*mayBeEmpty=*/false));
}

template <class Member>
void EventGroup<Member>::Save(const std::string& groupId, const Member& own, std::function<void(bool)> answer) {
  context.Get<GroupServices>().GroupSaveData(
      groupId, MemberText(own), category,
      [self = engine::Ref(this), answer = std::move(answer)](const std::optional<Res_GroupSaveData>& reply) {
        if (self && answer) answer(Succeeded(reply));
      });
}

// `mayBeEmpty` is for joining: a new group may have no members yet. Later, one without members no longer exists.
template <class Member>
std::function<void(const std::optional<Res_GroupInfo>&)> EventGroup<Member>::Reading(Answer answer, bool mayBeEmpty) {
  return [self = engine::Ref(this), answer = std::move(answer), mayBeEmpty](const std::optional<Res_GroupInfo>& reply) {
    if (!self) return;
    const bool exists = Succeeded(reply) && reply->memberInfoDict && (mayBeEmpty || !reply->memberInfoDict->empty());
    self->refused = reply && !exists;
    if (!exists) return answer(std::nullopt);
    answer(Reply{reply->groupId, reply->level, ReadMembers<Member>(*reply->memberInfoDict, self->context.scene.log)});
  };
}

template <class Member>
bool EventGroup<Member>::IsGone(engine::UtcTime end) const {
  return refused && context.time.IsConfirmed(engine::AddDays(end, 1));
}

template <class Member>
void EventGroup<Member>::PollLater(std::function<void()> step) {
  poll.After(kPollSeconds, std::move(step));
}

template <class Member>
void EventGroup<Member>::Forget() {
  poll.Stop();
  EmptyRefs();
}

template class EventGroup<GroupData>;
template class EventGroup<IndividualCompetitionPlayer>;
template class EventGroup<PersonHotAirBalloonData>;

}  // namespace game
