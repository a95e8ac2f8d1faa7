/*
 * Binds a quest to a panel of texts, progress display and reward cell. OnInit clears the former
 * state, then shows either the empty state or the quest whose records FindRecords has looked up.
 * RefreshProgress compares the player's counter with the target and stores the outcome in
 * _canComplete, which also drives the claim button. The text methods read _composition, so they
 * may run only after a successful lookup.
 */
#include "lobby/quests/SetQuestInfo.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/shared/StringUtility.h"
#include "lobby/quests/QuestRewardElement.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::SetQuestInfo, (),
                   (_summaryText, _titleText, _descText, _progressText, _progressImage, _fullProgressImage,
                    _rewardElement, _empty),
                   ())

namespace UI2::Lobby::Quests {

using namespace Engine;

void SetQuestInfo::Created() {
    if (_rewardElement)
        _rewardElement->OnButtonClick.Add({this, &SetQuestInfo::OnRewardButtonDown});
}

void SetQuestInfo::OnInit(std::shared_ptr<Quest> quest, bool isNew) {
    // The records of the former quest are dropped before the new lookup, so a lookup that fails
    // leaves none of them behind.
    _quest = std::move(quest);
    _questInfo = nullptr;
    _composition = nullptr;
    _canComplete = false;
    if (_rewardElement)
        _rewardElement->CanReceive(false);
    if (isNew)
        PlaySound(&::Common::StaticData::SoundInfo::CreateQuestSfxPath);

    Owner().SetShown(true);
    for (const Ref<Component>& widget : std::initializer_list<Ref<Component>>{
             _summaryText, _titleText, _descText, _progressText, _progressImage, _rewardElement})
        Show(widget, _quest != nullptr);
    // Stays hidden until RefreshProgress finds that the quest can be completed.
    Show(_fullProgressImage, false);
    Show(_empty, _quest == nullptr);
    if (_quest == nullptr)
        return ShowNoQuest(isNew);
    // The steps below read _questInfo and _composition, so a quest without them stops here, and
    // its reward cell is hidden.
    if (!FindRecords())
        return Show(_rewardElement, false);

    RefreshProgress();
    SetLabel(_summaryText, _questInfo->SummaryText.GetValue());
    SetLabel(_titleText, _questInfo->TitleText.GetValue());
    SetLabel(_descText, MakeDescText(_questInfo->DescText));
    if (_rewardElement)
        _rewardElement->OnSetData(*_composition);
}

void SetQuestInfo::ShowNoQuest(bool isNew) {
    if (isNew)
        SystemMessage::Show(Translate("UI.Quest.Complete.All"));
    // A panel with an _empty widget stays open to show it. One without hides itself completely and
    // calls OnEndQuest.
    if (_empty)
        return;
    Owner().SetShown(false);
    OnEndQuest();
}

// _questInfo is set last, once the goal is known to exist, so whenever it is set _composition is
// set too. RefreshProgress relies on this when it tests _questInfo alone.
bool SetQuestInfo::FindRecords() {
    const auto info = InfoOf(_quest->infoId);
    if (info == nullptr)
        Debug::LogErrorFormat("QuestInfo not found, Id : {}", _quest->infoId);
    else if (_composition = GoalOf(*info); _composition == nullptr)
        Debug::LogErrorFormat("Invalid Quest Composition, Id : {}", info->Id);
    else
        _questInfo = info;
    return _questInfo != nullptr;
}

void SetQuestInfo::RefreshProgress() {
    if (_questInfo == nullptr)
        return;
    const int value = ProgressOf(*_questInfo);
    const int target = TargetOf(*_composition);
    _canComplete = CanComplete(*_quest);
    Show(_fullProgressImage, _canComplete);
    if (_rewardElement)
        _rewardElement->CanReceive(_canComplete);
    // A league goal shows the name of the league to reach, since its value is a tier and not a
    // count; other goals read like 3/10.
    SetLabel(_progressText,
             AimsAtALeague() ? TargetText() : Foundation::FormatText("{0}/{1}", value, target));
    // The text gives way to the full-progress image only where that widget exists; elsewhere it
    // stays visible at completion.
    Show(_progressText, !(_fullProgressImage && _canComplete));
    // Comparing first caps the bar: 12 of 10 fills it to 1, as does 0 of 0, without a call to
    // ShareOf. A value of 3 with a target of 10 goes to ShareOf.
    if (_progressImage)
        _progressImage->SetFillAmount(value >= target ? 1 : ShareOf(value, target));
}

bool SetQuestInfo::AimsAtALeague() const {
    return _composition->ProgressKey == ::Common::Constants::ProgressKey::PromoteGroupLeague;
}

std::string SetQuestInfo::TargetText() const {
    const int target = TargetOf(*_composition);
    return AimsAtALeague() ? ::Lobby::GroupLeagueHelper::GetLeagueName(target) : std::to_string(target);
}

std::string SetQuestInfo::MakeDescText(const ::Common::LocaleType& text) const {
    const std::string words = text.Key.empty() ? "" : text.GetValue();
    const int places = ::Common::Utility::StringUtility::GetFormatParameterCount(words);
    // A description may hold one placeholder at most, which takes the target: "Win {0} games" with
    // a target of 5 becomes "Win 5 games". Two or more throw, because there is just one value to
    // fill in, and a text without any is returned as it stands.
    if (places > 1)
        throw FormatError(fmt::format("Parameter count not allowable,count : {}, str : {}", places, words));
    return places == 0 ? words : Foundation::FormatText(words, TargetText());
}

}
