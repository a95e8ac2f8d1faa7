#pragma once

#include <pugixml.hpp>

#include <functional>
#include <memory>
#include <string>

// How clips and controllers are written. Curves are written as in Curve.h, properties named as in
// AnimatedValue.h; without a length, a clip lasts until its last key or call.
//
//     <AnimationClip name="Shine" length="2" loops="true">
//         <Object path="Star" rotation="0 0 straight, 2 -360 straight" alpha="0 0, 0.3 1"/>
//         <Call time="2" operation="OnFinish" text="done"/>
//     </AnimationClip>
//
//     <AnimationController name="Monster">
//         <Parameter name="MoveSpeed" kind="Float" value="5"/>
//         <State name="Idle" loops="true" speedBy="MoveSpeed">
//             <Object path="Body" scaleY="0 1, 0.6 1.05, 1.2 1"/>
//             <To state="Attack" when="Attack, not Faint, AttackIndex is 2" fade="0.1"/>
//         </State>
//         <State name="Attack" next="Idle"> ... </State>
//         <To state="Win" when="Won"/>                            from whatever state it is in
//     </AnimationController>
namespace Engine {

class AnimationClip;
class AnimationController;

// Takes a mistake and where it stands; the rest is read all the same.
using ComplainAboutXml = std::function<void(pugi::xml_node where, std::string text)>;

std::shared_ptr<AnimationClip> ReadAnimationClip(pugi::xml_node node, const ComplainAboutXml& complain);
std::shared_ptr<AnimationController> ReadAnimationController(pugi::xml_node node,
                                                             const ComplainAboutXml& complain);

}
