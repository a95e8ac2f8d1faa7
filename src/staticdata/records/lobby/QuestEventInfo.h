#pragma once

#include "engine/base/DateTime.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"

namespace Common::StaticData::Quest {

// When the quests of an event run and when it is shown. A repeating event counts in whole days, UTC.
struct QuestEventInfo : IntegerKeyData {
    bool IsRepeat() const { return RepeatDay > 0; }
    Engine::DateTime WorkingStart() const { return IsRepeat() ? WorkingStartTime.Date() : WorkingStartTime; }
    Engine::DateTime WorkingEnd() const { return IsRepeat() ? WorkingEndTime.Date() : WorkingEndTime; }
    // Of a repeating event, the repetition of today.
    Engine::DateTime DisplayStart() const;
    Engine::DateTime DisplayEnd() const;

    bool IsCanWorking(Engine::DateTime time) const { return WorkingStart() <= time && time <= WorkingEnd(); }
    bool IsCanDisplay(Engine::DateTime time) const { return DisplayStart() <= time && time <= DisplayEnd(); }
    // Whether a quest that dates from `time` may be taken anew.
    bool IsCanReceive(Engine::DateTime time) const { return time < DisplayStart(); }

    int RepeatDay = 0;
    Engine::DateTime WorkingStartTime;
    Engine::DateTime WorkingEndTime;
    Engine::DateTime DisplayStartTime;
    Engine::DateTime DisplayEndTime;
    LocaleType TitleText;
    LocaleType DescText;
    int Order = 0;
};

}
