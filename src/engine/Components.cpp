#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/ComponentClasses.h"
#include "engine/physics/Collider.h"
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
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "engine/world/Camera.h"

COMPONENTS_OF_ROOM(engine) {
    // Screens
    Add<Button>();
    Add<Canvas>();
    Add<CanvasRaycaster>();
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
    Add<ScrollArea>();
    Add<Slider>();
    Add<Text>();
    Add<TextField>();
    Add<Toggle>();
    Add<ToggleGroup>();

    // Animation
    Add<Animator>();
    Add<ClipPlayer>();

    // The world
    Add<BoxCollider>();
    Add<Camera>();
    Add<SphereCollider>();
}
