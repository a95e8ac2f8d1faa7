#pragma once

#include "engine/base/Signal.h"
#include "lobby/ranking/group/GroupLeagueListElement.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class ScrollArea;
}

namespace UI2 {
class Countdown;
}

namespace Ranking {

// The running round: the group in its order, and the lines above which players rise and below which they
// fall.
class GroupLeagueInProgress final : public Engine::Component {
public:
    Engine::Signal<> OnEndTimer; // not for a round that was over when it was shown

    void Show(const Lobby::GroupLeagueHelper::InProgressData& data);
    // With two rows above it.
    void FocusAtMine();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(GroupLeagueInProgress)

    void FillRows(const Lobby::GroupLeagueHelper::InProgressData& data);
    void PutBehindRank(Engine::SceneObject& marker, int rank) const;
    void StartTimer(Engine::DateTime end);

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<UI2::Countdown> _timer;
    Engine::Ref<Engine::Picture> _tierIcon;
    std::vector<Engine::Ref<GroupLeagueListElement>> _highRankerElements;
    Engine::Ref<Engine::ScrollArea> _list;
    Engine::Ref<GroupLeagueListElement> _element;
    Engine::Ref<Engine::SceneObject> _upElementTr;
    Engine::Ref<Engine::SceneObject> _downElementTr;

    UI2::TemplateRows<GroupLeagueListElement> _elementsPool;
    int _myRankIndex = -1;
};

}
