/*
 * Plays the versus intro as a chain of timers and tween endings. OnSetData must come before
 * OnShow, which reads whose turn is first to decide the order of the panels. The first panel flies
 * in and its ending starts the second; then both fly out, the fight animation plays, and the
 * object destroys itself and signals the end. In an elixir match the two bursts, not the second
 * panel, decide when the panels leave. The step count is never reset, so an object serves for one
 * showing.
 */
#include "battle/hud/spare/Fight.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/entry/MatchTexts.h"
#include "battle/hud/entry/VSTeamUI.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/widgets/AnimationController.h"

#include <cmath>

DESCRIBE_COMPONENT(Hud::Fight, (), (_red, _blue, _fight, _tierInfo, _tierText, _addHpText, _isElixirMatch),
                   ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Battle::Tables;
using Common::StaticData::SoundInfo;
using Foundation::FormatText;
using Lobby::MyInfo;
using UI2::CreateFromAsset;

namespace {

// Sideways distance between a panel's resting place and where it comes from or leaves to.
constexpr float flight = 800;
constexpr float panelSeconds = 2;

}

void Fight::Created() {
    Show(_red, false);
    Show(_blue, false);
}

void Fight::OnSetData(bool firstTurnIsBlue, const OnArenaMatchResultParam::TeamInfo& blue,
                      const OnArenaMatchResultParam::TeamInfo& red) {
    _firstTurnIsBlue = firstTurnIsBlue;
    _blue->SetMatchedPlayer(blue, firstTurnIsBlue);
    _red->SetMatchedPlayer(red, !firstTurnIsBlue);

    // One rating is worked out from both players' arena points; the tier title and the extra
    // health both follow from it.
    const int elo = EloOfBattle(blue.ArenaPoint, red.ArenaPoint);
    SetLabel(_tierText, TierTitle(elo, MyInfo::Instance()->Elo()));
    SetLabel(_addHpText, FormatText("[ {0} +{1} ]", Translate("UI.Tooltip.SommonerInfo.TierAddHPInfo"),
                                    Tables().GetAdditionalSummonerHp(elo)));
    // Filled in now but kept hidden until OnShow's first timer.
    Show(_tierInfo, false);
}

void Fight::OnShow() {
    Owner().SetShown(true);
    // The panel of the side with the first turn flies in first; this is the other one, and it also
    // marks where the chain ends.
    _secondObj = _firstTurnIsBlue ? _red : _blue;
    // The tier shows from 0.2 seconds until the first panel starts at 2, except in a clan war.
    Tween::Later(0.2f,
                 {this, [this] { Show(_tierInfo, Viewer::MatchType() != ArenaMatchType::ClanWarMatch); }});
    Tween::Later(2, {this, [this] {
                         if (_isElixirMatch)
                             PlaySound(&SoundInfo::ElixerMatchEntranceSfxPath);
                         OnStartAni();
                         OnPlaySoundMotion(_firstTurnIsBlue ? _blue : _red, panelSeconds);
                     }});
}

void Fight::OnPlaySoundMotion(Ref<VSTeamUI> panel, float duration) {
    Show(_tierInfo, false);
    const glm::vec3 home = panel->Owner().Transform.LocalPosition();
    // Points away from the middle: a panel resting at x = 300 comes from the right, one at -300
    // from the left.
    const float outward = home.x >= 0 ? 1 : -1;
    if (_isElixirMatch)
        Burst(home - glm::vec3(outward * 120, 180, 0), 0.5f, 0.6f, 10);
    const Action<> next{this, [this, panel] {
                            // The first panel differs from `_secondObj` and so launches it; the
                            // second launches nothing, which ends the recursion. With elixir the
                            // second also leaves OnOutPlayer to the bursts.
                            if (panel != _secondObj)
                                OnPlaySoundMotion(_secondObj, panelSeconds);
                            else if (!_isElixirMatch)
                                OnOutPlayer();
                        }};
    panel->FlyIn({outward * flight, 0, 0}, Ease::OutBack, duration, next);
}

void Fight::Burst(glm::vec3 from, float duration, float delay, int count) {
    std::vector<Ref<SceneObject>> icons;
    for (int index = 0; index < count; ++index) {
        const Ref<SceneObject> icon = icons.emplace_back(CreateFromAsset("ui2/common:ElixirAni", &Owner()));
        icon->SetShown(false);
        icon->Transform.SetLocalPosition(from);
        const auto place = static_cast<float>(index);
        // The angle is in radians, and 20 of them come to about 66 degrees past full turns, so
        // neighbouring icons scatter in clearly different directions.
        const glm::vec3 target =
            from + Random::Float(30, 150) * glm::vec3(std::cos(20 * place), std::sin(20 * place), 0);
        Tween::Sequence()
            .Wait(delay + place * 0.03f)
            .Call({icon.Get(), [icon] { icon->SetShown(true); }})
            .Append(Tween::LocalPosition(icon, target, duration).SetEase(Ease::OutBack))
            .Join(Tween::Scale(icon, Random::Float(1.2f, 1.8f), duration / 3).SetEase(Ease::OutBack));
    }
    // Fires as the last icon sets out: for 10 icons and a delay of 0.6 that is 0.6 + 9 * 0.03 =
    // 0.87 seconds. The list is captured by value because the local one is gone by then.
    Tween::Later(delay + static_cast<float>(count - 1) * 0.03f,
                 {this, [this, icons, duration] { AniMoveTargetPosAni(icons, duration); }});
}

void Fight::AniMoveTargetPosAni(const std::vector<Ref<SceneObject>>& icons, float duration) {
    // The first icon waits a whole scatter time, so none turns back before the last has arrived:
    // with 0.5 seconds, both fall at 1.37. Each next one leaves 0.02 later.
    float delay = duration;
    for (const Ref<SceneObject>& icon : icons) {
        icon->MoveToFront();
        Tween::LocalPosition(icon, {0, 0, 0}, duration)
            .SetEase(Ease::InExpo)
            .SetDelay(delay)
            .OnEnd({this, [this, icon, isLast = icon == icons.back()] {
                        SceneObject::Destroy(icon);
                        // Each burst counts once, at its last icon. The second to gather brings
                        // the count to 2 and sends the panels out.
                        if (isLast && ++_currentStep == 2)
                            OnOutPlayer();
                    }});
        delay += 0.02f;
    }
}

void Fight::OnOutPlayer() {
    for (const Ref<VSTeamUI>& panel : {_red, _blue}) {
        const float x = panel->Owner().Transform.LocalPosition().x;
        // Continues outward from where the panel rests: 300 goes to 1100 and -300 to -1100.
        Tween::LocalX(panel, x > 0 ? x + flight : x - flight, 0.5f).SetEase(Ease::InOutBack);
    }
    // The plain wait equals the flight of 0.5 seconds; an elixir match holds 0.2 longer.
    Tween::Later(_isElixirMatch ? 0.7f : 0.5f, {this, [this] {
                                                    // Set before the object is shown, so the handler is
                                                    // in place when the animation can begin.
                                                    _fight->Finish = {this, &Fight::OnFightAniFinish};
                                                    Show(_fight, true);
                                                }});
}

void Fight::OnFightAniFinish() {
    SceneObject::Destroy(&Owner());
    OnFinishAni();
}

}
