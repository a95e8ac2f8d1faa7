/*
 * Describes quest events to reflection and works out when one is shown. A one-off event uses its
 * display times as they are; a repeating one is cut into rounds of RepeatDay days counted from its
 * start date, and the two methods give the bounds of a round in whole UTC dates.
 */
#include "staticdata/records/lobby/QuestEventInfo.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Quest;

DESCRIBE_RECORD(QuestEventInfo, (Common::StaticData::IntegerKeyData),
                (RepeatDay, WorkingStartTime, WorkingEndTime, DisplayStartTime, DisplayEndTime, TitleText,
                 DescText, Order))

namespace Common::StaticData::Quest {

using Engine::DateTime;
using Engine::TimeSpan;

DateTime QuestEventInfo::DisplayStart() const {
    if (!IsRepeat())
        return DisplayStartTime;
    const DateTime today = Engine::Clock::UtcNow().Date();
    const DateTime start = DisplayStartTime.Date(), end = DisplayEndTime.Date();
    // Not begun yet, so the first round is given.
    if (start > today)
        return start;
    // The end date is exclusive: once it is reached, the last day that counts is the one before
    // it.
    const DateTime last = end > today ? today : end - TimeSpan::FromDays(1);
    // Integer division drops the round in progress: with RepeatDay 7, a start on the 1st and today
    // the 17th, 16 / 7 gives 2 and the round starts on the 15th.
    const auto wholeRounds = (last - start).Days() / RepeatDay;
    return start + TimeSpan::FromDays(wholeRounds * RepeatDay);
}

DateTime QuestEventInfo::DisplayEnd() const {
    if (!IsRepeat())
        return DisplayEndTime;
    if (DisplayEndTime.Date() < Engine::Clock::UtcNow().Date())
        return DisplayEndTime.Date();
    // The day on which the next round would start, the 22nd in the example above.
    return DisplayStart() + TimeSpan::FromDays(RepeatDay);
}

}
