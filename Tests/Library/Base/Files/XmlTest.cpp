#include "Library/Base/Files/Xml.h"

#include <gmock/gmock.h>

#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FullDisk.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

class Xml : public testing::Test {
protected:
    void Load(std::string const& text) {
        xml.FreeXml();
        ASSERT_EQ(xml.LoadBuffer(text), 0);
        ASSERT_EQ(xml.MoveToRoot(), 0);
    }

    std::string Name() const {
        std::string name = "none";
        xml.Current(name);
        return name;
    }

    /// The result and the value.
    template <class Value>
    std::pair<int, Value> Read(char const* name, Value preset) const {
        Value value{};
        int const result = xml.Attribute(name, value, preset);
        return {result, value};
    }

    /// Reads everything from the cursor on and below it, and counts the elements.
    int ReadAll() {
        int elements = 0;
        do {
            std::string text;
            xml.Value(text);
            Read("x", 0), Read("x", 0.0f), Read("x", 0.0), Read("x", false), Read("x", text);
            if (xml.MoveToChild() == 0) {
                elements += ReadAll();
                xml.MoveToParent();
            }
            ++elements;
        } while (xml.MoveToNextSibling() == 0);
        return elements;
    }

    TempFolder const folder;
    std::string const path = folder.Path("file.xml");
    CXml xml;
};

using testing::Pair;

}  // namespace

TEST_F(Xml, FailsWithoutACursor) {
    std::string text = "old";
    for (int result :
         {xml.MoveToRoot(), xml.MoveToParent(), xml.MoveToChild(), xml.MoveToChild("a"), xml.MoveToNextSibling(),
          xml.MoveToNextSibling("a"), xml.MoveToPreviousSibling(), xml.Current(text), xml.Value(text),
          xml.AddElement("a"), xml.AddElement("a", "text"), xml.AddComment("c"), xml.AddAttribute("x", 1)}) {
        EXPECT_EQ(result, 1);
    }
    EXPECT_EQ(text, "");
    EXPECT_THAT(Read("x", 7), Pair(1, 7));
}

TEST_F(Xml, MovesFromElementToElementAndStaysWhenThereIsNone) {
    Load("<?xml version='1.0'?><!--c--><a>text<b x='1'/><!--c--><c/><b x='2'/></a>");
    EXPECT_EQ(xml.MoveToChild("d"), 1);
    EXPECT_EQ(xml.MoveToChild("b"), 0);
    EXPECT_EQ(xml.MoveToNextSibling("b"), 0);
    EXPECT_EQ(xml.MoveToNextSibling("b"), 1);
    EXPECT_THAT(Read("x", 0), Pair(0, 2));
    EXPECT_EQ(xml.MoveToPreviousSibling(), 0);
    EXPECT_EQ(Name(), "c");
    EXPECT_EQ(xml.MoveToPreviousSibling(), 0);
    EXPECT_EQ(xml.MoveToPreviousSibling(), 1);
    EXPECT_THAT(Read("x", 0), Pair(0, 1));

    EXPECT_EQ(xml.MoveToParent(), 0);
    EXPECT_EQ(xml.MoveToParent(), 0);  // On the document now.
    EXPECT_EQ(xml.MoveToParent(), 1);
    std::string text;
    EXPECT_EQ(xml.Current(text), 5);
    EXPECT_THAT(Read("x", 7), Pair(1, 7));
    EXPECT_EQ(xml.AddAttribute("x", 1), 1);
    EXPECT_EQ(xml.MoveToChild(), 0);
    EXPECT_EQ(Name(), "a");
}

TEST_F(Xml, ReadsAttributesByTheRuleOfEachType) {
    Load("<a number='12.5' word='true' zero='0'/>");
    EXPECT_THAT(Read("missing", 7), Pair(6, 7));
    EXPECT_THAT(Read("number", 7), Pair(0, 12));
    EXPECT_THAT(Read("word", 7), Pair(0, 7));
    EXPECT_THAT(Read("number", 2.5), Pair(0, 12.5));
    EXPECT_THAT(Read("word", 2.5), Pair(0, 2.5));
    EXPECT_THAT(Read("missing", 2.5f), Pair(6, 2.5f));
    EXPECT_THAT(Read("number", 2.5f), Pair(0, 12.5f));
    EXPECT_THAT(Read("word", 2.5f), Pair(0, 0.0f));
    EXPECT_THAT(Read("missing", true), Pair(6, true));
    EXPECT_THAT(Read("number", false), Pair(0, true));
    EXPECT_THAT(Read("word", true), Pair(0, false));
    EXPECT_THAT(Read("zero", true), Pair(0, false));
    EXPECT_THAT(Read<std::string>("missing", "preset"), Pair(6, "preset"));
    EXPECT_THAT(Read<std::string>("word", "preset"), Pair(0, "true"));
}

TEST_F(Xml, TheValueIsTheFirstChildWhenThatIsAText) {
    struct {
        char const* document;
        int result;
        char const* text;
    } const cases[] = {{"<a>one &amp; two<b/>three</a>", 0, "one & two"},
                       {"<a/>", 5, ""},
                       {"<a><b/>text</a>", 5, ""},
                       {"<a><!--c-->text</a>", 5, ""}};
    for (auto const& c : cases) {
        Load(c.document);
        std::string text = "old";
        EXPECT_EQ(xml.Value(text), c.result) << c.document;
        EXPECT_EQ(text, c.text);
    }
}

TEST_F(Xml, BuildsSavesAndLoadsADocumentByteForByte) {
    std::string const korean = "\xB0\xA1 <\xB3\xAA>";
    xml.MakeDeclaration("1.0", "euc-kr", "");
    xml.MakeElement("Root");
    xml.AddAttribute("text", 0);
    xml.AddAttribute("on", true);
    xml.AddAttribute("half", 0.5f);
    xml.AddAttribute("text", "literal");
    xml.AddComment("note");
    xml.AddElement("Day", korean);
    xml.MakeElement("Second");
    ASSERT_EQ(xml.SaveFile(path), 0);
    EXPECT_EQ(ReadFile(path),
              "<?xml version=\"1.0\" encoding=\"euc-kr\"?>\n"
              "<Root text=\"literal\" on=\"1\" half=\"0.5\">\n"
              "    <!--note-->\n"
              "    <Day>\xB0\xA1 &lt;\xB3\xAA&gt;</Day>\n"
              "</Root>\n\n"
              "<Second/>\n");

    ASSERT_EQ(xml.LoadFile(path), 0);
    EXPECT_EQ(xml.ErrorID(), 0);
    std::string text;
    xml.MoveToRoot();
    xml.MoveToChild();
    xml.Value(text);
    EXPECT_EQ(text, korean);
}

TEST_F(Xml, AMissingFileKeepsTheDocumentAndADamagedOneEmptiesIt) {
    Load("<old/>");
    EXPECT_EQ(xml.LoadFile(path), 2);
    EXPECT_EQ(Name(), "none");
    EXPECT_EQ(xml.MoveToRoot(), 0);

    for (char const* damaged : {"plain words", "<a><b></a>", ""}) {
        WriteFile(path, damaged);
        EXPECT_EQ(xml.LoadFile(path), 0);
        EXPECT_NE(xml.ErrorID(), 0);
        EXPECT_EQ(xml.MoveToRoot(), 1);
    }
}

TEST_F(Xml, ABufferAddsToTheDocumentUnderTheCursor) {
    Load("<first/>");
    EXPECT_NE(xml.LoadBuffer("<broken"), 0);
    EXPECT_EQ(xml.LoadBuffer("<second><child/></second>"), 0);
    EXPECT_EQ(Name(), "first");
    EXPECT_EQ(ReadAll(), 3);
}

TEST_F(Xml, AFailedSaveKeepsTheOldFile) {
    Load("<a>more than there is room for</a>");
    WriteFile(path, "<old/>");
    int const result = (FullDisk(10), xml.SaveFile(path));
    EXPECT_EQ(result, 1);
    EXPECT_EQ(ReadFile(path), "<old/>");
    EXPECT_EQ(xml.SaveFile(folder.Path("missing/file.xml")), 1);
}

TEST_F(Xml, RefusesEndlessNesting) {
    std::string text;
    for (int i = 0; i < 100'000; ++i) text += "<a>";
    EXPECT_NE(xml.LoadBuffer(text), 0);
}

TEST_F(Xml, ReadsDamagedDocumentsOrSaysThatItCannot) {
    std::string const whole =
        "<?xml version='1.0'?><!DOCTYPE r><r x='1'><!--c--><y x='20.5'><d x='3'>a&amp;&#x41;&#66;</d>"
        "<d><![CDATA[<]]></d></y><y x=\"-7\"/></r>";
    std::mt19937 random(SoakSeed());
    for (int round = 0; round < SoakCount(10'000); ++round) {
        std::string const damaged = DamagedText(whole, random);
        WriteFile(path, damaged);
        ASSERT_EQ(xml.LoadFile(path), 0);
        int const error = xml.ErrorID();
        int const elements = xml.MoveToRoot() == 0 ? ReadAll() : 0;

        ASSERT_EQ(xml.LoadBuffer(damaged), error) << damaged;
        ASSERT_EQ(xml.MoveToRoot() == 0 ? ReadAll() : 0, error ? elements : 2 * elements) << damaged;
    }
}
