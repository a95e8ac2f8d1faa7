/*
 * Lists the engine's own component classes for the room called engine, grouped into screens,
 * animation, sound and the world. It holds no logic beyond that: each line names one class as a
 * template argument, so the class must be declared by one of the includes above.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Skeleton.h"
#include "engine/assets/ComponentClasses.h"
#include "engine/physics/Collider.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/SoundPlayer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasRaycaster.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/SafeArea.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "engine/world/Camera.h"
#include "engine/world/LineGraphic.h"
#include "engine/world/MeshGraphic.h"
#include "engine/world/ParticlePicture.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/PostEffect.h"
#include "engine/world/ShadowProjector.h"
#include "engine/world/SpriteGraphic.h"
#include "engine/world/TrailGraphic.h"

// Within each group the classes stand in alphabetical order, which makes a gap or a duplicate easy
// to spot. A base such as AnimatedComponent has no line here: its Animate is pure virtual, so no
// object can be of that class alone.
COMPONENTS_OF_ROOM(engine) {
    // Screens
    Add<Button>();
    Add<Canvas>();
    Add<CanvasRaycaster>();
    // Some classes have no include of their own name, such as this one, ToggleGroup and the two
    // colliders; they come in with the other headers.
    Add<ColumnLayout>();
    Add<ContentFit>();
    Add<DropDown>();
    Add<FadeGroup>();
    Add<GridLayout>();
    Add<LayoutElement>();
    Add<Mask>();
    Add<Picture>();
    Add<RawPicture>();
    Add<RecyclingList>();
    Add<RowLayout>();
    Add<SafeArea>();
    Add<ScrollArea>();
    Add<Slider>();
    Add<Text>();
    Add<TextField>();
    Add<Toggle>();
    Add<ToggleGroup>();

    // Animation
    Add<Animator>();
    Add<ClipPlayer>();
    Add<Skeleton>();

    // Sound
    Add<AudioListener>();
    Add<SoundPlayer>();

    // The world
    Add<BoxCollider>();
    Add<Camera>();
    Add<LineGraphic>();
    Add<MeshGraphic>();
    Add<ParticlePicture>();
    Add<ParticleSystem>();
    Add<PostEffect>();
    Add<ShadowProjector>();
    Add<SphereCollider>();
    Add<SpriteGraphic>();
    Add<TrailGraphic>();
}
