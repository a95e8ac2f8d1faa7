/*
 * Shows a stage's spoken and written lines on the tutorial overlay and ends the condition once
 * they have had their time. OnInit reads the parameters into fields, and Start works from those:
 * it waits out a delay where the kind has one, shows the text, waits for it and calls Clear. Talk
 * gives the two message kinds a common block on input and the task of the message that is up, so
 * that a release in mid-message can withdraw it. The speech bubble blocks nothing and remembers
 * the overlay that it was shown on instead.
 */
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "ui/Widgets.h"

// The kinds through which a stage talks to the player. Their step waits until all is said.
namespace Battle::ConditionClass {

using namespace Engine;
using Common::Types::NpcFaceType;
using Common::Types::NpcMessageAnimationType;
using Common::Types::SpeakerNpcType;
using UI2::Translate;

// Blocks the arena while it has a message up.
class Talk : public AbstractCondition, public IStartableCondition {
protected:
    // Keeps the task in _message before the caller yields on it, so that OnRelease knows what to
    // withdraw if the condition ends while the message is still up. A second call replaces the
    // task of the first, so only the latest message can be withdrawn.
    TutorialMessage::Task Await(TutorialMessage::Task message) {
        BlockInput(true);
        return _message = std::move(message);
    }
    void Finish() {
        BlockInput(false);
        Clear();
    }

private:
    void OnRelease() override {
        // The overlay may be gone by now, hence Current() and the test. The task handed over may
        // have ended already, or be empty if Start never reached a message.
        if (const auto overlay = TutorialMessage::Current())
            overlay->Withdraw(_message);
    }

    TutorialMessage::Task _message;
};

class TutorialNpcMessage final : public Talk {
    // The defaults serve the single line that is given by its Locale alone.
    struct MessageData {
        std::string Locale;
        SpeakerNpcType SpeakerType = SpeakerNpcType::Npc_1;
        NpcFaceType FaceType = NpcFaceType::Default;
        NpcMessageAnimationType AnimationType = NpcMessageAnimationType::None;
    };

    ConditionDescInfo GetDesc() const override {
        return {"스토리모드등에서 Npc 대사가 나오게 한다.[1]~[4]로 묶여 있는 것들을 순서대로 넣어야 하고, "
                "그게 하나의 대사 세트이다.",
                ParamList{
                    {"[Additional[반투명 검은 배경할지?[BlackBackground]", ParamType::Additional,
                     ValueType::String, true},
                    {"딜레이 시간", ParamType::DelayTime, ValueType::Float, true},
                    {"메세지 출력 시간(없으면 무제한)", ParamType::Time, ValueType::Float, true},
                    {"로케일[1]", ParamType::Locale, ValueType::String, true},
                    {"누가 나와서 말할지[2]", ParamType::SpeakerNpcType, ValueType::Enumeration, true},
                    {"Npc 얼굴 표정[3]", ParamType::NpcFaceType, ValueType::Enumeration, true},
                    {"Npc 애니메이션[4]", ParamType::NpcMessageAnimationType, ValueType::Enumeration, true}}};
    }

    void OnInit() override {
        using ParamParser::GetEnumAll;
        const auto keys = ParamParser::GetAll(param, ParamType::Locale);
        const auto speakers = GetEnumAll<SpeakerNpcType>(param, ParamType::SpeakerNpcType);
        const auto faces = GetEnumAll<NpcFaceType>(param, ParamType::NpcFaceType);
        const auto animations =
            GetEnumAll<NpcMessageAnimationType>(param, ParamType::NpcMessageAnimationType);
        // The four lists are matched by position: with three entries in each, the second line
        // takes the second key, speaker, face and animation. Four empty lists also pass, since 0
        // equals 0, and then there is nothing to say.
        if (speakers.size() == keys.size() && faces.size() == keys.size() &&
            animations.size() == keys.size()) {
            for (size_t line = 0; line < keys.size(); ++line)
                _messageDatas.push_back({keys[line], speakers[line], faces[line], animations[line]});
        } else if (keys.size() == 1) {
            // A single key whose other lists do not fit ignores them all. One key with one speaker
            // but no face is still spoken by the default speaker.
            _messageDatas.push_back({keys.front()});
        } else {
            // Two keys with one speaker, for example, end here: no line is stored, and the delay
            // and the time keep their defaults.
            return LogError("TutorialNpcMessage Locale FaceType AnimationType count mismatched!");
        }
        _delayTime = FloatOr(ParamType::DelayTime, _delayTime);
        _time = FloatOr(ParamType::Time, _time);
    }

    Routine Start() override {
        co_yield Seconds{_delayTime};
        for (const MessageData& line : _messageDatas) {
            // Yielding on each message before the loop goes on is what puts the lines one after
            // another. The time counts for each line by itself, so three lines of 5 seconds may
            // take 15.
            co_yield Await(TutorialMessage::Instance()->OnShowNpcMessage(
                Translate(line.Locale), line.SpeakerType, line.FaceType, line.AnimationType, _time,
                HasSwitch("BlackBackground"), true, false));
            // Looked up anew, because the overlay may have gone during the wait. The break leaves
            // only the loop, so Finish still gives the input back.
            if (!TutorialMessage::Current())
                break; // the battle is over
        }
        Finish();
    }

    std::vector<MessageData> _messageDatas;
    float _delayTime = 0;
    float _time = 9999; // until it is tapped
};
CONDITION_KIND(TutorialNpcMessage)

class TutorialSystemMessage final : public Talk {
    ConditionDescInfo GetDesc() const override { return {}; }
    void OnInit() override { LocaleKey = ParamParser::GetString(param, ParamType::Locale); }

    Routine Start() override {
        co_yield Await(TutorialMessage::Instance()->OnShowDirectionMessage(Translate(LocaleKey)));
        Finish();
    }

    std::string LocaleKey;
};
CONDITION_KIND(TutorialSystemMessage)

class SummonerSpeechBubble final : public AbstractCondition, public IStartableCondition {
    ConditionDescInfo GetDesc() const override { return {}; }

    void OnInit() override {
        _summonerTeam = ParamParser::GetTeam(param);
        _localeKey = ParamParser::GetString(param, ParamType::Locale);
        _delayTime = ParamParser::GetFloat(param, ParamType::DelayTime);
        _time = ParamParser::GetFloat(param, ParamType::Time);
    }

    Routine Start() override {
        co_yield Seconds{_delayTime};
        // Set only after the delay: a release before that finds null and hides nothing. Afterwards
        // Hide speaks to the same overlay that shows the bubble.
        _shownOn = TutorialMessage::Instance();
        _shownOn->OnShowSummonerSpeechBubbleMessage(_summonerTeam == MyTeam(), Translate(_localeKey));
        co_yield Seconds{_time};
        Hide();
        Clear();
    }

    void OnRelease() override { Hide(); }

    void Hide() {
        // The exchange empties the field before the call, so the bubble is hidden once although
        // both Start and OnRelease come here.
        if (const auto overlay = std::exchange(_shownOn, nullptr))
            overlay->OnHideSpeechBubbleMessage();
    }

    TeamType _summonerTeam{};
    std::string _localeKey;
    float _delayTime = 0, _time = 0;
    Ref<TutorialMessage> _shownOn;
};
CONDITION_KIND(SummonerSpeechBubble)

}
