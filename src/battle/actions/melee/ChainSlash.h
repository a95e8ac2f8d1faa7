#pragma once

#include "battle/actions/melee/Slashing.h"

namespace Actions {

// A slash in which the monster hops from victim to victim, and then back. Its DirectingMoveController moves
// it, by the lock-on records of the script.
template <class Base>
class ChainSlashing : public Slashing<Base> {
protected:
    template <class Record>
    explicit ChainSlashing(const Record& info)
        : Slashing<Base>(info, ScriptedPush::Look::ShakeAtEnd), _offset(info.Offset) {}

    // Starts the hops. False when the script has none.
    bool DirectingMoveProcess();
    // True in the one frame in which the monster is back.
    bool ComesBack(int frameCount);
    bool IsHopping() const { return _moveEndFrame.has_value(); }
    void StopMovers() override;

private:
    void OnMoveProcessBegin();
    void OnMoveProcessEnd() { this->PlayActionAnimation(); }

    Data::RecordPart<Data::Action::OffsetInfo> _offset;
    std::optional<int> _moveEndFrame;
};

// The chain of a monster at rest: it waits for its do-action frame, may push, and ends with its effect. Hits
// that are still to come then are not shown.
template <class Base>
class RestingChainSlash : public ChainSlashing<Base> {
public:
    void UpdateAction(int frameCount) final;

protected:
    using ChainSlashing<Base>::ChainSlashing;

    void ReadScript();
    virtual void Strike(int frameCount, bool shakes) = 0;
};

extern template class ChainSlashing<BaseComboAction>;
extern template class ChainSlashing<BaseSlingAction>;
extern template class ChainSlashing<BaseAutoAction>;
extern template class RestingChainSlash<BaseComboAction>;
extern template class RestingChainSlash<BaseAutoAction>;

namespace ComboAction {

class ChainSlash final : public RestingChainSlash<BaseComboAction> {
public:
    using Record = Data::ComboAction::ChainSlash;

    explicit ChainSlash(const Record& info) : RestingChainSlash(info) {}
    void Activate(Ref<Actor> activator) override;

private:
    void Strike(int frameCount, bool shakes) override;
};

}

namespace SlingAction {

// Starts at once, shows no push, and ends when its effect is over and the monster is back.
class ChainSlash final : public ChainSlashing<BaseSlingAction> {
public:
    using Record = Data::SlingAction::ChainSlash;

    explicit ChainSlash(const Record& info) : ChainSlashing(info) {}
    void Activate(Ref<ActorBase> target) override;
    void UpdateAction(int frameCount) override;

private:
    void OnEffectAttach();

    bool _hasHops = false;
};

}

}
