/*
 * Feeds short XML texts to the deserializer and compares the resulting records with the defaults
 * of their classes. The described types cover enums, numbers, text, a structure, a shared record,
 * lists, a subclass and an abstract base. ReadMoves wraps record elements in a root and returns
 * them as Move pointers; other tests call Deserialize directly to check rules for whole documents.
 * The last test writes a record with XmlSerializer and reads it back.
 */
#include "staticdata/tables/XmlDeserializer.h"
#include "staticdata/tables/XmlSerializer.h"

#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"

#include "engine/base/Errors.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/Vector2.h"

#include <gtest/gtest.h>

namespace XmlExample {

using Common::Types::TeamType;

struct Splash {
    float Radius = 1;
    int Count = 2;
};
// The defaults are not zero, so a test can tell a field left alone from one that was reset. Main
// starts as 5, 5, unlike Splash's own 1, 2, which shows whether the reader filled the existing
// object or made a new one.
struct Move : Common::StaticData::IntegerKeyData {
    TeamType Team = TeamType::Gray;
    float Speed = 7;
    std::string Text;
    Common::LocaleType Name;
    Common::Logic::Vector2 Place{3, 3};
    std::shared_ptr<Splash> Main = std::make_shared<Splash>(Splash{5, 5});
    std::vector<std::shared_ptr<Splash>> SplashInfos = {std::make_shared<Splash>()};
    std::vector<int> Cards;
};
struct Sling : Move {
    int Power = 0;
};
// Abstract, so the reader cannot create it and depends on a kind named in the document.
struct Action : Common::StaticData::IntegerKeyData {
    virtual int HitCount() const = 0;
};
struct Bomb : Action {
    int Hits = 0;
    int HitCount() const override { return Hits; }
};

}

// Element gives the name under which the entries of a list appear in a file: Cards is filled from
// Card elements.
DESCRIBE_RECORD(XmlExample::Splash, (), (Radius, Count))
DESCRIBE_RECORD(XmlExample::Move, (Common::StaticData::IntegerKeyData),
                (Team, Speed, Text, Name, Place, Main, SplashInfos, Cards),
                Element("SplashInfos", "SplashInfo"), Element("Cards", "Card"), SubKinds<XmlExample::Sling>())
DESCRIBE_RECORD(XmlExample::Sling, (XmlExample::Move), (Power))
DESCRIBE_RECORD(XmlExample::Action, (Common::StaticData::IntegerKeyData), (), SubKinds<XmlExample::Bomb>())
DESCRIBE_RECORD(XmlExample::Bomb, (XmlExample::Action), (Hits))

namespace Common::Utility {
namespace {

using namespace XmlExample;

// The root declares the xsi prefix that the items use for their kind.
std::vector<std::shared_ptr<Move>> ReadMoves(const std::string& items) {
    const std::string text = "<Any xmlns:xsi=\"x\">" + items + "</Any>";
    std::vector<std::shared_ptr<Move>> moves;
    for (const SomeRecord& record : XmlDeserializer(Engine::TypeOf<Move>()).DeserializeRecords(text))
        moves.push_back(record.As<Move>());
    return moves;
}

TEST(XmlDeserializerTest, ChildrenWinOverAttributesAndKindsAreChosenByName) {
    // The attribute says 3 and the child element 4, and the child wins; the lowercase id after it
    // changes nothing. Element names are free: MoveInfo, Other and Third all give a Move, and the
    // comment gives no record.
    const auto moves = ReadMoves(R"(<!-- a comment -->
        <MoveInfo xsi:type="Sling" Id="3" Power="8"><Id>4</Id><id>9</id></MoveInfo>
        <Other xsi:type="Nobody" Id="5"/><Third/>)");
    ASSERT_EQ(moves.size(), 3u);
    const auto sling = std::dynamic_pointer_cast<Sling>(moves[0]);
    ASSERT_NE(sling, nullptr);
    EXPECT_EQ(sling->Id, 4);
    EXPECT_EQ(sling->Power, 8);
    EXPECT_EQ(std::dynamic_pointer_cast<Sling>(moves[1]), nullptr)
        << "a kind that the class does not name is no kind";
    EXPECT_EQ(moves[1]->Id, 5);
}

TEST(XmlDeserializerTest, ReadsValuesByTheKindOfTheirField) {
    // Blanks around a number are dropped but kept in a text, and the CDATA part is joined to the
    // text before it. Card elements stand directly in the record. Main gets a new Splash, so its
    // Count is 2 and not the 5 set by Move.
    const Move move = *ReadMoves(R"(<Move Team="WHITE"><Speed> 2.5 </Speed><Text> 2.5 </Text>
        <Name>UI.<![CDATA[<Key>]]></Name><Place X="1"/><Main Radius="3"/><Card>4</Card><Card>2</Card></Move>)")
                          [0];
    EXPECT_EQ(move.Team, TeamType::White);
    EXPECT_EQ(move.Speed, 2.5f);
    EXPECT_EQ(move.Text, " 2.5 ");
    EXPECT_EQ(move.Name.Key, "UI.<Key>");
    EXPECT_EQ(move.Place, Logic::Vector2(1, 0))
        << "a structure starts afresh, not from what the class put there";
    EXPECT_EQ(move.Main->Radius, 3);
    EXPECT_EQ(move.Main->Count, 2);
    EXPECT_TRUE(move.SplashInfos.empty()) << "a list always starts empty";
    EXPECT_EQ(move.Cards, (std::vector<int>{4, 2}));
}

TEST(XmlDeserializerTest, FieldsThatAreNotThereKeepTheirValue) {
    // Neither the attribute nor the element fills the list, since entries are called SplashInfo.
    // The entry that Move puts there by default is gone as well.
    const Move move = *ReadMoves("<Move SplashInfos=\"1\"><SplashInfos Radius=\"9\"/></Move>")[0];
    EXPECT_EQ(move.Speed, 7);
    EXPECT_EQ(move.Place, Logic::Vector2(3, 3));
    EXPECT_EQ(move.Main->Count, 5);
    EXPECT_TRUE(move.SplashInfos.empty()) << "the field's own name is not what files call it";
}

TEST(XmlDeserializerTest, ReadsListsOfPlainValues) {
    using Teams = std::vector<TeamType>;
    // The element names do not matter in a plain list. An enum value may be given by name or by
    // number.
    const SomeRecord teams =
        XmlDeserializer(Engine::TypeOf<Teams>()).Deserialize("<A><B>white</B><!-- c --><C>2</C></A>");
    EXPECT_EQ(*static_cast<Teams*>(teams.Object.get()), (Teams{TeamType::White, TeamType::Gray}));
}

TEST(XmlDeserializerTest, RefusesBadDocumentsAndNamesTheField) {
    for (const char* items : {"<Move", "<Move><Speed>fast</Speed></Move>", "<Move Team=\"\"/>",
                              "<Move Team=\"Pink\"/>", "<Move Id=\"1\" Id=\"2\"/>"})
        EXPECT_THROW(ReadMoves(items), Engine::FormatError) << items;
    // Well formed, but above 2147483647, the largest 32-bit int, so it has an error type of its
    // own.
    EXPECT_THROW(ReadMoves("<Move Id=\"3000000000\"/>"), Engine::OverflowError);
    const XmlDeserializer reader(Engine::TypeOf<Move>());
    // A document needs exactly one root element with no text before or after it.
    for (const char* document : {"", "text", "<Move/><Move/>", "<Move/>text", "text<Move/>"})
        EXPECT_THROW(reader.Deserialize(document), Engine::FormatError) << document;
    try {
        // The message names Splash, the class that owns the field, and not the way to it through
        // Move.
        ReadMoves("<Move>\n<Main Radius=\"wide\"/></Move>");
        ADD_FAILURE();
    } catch (const Engine::FormatError& error) {
        EXPECT_EQ(std::string(error.what()), "line 2, XmlExample.Splash.Radius: \"wide\" is not a number");
    }
}

TEST(XmlDeserializerTest, EndlessElementsInsideAValueAreRefused) {
    std::string opening, closing;
    // A reader that called itself for every level could run out of stack at this depth. One nested
    // element is accepted, so the refusal is about depth.
    for (int i = 0; i < 200'000; ++i) {
        opening += "<b>";
        closing += "</b>";
    }
    EXPECT_EQ(ReadMoves("<Move><Id>1<b>2</b></Id></Move>").size(), 1u);
    EXPECT_THROW(ReadMoves("<Move><Id>" + opening + "1" + closing + "</Id></Move>"), Engine::FormatError);
}

TEST(XmlDeserializerTest, AnAbstractClassNeedsAKindItNames) {
    const XmlDeserializer reader(Engine::TypeOf<Action>());
    const auto read = [&](const char* text) { return reader.Deserialize(text).As<Action>()->HitCount(); };
    EXPECT_EQ(read("<Action xsi:type=\"Bomb\" Hits=\"3\"/>"), 3);
    // An unknown kind falls back to the class asked for, as with Nobody above, but Action cannot
    // be created.
    EXPECT_THROW(read("<Action xsi:type=\"Mine\"/>"), Engine::NotSupportedError);
}

TEST(XmlDeserializerTest, EntitiesOfTheDocumentAreNotExpanded) {
    // One entity points to a file and one is declared in place. Both references stay as written,
    // while the built-in amp still becomes an ampersand.
    const char* text = R"(<!DOCTYPE Move [<!ENTITY secret SYSTEM "file:///etc/passwd"><!ENTITY a "aaaa">]>
        <Move Text="&secret;&a;&amp;"/>)";
    const auto move = XmlDeserializer(Engine::TypeOf<Move>()).Deserialize(text).As<Move>();
    EXPECT_EQ(move->Text, "&secret;&a;&");
}

TEST(XmlSerializerTest, WhatIsWrittenIsReadBack) {
    auto sling = std::make_shared<Sling>();
    sling->Id = 12;
    sling->Power = 4;
    // A line break, markup characters, quotes and a letter outside ASCII all have to survive the
    // trip.
    sling->Text = "a\n<b> & \"c\" 한";
    // 0.1f has no exact decimal form, so the writer needs enough digits to give back the same
    // float.
    sling->SplashInfos = {std::make_shared<Splash>(Splash{0.1f, 3}), std::make_shared<Splash>()};
    sling->Cards = {7, 8};
    const std::string text =
        XmlSerializer::WriteList(Engine::TypeOf<Move>(), {{sling, &Engine::TypeOf<Sling>()}});
    const auto records = XmlDeserializer(Engine::TypeOf<Move>()).DeserializeRecords(text);
    ASSERT_EQ(records.size(), 1u);
    ASSERT_EQ(records[0].Kind, &Engine::TypeOf<Sling>());
    const auto copy = records[0].As<Sling>();
    EXPECT_EQ(copy->Power, 4);
    EXPECT_EQ(copy->Text, sling->Text);
    EXPECT_EQ(copy->Cards, sling->Cards);
    ASSERT_EQ(copy->SplashInfos.size(), 2u);
    EXPECT_EQ(copy->SplashInfos[0]->Radius, 0.1f);
}

}
}
