/*
 * Turns the XML of clips and controllers into the plain data that is played. Each element's
 * attributes go through one helper, which fills in the wanted fields and then complains about
 * whatever is left over. Mistakes are handed to the caller's function and reading goes on with the
 * defaults. Clips on their own and clips inside states share the same reading of their children,
 * after which a missing length is worked out. A controller is read in full before the names within
 * it are checked, because they may point forward.
 */
#include "engine/animation/AnimationReader.h"

#include "engine/animation/AnimatedValue.h"
#include "engine/animation/AnimationController.h"
#include "engine/base/NumberText.h"
#include "engine/base/Split.h"
#include "engine/reflect/Describe.h"

#include <fmt/format.h>

#include <algorithm>

// ReadParameter relies on this description to turn the text of `kind` into a value.
DESCRIBE_ENUM(Engine::AnimationController::ParameterKind, (Float, Int, Bool, Trigger))

namespace Engine {
namespace {

using Condition = AnimationController::Condition;

// Reads the attributes of one element and complains about those that it does not know.
class Attributes {
public:
    Attributes(pugi::xml_node node, const ComplainAboutXml& complain) : _node(node), _complain(complain) {}

    // Calls `take` with the text, if there is any; what it throws is a complaint.
    template <class Take>
    Attributes& Read(std::string_view name, Take take) {
        const pugi::xml_attribute attribute = _node.attribute(std::string(name).c_str());
        // Noted whether or not the attribute is present. Only the view is kept, so a name must
        // outlive this object; the callers pass literals.
        _known.push_back(name);
        if (attribute)
            Try(attribute, take);
        return *this;
    }
    // If parsing throws, the assignment does not happen and the field keeps its default.
    Attributes& Number(std::string_view name, float& value) {
        return Read(name, [&](std::string_view text) { value = ParseFloat(text); });
    }
    Attributes& Truth(std::string_view name, bool& value) {
        return Read(name, [&](std::string_view text) { value = ParseBoolean(text); });
    }
    Attributes& Text(std::string_view name, std::string& value) {
        return Read(name, [&](std::string_view text) { value = text; });
    }

    // Those that say where it goes are the bundle's to read.
    Attributes& OfAnyRecipe() {
        _known.insert(_known.end(), {"name", "field"});
        return *this;
    }
    // Has to come last in a chain, since it objects to every attribute that no earlier step has
    // named.
    void NothingElse() {
        Others([](std::string_view name, std::string_view) {
            throw FormatError(fmt::format("There is no attribute {} here", name));
        });
    }
    // Each attribute gets its own Try, so one that throws does not keep the rest from being read.
    template <class Take>
    void Others(Take take) {
        for (const pugi::xml_attribute attribute : _node.attributes())
            if (std::ranges::find(_known, attribute.name()) == _known.end())
                Try(attribute, [&](std::string_view text) { take(attribute.name(), text); });
    }

private:
    // Error and what derives from it become a complaint that begins with the attribute's name;
    // other exceptions pass through to the caller.
    template <class Take>
    void Try(pugi::xml_attribute attribute, const Take& take) {
        try {
            take(attribute.value());
        } catch (const Error& error) {
            _complain(_node, fmt::format("{}: {}", attribute.name(), error.what()));
        }
    }

    pugi::xml_node _node;
    // Not owned. The function has to outlive this object, which holds because each reader uses it
    // only within its own call.
    const ComplainAboutXml& _complain;
    std::vector<std::string_view> _known;
};

// Each attribute but `path` can become a track. With path="Star", a rotation and an alpha there
// are two tracks, both with the path Star. The path is read before Others begins, so it may stand
// anywhere in the element. A curve that cannot be parsed adds no track, as the parsing comes
// before the push.
void ReadObject(AnimationClip& clip, pugi::xml_node node, const ComplainAboutXml& complain) {
    std::string path;
    Attributes attributes(node, complain);
    attributes.Text("path", path).Others([&](std::string_view name, std::string_view text) {
        // Tests the name alone. Whether the object really has such a value turns out in
        // ClipPlayback::Bind, when the clip starts.
        if (!AnimatedValue::IsName(name))
            throw FormatError("nothing of this name can be animated");
        clip.Tracks.push_back({path, std::string(name), Curve::Parse(text)});
    });
}

void ReadCall(AnimationClip& clip, pugi::xml_node node, const ComplainAboutXml& complain) {
    AnimationClip::Call call;
    Attributes(node, complain)
        .Number("time", call.Time)
        .Text("operation", call.Operation)
        .Text("text", call.Text)
        .Text("path", call.Path)
        .NothingElse();
    if (call.Operation.empty())
        complain(node, "This calls no operation");
    // Keeps the calls sorted by time, as ClipPlayback walks them in order and stops at the first
    // that is not yet due. A call goes behind those of the same time: written times 2, 1, 2 become
    // 1, the first 2, the second 2.
    clip.Calls.insert(std::ranges::upper_bound(clip.Calls, call.Time, {}, &AnimationClip::Call::Time),
                      std::move(call));
}

// False when the element has nothing to do with clips.
bool ReadPart(AnimationClip& clip, pugi::xml_node node, const ComplainAboutXml& complain) {
    const std::string_view name = node.name();
    if (name == "Object")
        ReadObject(clip, node, complain);
    else if (name == "Call")
        ReadCall(clip, node, complain);
    else
        return false;
    return true;
}

// Needs all tracks and calls, so it runs after the children are read. A positive length stands as
// written. Otherwise the latest end counts: tracks that end at 0.6 and 1.2 and a last call at 2
// give 2.
void SetLength(AnimationClip& clip) {
    if (clip.Length > 0)
        return;
    for (const AnimationClip::Track& track : clip.Tracks)
        clip.Length = std::max(clip.Length, track.Values.LastTime());
    // ReadCall keeps them sorted, so the last one is the latest.
    if (!clip.Calls.empty())
        clip.Length = std::max(clip.Length, clip.Calls.back().Time);
}

// "Attack", "not Faint", "Index is 2", "Speed above 3", "Speed below 3"
Condition ReadCondition(std::string_view text) {
    using Test = enum Condition::Test;
    // The number of words picks the form: "Index is 2" has three and gives Index, Is and 2. Three
    // words with an unknown one in the middle fall through to the error, as do two that do not
    // begin with "not".
    const std::vector<std::string_view> words = Words(text);
    if (words.size() == 1)
        return {std::string(words[0]), Test::IsOn};
    if (words.size() == 2 && words[0] == "not")
        return {std::string(words[1]), Test::IsOff};
    if (words.size() == 3)
        for (const auto& [word, test] :
             {std::pair("is", Test::Is), {"above", Test::Above}, {"below", Test::Below}})
            if (words[1] == word)
                return {std::string(words[0]), test, ParseFloat(words[2])};
    throw FormatError(fmt::format("\"{}\" is no condition", text));
}

AnimationController::Transition ReadTransition(pugi::xml_node node, const ComplainAboutXml& complain) {
    AnimationController::Transition transition;
    Attributes(node, complain)
        .Text("state", transition.To)
        .Read("when",
              [&](std::string_view text) {
                  // An error in one part leaves this loop and becomes a complaint about the whole
                  // attribute.
                  for (const std::string_view part : Split(text, ','))
                      transition.When.push_back(ReadCondition(part));
              })
        .Truth("atEnd", transition.AtEnd)
        .Number("fade", transition.Fade)
        .NothingElse();
    return transition;
}

AnimationController::State ReadState(pugi::xml_node node, const ComplainAboutXml& complain) {
    AnimationController::State state;
    // `next` and `fade` describe one more transition, which has no conditions and waits for the
    // end of the clip. This `fade` belongs to it alone; each To element has its own.
    AnimationController::Transition next{.AtEnd = true};
    Attributes(node, complain)
        .Text("name", state.Name)
        .Number("length", state.Clip.Length)
        .Truth("loops", state.Clip.Loops)
        .Number("speed", state.Speed)
        .Text("speedBy", state.SpeedBy)
        .Text("next", next.To)
        .Number("fade", next.Fade)
        .NothingElse();
    for (const pugi::xml_node child : node.children()) {
        // Text and comments between the elements are passed over. ReadPart has the first try, so
        // what gets past this line is either a To or a mistake.
        if (child.type() != pugi::node_element || ReadPart(state.Clip, child, complain))
            continue;
        if (std::string_view(child.name()) == "To")
            state.Leaves.push_back(ReadTransition(child, complain));
        else
            complain(child, fmt::format("A state has no {}", child.name()));
    }
    // Goes behind the To elements because Animator takes the first transition that holds. A state
    // with a To for Attack and next="Idle" still goes to Attack at its end if the conditions for
    // that are met.
    if (!next.To.empty())
        state.Leaves.push_back(std::move(next));
    SetLength(state.Clip);
    return state;
}

AnimationController::Parameter ReadParameter(pugi::xml_node node, const ComplainAboutXml& complain) {
    AnimationController::Parameter parameter;
    Attributes(node, complain)
        .Text("name", parameter.Name)
        .Read("kind",
              [&](std::string_view text) {
                  TypeOf<AnimationController::ParameterKind>().FromText(&parameter.Kind, text);
              })
        .Read("value",
              [&](std::string_view text) {
                  // Switches are stored as numbers, since Animator tests them as zero or not zero.
                  parameter.Value = text == "true" ? 1 : text == "false" ? 0 : ParseFloat(text);
              })
        .NothingElse();
    return parameter;
}

void CheckParameter(const AnimationController& controller, const std::string& name, pugi::xml_node node,
                    const ComplainAboutXml& complain) {
    if (std::ranges::find(controller.Parameters, name, &AnimationController::Parameter::Name) ==
        controller.Parameters.end())
        complain(node, fmt::format("There is no parameter \"{}\"", name));
}

// Complains but removes nothing. Animator passes over a transition whose target it cannot find,
// and reads an unknown parameter as 0.
void CheckNames(const AnimationController& controller, const AnimationController::Transition& transition,
                pugi::xml_node node, const ComplainAboutXml& complain) {
    if (controller.Find(transition.To) == nullptr)
        complain(node, fmt::format("There is no state \"{}\" to go to", transition.To));
    for (const Condition& condition : transition.When)
        CheckParameter(controller, condition.Parameter, node, complain);
}

}

std::shared_ptr<AnimationClip> ReadAnimationClip(pugi::xml_node node, const ComplainAboutXml& complain) {
    auto clip = std::make_shared<AnimationClip>();
    Attributes(node, complain)
        .OfAnyRecipe()
        .Number("length", clip->Length)
        .Truth("loops", clip->Loops)
        .NothingElse();
    for (const pugi::xml_node child : node.children())
        if (child.type() == pugi::node_element && !ReadPart(*clip, child, complain))
            complain(child, fmt::format("An animation clip has no {}", child.name()));
    SetLength(*clip);
    return clip;
}

std::shared_ptr<AnimationController> ReadAnimationController(pugi::xml_node node,
                                                             const ComplainAboutXml& complain) {
    auto controller = std::make_shared<AnimationController>();
    Attributes(node, complain).OfAnyRecipe().NothingElse();
    for (const pugi::xml_node child : node.children()) {
        // Text and comments have an empty name, match none of the branches below and are no
        // mistake.
        const std::string_view name = child.name();
        if (name == "Parameter")
            controller->Parameters.push_back(ReadParameter(child, complain));
        else if (name == "State")
            controller->States.push_back(ReadState(child, complain));
        else if (name == "To")
            controller->FromAnywhere.push_back(ReadTransition(child, complain));
        else if (child.type() == pugi::node_element)
            complain(child, fmt::format("An animation controller has no {}", name));
    }
    if (controller->States.empty())
        complain(node, "An animation controller needs at least one state");
    // All states and parameters are known by now, so a state may lead to one written after it.
    // Complaints point to the controller's element, because the states keep no node of their own.
    for (const AnimationController::State& state : controller->States) {
        if (!state.SpeedBy.empty())
            CheckParameter(*controller, state.SpeedBy, node, complain);
        for (const AnimationController::Transition& transition : state.Leaves)
            CheckNames(*controller, transition, node, complain);
    }
    for (const AnimationController::Transition& transition : controller->FromAnywhere)
        CheckNames(*controller, transition, node, complain);
    return controller;
}

}
