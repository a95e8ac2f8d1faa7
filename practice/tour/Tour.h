#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <functional>
#include <set>
#include <string>

namespace Battle {
class ArenaEntity;
}

namespace Practice {

// Plays a player's first evening in short: from the title through the story's first stages and the lessons of
// the lobby into a rated battle, to its result, and into its replay. Whoever has part of that behind them
// goes on from there: a newcomer's tour breaks off in the middle of the lessons, as players do, and the next
// one has to arrive. Each station leaves a picture.
class Tour {
public:
    struct Options {
        std::string PictureFolder;
        int BattleSpeed = 1;         // so many times as fast as the clock; that of the services too
        bool StartsInBattle = false; // the client goes from the lobby straight into one
        // Called when the first crafted cube opens, and never returns.
        std::function<void()> BreakOff = nullptr;
    };
    explicit Tour(Options options) : _options(std::move(options)) {}

    Engine::Routine Walk();

    bool HasArrived() const { return _hasArrived; }
    // What it waits for, or waited for in vain: "the lobby".
    const std::string& Awaited() const { return _awaited; }
    // Why it ended early, in a sentence.
    const std::string& Trouble() const { return _trouble; }

private:
    // Throws when a box comes up instead, or nothing for so long. One a minute may tell of a bad line.
    Engine::Routine Await(std::string what, std::function<bool()> hasCome, double mostSeconds = 120);
    // Once it can be pressed.
    Engine::Routine Press(std::string name, std::string station = "");
    // In the message box that is open.
    Engine::Routine GiveFirstAnswer();

    Engine::Routine EnterTheLobby();
    Engine::Routine PlayStage(Engine::Ref<Battle::ArenaEntity> arena);
    Engine::Routine CloseGreetings();
    Engine::Routine LearnTheLobby();
    Engine::Routine BreakOffAtTheFirstCube();
    Engine::Routine Fight();
    Engine::Routine PlayTurns(Engine::Ref<Battle::ArenaEntity> arena);
    Engine::Routine LookIntoTheReplay();

    // As soon as it has stood for a moment.
    Engine::Routine Catch(std::string station, std::function<bool()> isThere);
    void TakePicture(const std::string& station); // the first time only

    const Options _options;
    std::set<std::string> _stations;
    std::string _awaited = "the title";
    double _lineWasBadAt = -1e9;
    std::string _trouble;
    bool _hasArrived = false;
};

}
