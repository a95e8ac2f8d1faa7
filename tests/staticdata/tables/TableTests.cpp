/*
 * Runs the table templates against small documents kept in memory and checks what the tables hold
 * afterwards. The record types are described to the reflection layer first, since tables fill and
 * write records by those descriptions. Many tests follow one path: install bundles keyed by Root
 * plus a file name, call Init, then swap the bundle content and call Init again to see what a
 * reload keeps. The writing tests go the other way: they write files below a temporary working
 * folder and publish them as bundle content for a second table to read.
 */
#include "staticdata/tables/EffectKeys.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/SpecificInfo.h"
#include "staticdata/tables/StaticInfo.h"
#include "staticdata/tables/StaticTableInfo.h"
#include "staticdata/tables/VAEffectInfo.h"
#include "staticdata/tables/VAHeader.h"
#include "staticdata/tables/VAStaticInfoList.h"

#include "engine/device/Files.h"
#include "engine/reflect/Describe.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/MemoryBundles.h"
#include "tests/support/TemporaryFolder.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

namespace TableExample {

using namespace Common::StaticData;

struct Missile {
    VAHeader EffectPath;
};
// Brings together a number, a list, a list of shared records, a header and a nested structure,
// with both hooks on top. Doubled and Prepared are missing from its description, so no document
// can set them and only PostProcess does.
struct HopInfo : IntegerKeyData, IVerifiable, IPostProcess {
    float Speed = 1;
    std::vector<int> Steps;
    std::vector<std::shared_ptr<Missile>> Missiles;
    VAHeader Trail;
    Missile Last;
    float Doubled = 0; // worked out after loading
    int Prepared = 0;

    // The log is filled even when the check passes, so a caller has to go by the returned value.
    // The limit is exclusive: a Speed of exactly 100 fails, which is what the tests below use.
    bool Verify(std::string& log) const override {
        log = "too fast";
        return Speed < 100;
    }
    // Doubled depends on Speed, so this has to run again after every reload; otherwise a reloaded
    // Speed of 9 would leave the Doubled of the old value instead of 18.
    void PostProcess() override {
        Doubled = Speed * 2;
        ++Prepared;
    }
};
// Adds no fields. It exists so that a dynamic cast can tell whether xsi:type chose the kind.
struct SlingInfo : HopInfo {};
struct LevelRow : IntegerKeyTable {
    int Damage = 0;
};
struct VipInfo : IPostProcess {
    int Days = 0;
    int Hours = 0;
    void PostProcess() override { Hours = Days * 24; }
};

}

// Only fields named here are read and written. SubKinds lists the kinds that a document may ask
// for by xsi:type, so a new subclass has to be added there to be loadable.
DESCRIBE_RECORD(TableExample::Missile, (), (EffectPath))
DESCRIBE_RECORD(TableExample::HopInfo, (Common::StaticData::IntegerKeyData),
                (Speed, Steps, Missiles, Trail, Last), SubKinds<TableExample::SlingInfo>())
DESCRIBE_RECORD(TableExample::SlingInfo, (TableExample::HopInfo), ())
DESCRIBE_RECORD(TableExample::LevelRow, (Common::StaticData::IntegerKeyTable), (Damage))
DESCRIBE_RECORD(TableExample::VipInfo, (), (Days))

namespace Common::StaticInfo {
namespace {

using namespace TableExample;
using testing::HasSubstr;

// Ends in a colon because file names are appended directly: Root and HopInfo.xml give the bundle
// key static_data/common:HopInfo.xml.
constexpr const char* Root = "static_data/common:";

// Keeps the order of GetList, so comparisons check the order of the records as well as their
// number. Ids 5 and 3 come back as written, not sorted.
template <class Table>
std::vector<int> Ids(const Table& table) {
    std::vector<int> ids;
    for (const auto& info : table.GetList())
        ids.push_back(info->Id);
    return ids;
}

// Error appears in no parameter and has to be named by the caller. An exception of another type
// passes through and fails the test, while a call that ends normally yields a text that matches no
// expected message.
template <class Error>
std::string MessageOf(const std::function<void()>& call) {
    try {
        call();
    } catch (const Error& error) {
        return error.what();
    }
    return "no error";
}

TEST(StaticInfoTest, LoadsFindsAndPreparesRecords) {
    MemoryBundles::Install(
        {{"static_data/common:HopInfo.xml",
          "<A><HopInfo Id='5' Speed='2'/><HopInfo Id='3'><Steps>1</Steps></HopInfo></A>"}});
    StaticInfo<int, HopInfo> moves("HopInfo.xml");
    EXPECT_EQ(moves.Count(), 0);
    const CaughtLog log;
    // The three flags are isBinary, truncate and isReload, in the order of the log line checked
    // below.
    moves.Init(Root, false, true, false);
    EXPECT_TRUE(
        log.Has("Init: HopInfo path : static_data/common:HopInfo.xml, isBinary : False, truncate : True, "
                "isReload : False"));
    EXPECT_EQ(Ids(moves), (std::vector{5, 3}));
    EXPECT_EQ(moves[5]->Doubled, 4);
    // Exist asks silently, while the index operator logs a missing key. The check for an empty log
    // therefore has to come before the first use of key 7 as an index.
    EXPECT_FALSE(moves.Exist(7));
    EXPECT_FALSE(log.Has("not found"));
    EXPECT_EQ(moves[7], nullptr);
    EXPECT_THROW(moves[7]->Speed = 1, Engine::NullReferenceError);
    EXPECT_TRUE(log.Has("StaticInfo TableExample.HopInfo not found. Name : 7"));
}

TEST(StaticInfoTest, AReloadWritesIntoTheHeldRecords) {
    const auto bundles =
        MemoryBundles::Install({{"static_data/common:HopInfo.xml",
                                 "<A><M Id='1' Speed='2'/><M Id='2' Speed='3'><Steps>1</Steps></M></A>"}});
    StaticInfo<int, HopInfo> moves("HopInfo.xml");
    moves.Init(Root, false, true, false);
    // Kept across the reloads to show that the table updates the same object instead of making a
    // new one.
    const auto held = moves[2];
    EXPECT_EQ(held->Steps, std::vector{1});

    // Key 1 is gone, key 3 is new and key 2 comes twice. On a reload the repeated key is no error:
    // both elements go into the held record in turn. The last one has no Steps, so neither the old
    // 1 nor the 4 just before it remains.
    bundles->Content.begin()->second =
        "<A><M Id='3'/><M Id='2' Speed='8'><Steps>4</Steps></M><M Id='2' Speed='9'/></A>";
    moves.Init(Root, false, false, true);
    EXPECT_EQ(Ids(moves), (std::vector{3, 2})) << "as a first load has them";
    EXPECT_EQ(moves[2], held);
    EXPECT_EQ(held->Speed, 9) << "the last of two records counts";
    EXPECT_EQ(held->Doubled, 18);
    EXPECT_TRUE(held->Steps.empty()) << "a list is replaced, not added to";

    // The first text breaks while being read, after a good record 4; the second is readable but
    // fails Verify at Speed 100. Neither may leave a trace, so a reload has to check everything
    // before it touches the table.
    for (const char* const damaged : {"<A><M Id='4'/><M Id='x'/></A>", "<A><M Id='2' Speed='100'/></A>"}) {
        bundles->Content.begin()->second = damaged;
        EXPECT_THROW(moves.Init(Root, false, false, true), Engine::Error);
        EXPECT_EQ(Ids(moves), (std::vector{3, 2})) << "one that fails changes nothing";
        EXPECT_EQ(held->Speed, 9);
    }

    // An existing HopInfo cannot turn into a SlingInfo, so this is the case where a reload has to
    // put a new object under the key.
    bundles->Content.begin()->second = "<A xmlns:xsi='x'><M xsi:type='SlingInfo' Id='2' Speed='5'/></A>";
    moves.Init(Root, false, false, true);
    EXPECT_NE(std::dynamic_pointer_cast<SlingInfo>(moves[2]), nullptr)
        << "a record of another kind takes its place";
    EXPECT_EQ(moves[2]->Speed, 5);
    EXPECT_EQ(held->Speed, 9) << "and whoever holds the old one keeps it";
}

TEST(StaticInfoTest, OnlyTheFirstFileOfAPatternClearsTheTable) {
    const auto bundles =
        MemoryBundles::Install({{"static_data/common:Mission/MissionInfo1.xml", "<A><M Id='1'/></A>"},
                                {"static_data/common:Mission/MissionInfo2.xml", "<A><M Id='2'/></A>"},
                                {"static_data/common:Mission/Other.xml", "<A><M Id='3'/></A>"}});
    StaticInfo<int, HopInfo> missions("Mission/MissionInfo*.xml");
    missions.Init(Root, false, true, false);
    // Loading twice with truncate on shows when the clearing happens. Clearing before each file
    // would leave only 2, and not clearing at all would make key 1 a duplicate. Other.xml does not
    // fit the pattern, so 3 never appears.
    missions.Init(Root, false, true, false);
    EXPECT_EQ(Ids(missions), (std::vector{1, 2}));

    // Now both files hold key 1. As this is no reload, the repeated key is refused.
    bundles->Content["static_data/common:Mission/MissionInfo2.xml"] = "<A><M Id='1'/></A>";
    const CaughtLog log;
    EXPECT_THROW(missions.Init(Root, false, true, false), Engine::DuplicateKeyError);
    EXPECT_TRUE(log.Has("Duplicated key : 1, "));

    // A pattern that matches nothing gives an empty table, not an error.
    StaticInfo<int, HopInfo> none("Quest/QuestInfo*.json");
    none.Init(Root, false, true, false);
    EXPECT_EQ(none.Count(), 0);
}

TEST(StaticInfoTest, AMissingXmlFileStopsTheLoadAndAMissingJsonFileDoesNot) {
    // The fields are written as id and SPEED, yet fill Id and Speed: their case does not matter
    // here.
    MemoryBundles::Install({{"static_data/common:Foo.JSON", R"({"items": [null, {"id": 4, "SPEED": 2}]})"}});
    StaticInfo<int, HopInfo> xml("HopInfo.xml"), json("Bonus/BonusInfo.json"), present("Foo.JSON");
    EXPECT_EQ(MessageOf<ResourceLoadFailedException>([&] { xml.Init(Root, false, true, false); }),
              "Resource load failed : static_data/common:HopInfo.xml");
    json.Init(Root, false, true, false);
    EXPECT_EQ(json.Count(), 0);
    present.Init(Root, false, true, false);
    EXPECT_EQ(Ids(present), std::vector{4}) << "a null says nothing";
    EXPECT_EQ(present[4]->Speed, 2);
}

TEST(StaticInfoTest, BadContentNamesFileAndPlace) {
    const auto bundles =
        MemoryBundles::Install({{"static_data/common:HopInfo.xml", "<A>\n<M Id='1' Speed='x'/></A>"}});
    StaticInfo<int, HopInfo> moves("HopInfo.xml");
    const auto load = [&] { moves.Init(Root, false, true, false); };
    EXPECT_EQ(MessageOf<Engine::FormatError>(load),
              "static_data/common:HopInfo.xml: line 2, TableExample.HopInfo.Speed: \"x\" is not a number");

    // Speed 100 reads well but fails Verify, so the message carries the key and the text that
    // Verify put into its log.
    bundles->Content.begin()->second = "<A><M Id='7' Speed='100'/></A>";
    EXPECT_THAT(MessageOf<Engine::Error>(load),
                testing::AllOf(HasSubstr("Verify failed, "),
                               HasSubstr(", Key : 7, Log : too fast, Path : static_data/common:")));
}

TEST(StaticInfoTest, TheBinaryFormHoldsTheSameRecords) {
    const auto bundles = MemoryBundles::Install(
        {{"static_data/common:Sub/HopInfo.xml", "<A xmlns:xsi='x'><M xsi:type='SlingInfo' Id='1' "
                                                "Speed='2.5'><Missiles EffectPath='Hit'/></M></A>"}});
    const TemporaryFolder folder;
    StaticInfo<int, HopInfo> moves("Sub/HopInfo.xml");
    moves.Init(Root, false, true, false);
    // The slash is passed along with the folder. The file then lies at the table's own relative
    // name with the extension changed to bytes, and the test makes no Sub folder itself.
    moves.SaveBinary(folder.Path() + "/");

    std::ifstream file(folder / "Sub/HopInfo.bytes", std::ios::binary);
    // Replaces the whole content, so the XML is gone and the copy can only come from the binary
    // file. The second table still has its xml name; the isBinary flag makes Init look for the
    // bytes file.
    bundles->Content = {
        {"static_data/common:Sub/HopInfo.bytes", std::string(std::istreambuf_iterator(file), {})}};
    StaticInfo<int, HopInfo> copy("Sub/HopInfo.xml");
    copy.Init(Root, true, true, false);
    ASSERT_EQ(copy.Count(), 1);
    EXPECT_NE(std::dynamic_pointer_cast<SlingInfo>(copy[1]), nullptr);
    EXPECT_EQ(copy[1]->Speed, 2.5f);
    EXPECT_EQ(copy[1]->Missiles.at(0)->EffectPath.Key, "Hit");

    const CaughtLog log;
    // Nothing can be created below /dev/null, so this write fails. The failure is logged and not
    // thrown.
    moves.SaveBinary("/dev/null/");
    EXPECT_TRUE(log.Has("SaveBinary Error : "));
}

TEST(StaticInfoTest, ToolsReadLocalFilesAndListsOfFiles) {
    // These names carry their own bundle prefix, so no Root is involved. Gone.xml is listed but
    // absent, and InitList passes over it. In One.xml and Two.xml the root element is itself the
    // record.
    MemoryBundles::Install({{"a:List.xml", "<A><P>a:One.xml</P><P>a:Gone.xml</P><P>a:Two.xml</P></A>"},
                            {"a:One.xml", "<M Id='1'/>"},
                            {"a:Two.xml", "<M Id='2'/>"}});
    StaticInfo<int, HopInfo> moves("HopInfo.xml");
    moves.InitList("a:List.xml");
    EXPECT_EQ(Ids(moves), (std::vector{1, 2}));
    // SimpleInit adds to what the table holds, and key 1 is already there from the list.
    EXPECT_THROW(moves.SimpleInit("a:One.xml", false), Engine::DuplicateKeyError);

    const TemporaryFolder folder;
    // The unnamed stream is destroyed at the end of this statement, which closes the file before
    // InitFromUrl opens it.
    std::ofstream(folder / "Moves.xml") << "<A><M Id='8'/></A>";
    moves.InitFromUrl(folder / "Moves.xml", true);
    EXPECT_EQ(Ids(moves), (std::vector{8}));
    EXPECT_THROW(moves.InitFromUrl(folder / "Gone.xml", true), Engine::FileNotFoundError);
}

TEST(StaticTableInfoTest, AMissingRowIsAnError) {
    // The name ends in xml but the content is JSON, and the row is read all the same.
    const auto bundles = MemoryBundles::Install(
        {{"static_data/common:Rows.xml", R"({"items": [{"Id": 7, "Level": 1, "Damage": 30}]})"}});
    StaticTableInfo<IntegerKeyType, LevelRow> rows("Rows.xml");
    rows.Init(Root, false, true, false);
    const auto held = rows[{7, 1}];
    EXPECT_EQ(held->Damage, 30);
    EXPECT_EQ(rows.TryGet({7, 2}), nullptr);
    const CaughtLog log;
    const std::string message = "Type : TableExample.LevelRow not found with key [Key : (7, 2)]";
    // TryGet answers a missing key with null, while Get throws and logs the same message.
    EXPECT_EQ(MessageOf<StaticInfoNotFoundException<LevelRow>>([&] { rows.Get({7, 2}); }), message);
    EXPECT_TRUE(log.Has(message));

    bundles->Content.begin()->second =
        R"({"items": [{"Id": 7, "Level": 1, "Damage": 40}, {"Id": 7, "Level": 1, "Damage": 50}]})";
    // A reload writes both rows into the held record, 40 and then 50. The same content is refused
    // below as a first load, because key (7, 1) comes twice.
    rows.Init(Root, false, false, true);
    EXPECT_EQ(held->Damage, 50);
    EXPECT_EQ(MessageOf<Engine::Error>([&] { rows.Init(Root, false, true, false); }),
              "Already key (7, 1) is exist, Type : LevelRow");
    bundles->Content.clear();
    EXPECT_THROW(rows.Init(Root, false, true, false), ResourceLoadFailedException);
}

TEST(SpecificInfoTest, HoldsOneRecordThatAReloadReplaces) {
    const auto bundles = MemoryBundles::Install();
    SpecificInfo<VipInfo> vip("System/VipInfo.json");
    const CaughtLog log;
    vip.Init(Root, false, false);
    EXPECT_EQ(vip.Get(), nullptr);
    EXPECT_TRUE(log.Has("SpecificInfo VipInfo Init failed, path : static_data/common:System/VipInfo.json"));

    bundles->Content["static_data/common:System/VipInfo.json"] = R"({"days": 2})";
    vip.Init(Root, false, false);
    // Held to show the difference from StaticInfo: a reload puts a new record in place, so this
    // one keeps its 2 days while Get gives 3.
    const auto first = vip.Get();
    ASSERT_NE(first, nullptr);
    EXPECT_EQ(first->Hours, 48);
    bundles->Content["static_data/common:System/VipInfo.json"] = R"({"days": 3})";
    vip.Init(Root, false, true);
    EXPECT_EQ(vip.Get()->Days, 3);
    EXPECT_EQ(first->Days, 2);

    bundles->Content.clear();
    // With nothing to read, this form of the call keeps the last record. The call below, with its
    // second argument on, throws instead.
    vip.Init(Root, false, true);
    EXPECT_EQ(vip.Get()->Days, 3);
    EXPECT_THROW(vip.Init(Root, true, true), ResourceLoadFailedException);
}

TEST(VAStaticInfoListTest, ReadsAllFilesThatTheListNames) {
    const auto bundles =
        MemoryBundles::Install({{"static_data/common:VisualEffectInfoList.xml",
                                 "<A><P>Visual/Hit_Visual.xml</P><P>Visual/B.xml</P></A>"},
                                {"static_data/common:Visual/Hit_Visual.xml",
                                 "<A><E Id='Spark' InfoType='Hit' Path='fx:Spark'/></A>"},
                                {"static_data/common:Visual/B.xml",
                                 "<A><E Id='Aura' InfoType='Body' Path='fx:Aura'/><E Id='Plain'/></A>"}});
    VAStaticInfoList<VisualEffectInfo> effects("VisualEffectInfoList.xml", "Visual");
    effects.Init(Root, false, true, false);
    EXPECT_EQ(effects.Count(), 3);
    EXPECT_EQ(effects["Aura"]->Path, "fx:Aura");
    // Plain gives no InfoType and adds no empty entry to the set.
    EXPECT_EQ(effects.GetInfoTypes(), (std::set<std::string>{"Body", "Hit"}));
    EXPECT_THROW(effects.Init(Root, false, true, false), Engine::DuplicateKeyError)
        << "the table is never cleared";
    effects.Init(Root, false, false, true);

    bundles->Content.erase("static_data/common:Visual/B.xml");
    // The message names the list even though the absent file is one that the list refers to.
    EXPECT_EQ(MessageOf<ResourceLoadFailedException>([&] { effects.Init(Root, false, false, true); }),
              "Resource load failed : static_data/common:VisualEffectInfoList.xml");
}

// The tools write below the working folder.
class TableWritingTest : public testing::Test {
protected:
    // The member initializers run before this body, so _before already holds the old working
    // folder when it is changed here.
    TableWritingTest() { std::filesystem::current_path(Folder.Path()); }
    // This body runs before the members are destroyed, so the process has left the temporary
    // folder by the time Folder goes.
    ~TableWritingTest() override { std::filesystem::current_path(_before); }

    // Puts what was written in the place of an asset.
    void Publish(const std::string& written, const std::string& asset) const {
        Bundles->Content[Root + asset] = Engine::Files::ReadText(Folder / written);
    }

    const TemporaryFolder Folder;
    const std::shared_ptr<MemoryBundles> Bundles = MemoryBundles::Install();

private:
    const std::filesystem::path _before = std::filesystem::current_path();
};

TEST_F(TableWritingTest, TablesAndSingleRecordsAreReadBack) {
    const auto sling = std::make_shared<TableExample::SlingInfo>();
    sling->Id = 4;
    StaticInfo<int, HopInfo> moves("HopInfo.xml"), copy("HopInfo.xml");
    moves.Add(4, sling);
    // The leading slash does not mean the root of the disk: the file lands below the working
    // folder, where Publish picks it up.
    moves.Write("/Out/Moves.xml");
    Publish("Out/Moves.xml", "HopInfo.xml");
    copy.Init(Root, false, true, false);
    EXPECT_NE(std::dynamic_pointer_cast<SlingInfo>(copy[4]), nullptr);

    const auto days = std::make_shared<VipInfo>();
    days->Days = 2;
    SpecificInfo<VipInfo>::Write(days, "/Out/Vip.xml");
    Publish("Out/Vip.xml", "VipInfo.xml");
    SpecificInfo<VipInfo> vip("VipInfo.xml");
    vip.Init(Root, false, false);
    // Hours is never written, and it was 0 in the record that was saved. The 48 can only come from
    // PostProcess after loading.
    EXPECT_EQ(vip.Get()->Hours, 48);
}

TEST_F(TableWritingTest, AnEffectListWritesItsChangedGroupsAndListsThoseThatAreLeft) {
    Bundles->Content = {{"static_data/common:List.xml", "<A><P>All.xml</P></A>"},
                        {"static_data/common:All.xml",
                         "<A><E Id='Spark' InfoType='Hit'/><E Id='Aura' "
                         "InfoType='Body'/><E Id='Dust' InfoType='Move'/></A>"}};
    VAStaticInfoList<VisualEffectInfo> effects("List.xml", "Visual"), copy("List.xml", "Visual");
    effects.Init(Root, false, true, false);
    const auto flash = std::make_shared<VisualEffectInfo>();
    flash->Id = "Flash";
    flash->InfoType = "Hit";
    // Changes the Hit group. Removing Aura, the only record of type Body, leaves that group empty,
    // while Move stays untouched.
    effects.Set("Flash", flash);
    effects.RemoveInfo("Aura");
    EXPECT_EQ(effects["Dust"]->InfoType, "Move") << "what came after the removed one is still found";

    const std::string written = "_Bundles/static_data/common/";
    // With true only changed groups are written, so Move has no file until the call with false.
    effects.Write(true);
    EXPECT_TRUE(Engine::Files::Exists(Folder / (written + "Visual/Hit_Visual.xml")));
    EXPECT_FALSE(Engine::Files::Exists(Folder / (written + "Visual/Move_Visual.xml")));
    effects.Write(false);
    for (const char* file : {"List.xml", "Visual/Hit_Visual.xml", "Visual/Move_Visual.xml"})
        Publish(written + file, file);
    // The list written above has to name the group files instead of All.xml. Spark, Flash and Dust
    // make 3; Aura is gone.
    copy.Init(Root, false, true, false);
    EXPECT_EQ(copy.Count(), 3);
    EXPECT_TRUE(copy.Exist("Flash"));
}

TEST(EffectKeysTest, KeysAreNamedAfterTheWayToThem) {
    const auto move = std::make_shared<HopInfo>();
    // The null in the middle gets no key but still counts, so the last missile is number 2. The
    // key says Missile, not the field name Missiles.
    move->Missiles = {std::make_shared<Missile>(), nullptr, std::make_shared<Missile>()};
    AddEffectKey("1001", Utility::SomeRecord::Of(move));
    EXPECT_EQ(move->Trail.Key, "1001.Trail");
    EXPECT_EQ(move->Last.EffectPath.Key, "1001.Last.EffectPath");
    EXPECT_EQ(move->Missiles[2]->EffectPath.Key, "1001.Missile.2.EffectPath");
}

}
}
