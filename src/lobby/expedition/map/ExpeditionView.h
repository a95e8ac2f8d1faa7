/*
 * Declares a component that is filled from outside and reports taps through the actions it is
 * given. SetData takes the whole state in one Data value, while SetPointViews takes only the
 * points and ChangeMonsterSlot a single slot. Selecting, moving, focusing and badges go by int
 * index, and PointViews and MonsterSlotViews hand out the views themselves.
 */
#pragma once

#include "engine/routine/Routine.h"
#include "lobby/expedition/map/ExpeditionOutOfScreenChecker.h"
#include "lobby/expedition/map/MapMarks.h"

namespace UI2::Lobby::Expedition {

// The map, which scrolls sideways, and the controls around it. Points are named by their place in the list.
class ExpeditionView final : public Engine::Component {
public:
    struct Data {
        bool MonsterSlotUnlocked = false;
        int RunningSlotsCount = 0;
        std::vector<ExpeditionPointView::Data> PointViewDatas;
        std::vector<ExpeditionMonsterSlotView::Data> MonsterSlotDatas; // by grade
        std::vector<ExpeditionTierLockView::Data> TierLockDatas;
    };

    // Before all else.
    void Init();
    void SetOnClickPointView(Engine::Action<int> onTheMap, Engine::Action<int> whenOutOfScreen);
    void SetOnClickStart(Engine::Action<int> action);
    void SetOnClickMonsterSlot(Engine::Action<> action);

    void SetData(const Data& data);
    void SetPointViews(const std::vector<ExpeditionPointView::Data>& points);
    void ChangeMonsterSlot(const ExpeditionMonsterSlotView::Data& slot);

    // An index of -1 can't be a place in the list, so the default names no exception.
    void DeselectAllPointView(int except = -1);
    void SelectPointView(int index); // or deselects it
    void MoveFowardAt(int index);
    // An earlier glide ends, and never arrives.
    void FocusAt(int index, Engine::Action<> onArrival);
    void ActiveBadge(int index);

    // This is a reference to the member, not a copy: a caller that keeps it sees later changes,
    // and its iterators may become invalid when the list grows.
    const std::vector<Engine::Ref<ExpeditionPointView>>& PointViews() const { return _pointViews; }
    const std::vector<Engine::Ref<ExpeditionMonsterSlotView>>& MonsterSlotViews() const {
        return _monsterSlots;
    }

protected:
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(ExpeditionView)

    void AddPoint();
    void BindPoint(int index);
    void OnScroll();

    std::vector<Engine::Ref<ExpeditionPointView>> _pointViews;
    std::vector<Engine::Ref<ExpeditionMonsterSlotView>> _monsterSlots;
    std::vector<Engine::Ref<ExpeditionTierLockView>> _tierLocks;
    std::vector<Engine::Ref<ExpeditionRunningSlotView>> _runningSlotViews;
    Engine::Ref<Engine::ScrollArea> _scrollRect;
    Engine::Ref<Engine::SceneObject> _pointViewBaseTr;
    Engine::Ref<Engine::SceneObject> _monsterSlotBaseObj;

    // Empty until it is given a value, so test it before use.
    std::optional<ExpeditionOutOfScreenChecker> _outOfScreenChecker;
    float _seenWidth = 0;
    Engine::Action<int> _onClickOnTheMap;
    Engine::Action<int> _onClickOutOfScreen;
    Engine::Action<int> _onClickStart;
    Engine::DateTime _lastUpdate;
    Engine::RoutineHandle _focusCoroutine;
};

}
