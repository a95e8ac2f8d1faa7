/*
 * Checks that types described by macros can be used by name at run time: their fields read from
 * text, their derived kinds made, their object graphs copied and their signals connected. The
 * small Example types supply the cases, among them an abstract base, shared pointers that may form
 * a cycle, and a class with a private field. Tests work through the descriptions that TypeOf
 * returns, and compare them by address, so each type must have a single description.
 */
#include "engine/base/NumberText.h"
#include "engine/reflect/DeepCopy.h"
#include "engine/reflect/Describe.h"

#include <gtest/gtest.h>

namespace Example {

// Each value is a bit of its own, so combined names add up without clashing: "Red, Blue" is 1 | 4
// = 5.
enum class Colour { Red = 1, Green = 2, Blue = 4 };

struct Keyed {
    virtual ~Keyed() = default;
    int Id = 5;
};
struct Part {
    float Weight = 1.5f;
};
// Abstract because of Hits, so its description has no Make. An object for such a pointer has to
// come from a derived kind.
struct Deed : Keyed {
    virtual int Hits() const = 0;
    std::vector<std::shared_ptr<Deed>> Next;
    Colour Tint = Colour::Green;
};
struct Bomb : Deed {
    int Hits() const override { return 1; }
    std::shared_ptr<Part> Fuse;
    std::map<int, std::string> Names;
};

class Door : public Engine::Object {
public:
    void Open() { Opened += "open;"; }
    void Paint(std::string colour) { Opened += colour; }
    Engine::Signal<int> Knocked;
    std::string Opened;

private:
    DESCRIBED_FIELDS(Door)
    Engine::Ref<Door> _next;
};

}

DESCRIBE_ENUM(Example::Colour, (Red, Green, Blue))
DESCRIBE_RECORD(Example::Keyed, (), (Id))
DESCRIBE_RECORD(Example::Part, (), (Weight))
DESCRIBE_RECORD(Example::Deed, (Example::Keyed), (Next, Tint), Element("Next", "NextAction"),
                SubKinds<Example::Bomb>())
DESCRIBE_RECORD(Example::Bomb, (Example::Deed), (Fuse, Names))
DESCRIBE_COMPONENT(Example::Door, (), (_next, Knocked), (Open, Paint))

namespace Engine {
namespace {

using namespace Example;

TEST(DescribeTest, FieldsOfBasesAndSubKindsAreFoundByName) {
    const TypeDescription& type = TypeOf<Bomb>();
    EXPECT_EQ(type.Name, "Example.Bomb");
    EXPECT_EQ(type.ShortName, "Bomb");

    Bomb bomb;
    // Id belongs to the base Keyed, yet it is found from Bomb, and In gives its address within the
    // whole bomb. Blanks around the number are ignored.
    type.FindElement("Id")->Type().FromText(type.FindElement("Id")->In(&bomb), " 12 ");
    EXPECT_EQ(bomb.Id, 12);
    // The field is described under the element name NextAction, which replaces its own name in
    // FindElement.
    EXPECT_EQ(type.FindElement("Next"), nullptr);
    EXPECT_NE(type.FindElement("NextAction"), nullptr);

    const TypeDescription& action = TypeOf<Deed>();
    EXPECT_EQ(action.Make, nullptr);
    EXPECT_EQ(action.FindSubKind("Bomb"), &type);
}

TEST(DescribeTest, APointerTakesADerivedKindAndTellsIt) {
    std::shared_ptr<Deed> action;
    const TypeDescription& pointer = TypeOf<std::shared_ptr<Deed>>();
    pointer.Point(&action, TypeOf<Bomb>().Make(), TypeOf<Bomb>());
    ASSERT_NE(action, nullptr);
    EXPECT_EQ(action->Hits(), 1);
    EXPECT_EQ(&pointer.TargetType(&action), &TypeOf<Bomb>());
    // Part does not derive from Deed, so a pointer to Deed must refuse it.
    EXPECT_THROW(pointer.Point(&action, TypeOf<Part>().Make(), TypeOf<Part>()), InvalidCastError);
}

TEST(DescribeTest, ReadsEnumerationsByNameInAnyCaseByNumberAndCombined) {
    const struct {
        // A number is taken even if no name has that value, as 64 shows.
        const char* Text;
        int Value;
    } cases[] = {{"green", 2}, {" BLUE ", 4}, {"Red, Blue", 5}, {"64", 64}};
    for (const auto& [text, value] : cases)
        EXPECT_EQ(ParseEnumeration(TypeOf<Example::Colour>(), text), value) << text;
    EXPECT_THROW(ParseEnumeration(TypeOf<Example::Colour>(), ""), FormatError);
    EXPECT_THROW(ParseEnumeration(TypeOf<Example::Colour>(), "Pink"), FormatError);
    EXPECT_EQ(EnumName(Example::Colour::Blue), "Blue");
    // 9 has no name of its own, so the number itself is written.
    EXPECT_EQ(EnumName(static_cast<Example::Colour>(9)), "9");
}

TEST(DescribeTest, ReadsNumbersAndRefusesWhatIsNone) {
    EXPECT_EQ(ParseInteger(" +7 ", 0, 9), 7);
    EXPECT_FLOAT_EQ(ParseFloat("1,234.5"), 1234.5f);
    EXPECT_FLOAT_EQ(ParseFloat(" 2.5e1 "), 25.f);
    EXPECT_TRUE(ParseBoolean(" True "));
    // A comma between thousands is accepted by ParseFloat but not here. Text that is no number
    // gives a FormatError, while a number out of range gives an OverflowError.
    for (const char* text : {"", "7a", "1,000", "+-7", "0x10"})
        EXPECT_THROW(ParseInteger(text, -9999, 9999), FormatError) << text;
    EXPECT_THROW(ParseInteger("300", 0, 255), OverflowError);
    EXPECT_THROW(ParseUnsigned("-1", 255), FormatError);
    EXPECT_THROW(ParseBoolean("1"), FormatError);
    EXPECT_EQ(FormatFloat(75.f), "75");
    EXPECT_EQ(FormatFloat(0.1f), "0.1");
}

TEST(DeepCopyTest, KeepsSharingAndCyclesAndClasses) {
    auto bomb = std::make_shared<Bomb>();
    bomb->Fuse = std::make_shared<Part>(Part{3});
    bomb->Names = {{1, "one"}};
    auto second = std::make_shared<Bomb>();
    second->Fuse = bomb->Fuse;
    // The list holds a neighbour that shares the fuse, a null, and the bomb itself, which closes a
    // cycle.
    bomb->Next = {second, nullptr, bomb};

    std::shared_ptr<Deed> source = bomb, copy;
    DeepCopy().Value(TypeOf<std::shared_ptr<Deed>>(), &copy, &source);
    bomb->Next.clear(); // the test's own cycle

    const auto copied = std::dynamic_pointer_cast<Bomb>(copy);
    ASSERT_NE(copied, nullptr);
    EXPECT_NE(copied, bomb);
    EXPECT_EQ(copied->Names, bomb->Names);
    ASSERT_EQ(copied->Next.size(), 3u);
    EXPECT_EQ(copied->Next[1], nullptr);
    // The cycle leads back to the copy and not to the original. Likewise both copied bombs share
    // one new fuse.
    EXPECT_EQ(copied->Next[2], copied);
    EXPECT_NE(copied->Fuse, bomb->Fuse);
    EXPECT_EQ(copied->Fuse, std::dynamic_pointer_cast<Bomb>(copied->Next[0])->Fuse);
    EXPECT_EQ(copied->Fuse->Weight, 3);
    // Without this the copy would own itself through its list and never be freed.
    copied->Next.clear();
}

TEST(DescribeTest, SignalsCallOperationsByName) {
    Door first, second;
    const TypeDescription& type = TypeOf<Door>();
    const FieldDescription* knocked = type.FindField("Knocked");
    knocked->Type().Listen(knocked->In(&first), second, *type.FindOperation("Open"), {});
    knocked->Type().Listen(knocked->In(&first), second, *type.FindOperation("Paint"), {});
    // Open takes no argument and ignores the 3. Paint takes a string and receives it as "3".
    first.Knocked(3);
    EXPECT_EQ(second.Opened, "open;3");
}

}
}
