/*
 * Plays the bot's turn by feeding Handle the requests that a client would send, so they pass the
 * same checks. The whole turn is planned at once as a queue of timed requests, and each poll lets
 * out those that are due.
 */
#include "practice/game/match/Match.h"
#include "practice/game/rules/WireForms.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/SyncArrow.pb.h"

namespace Practice::Game {
namespace {

using Common::Types::SyncArrowState;

constexpr int Drags = 7;
constexpr double DragSeconds = 0.1;
constexpr float FullPull = 10;

// Pulled back from (0, 0), in an arc that comes round to the aim.
Wire::SyncArrow Arrow(const Wire::ShotInfo& shot, SyncArrowState state, float progress) {
    Wire::SyncArrow arrow;
    arrow.set_state(static_cast<int>(state));
    arrow.set_monster_serial(shot.monster_serial());
    // The pull grows as the turn away from the aim shrinks: at 4/7 they are about 7.6 and 10.7, at
    // 1 they are 10 and 0.
    const Vector2 aim = Vector2::Rotate(FromWire(shot.direction()), 25 * (1 - progress));
    Describe(aim * (-FullPull * std::sqrt(progress)), arrow.mutable_world_position());
    return arrow;
}

}

// It says what a client would, at a pace that the player can follow.
void Match::PlanBotTurn() {
    double at = _now;
    // After the pick at 0 come the press at 0.3, drags from 0.4 to 1.0, then release and shot at
    // 1.4; an instant skill puts all that 1.2 later.
    const auto say = [&]<class Request>(const Request& request, double thenWait) {
        _botMoves.push_back({at, std::make_shared<Request>(request)});
        at += _botThinkSeconds > 0 ? thenWait : 0;
    };
    const Bot::Plan plan = _bot.Choose(_board);
    if (plan.Instant)
        say(*plan.Instant, 1.2);
    Wire::ChangeShotActor pick;
    pick.set_monster_serial(plan.Shot.monster_serial());
    say(pick, 0.3);
    say(Arrow(plan.Shot, SyncArrowState::Press, 0), DragSeconds);
    for (int drag = 1; drag <= Drags; ++drag)
        say(Arrow(plan.Shot, SyncArrowState::Drag, static_cast<float>(drag) / Drags),
            drag < Drags ? DragSeconds : 0.4);
    say(Arrow(plan.Shot, SyncArrowState::Release, 1), 0);
    say(plan.Shot, 0);
}

void Match::PlayBotTurn() {
    if (_botMoves.empty() && _now - _phaseSince >= _botThinkSeconds)
        PlanBotTurn();
    while (!_botMoves.empty() && _botMoves.front().At <= _now) {
        // Copied out, because the shot makes Enter clear the queue while Handle still has the
        // request in use.
        const BotMove move = _botMoves.front();
        _botMoves.pop_front();
        Handle(_board.Turn, *move.Request, _now);
    }
}

}
