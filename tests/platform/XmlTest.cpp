/*
 * Parses small documents and walks them by child name, iteration and attribute, then writes one
 * and reads it back. An element may stand for nothing: it tests false, has no children and gives
 * nullopt for an attribute, so lookups can be chained without a check after each step.
 */
#include "platform/Xml.h"

#include <gtest/gtest.h>

TEST(Xml, KeepsOrderAndTellsAbsentFromEmpty) {
    XmlDocument document;
    // The byte order mark and the comment before the root are skipped. In j, &#20013; is decimal
    // for U+4E2D, which is 中.
    ASSERT_TRUE(document.Parse(
        "\xEF\xBB\xBF<?xml version='1.0'?><!-- x --><a><b k='' j='&lt;&#20013;'/>t<c>text</c><b/></a>"));
    const XmlElement root = document.Root();
    std::string names;
    for (XmlElement child : root) names += child.Name();
    // The loose t between the elements is no child.
    EXPECT_EQ(names, "bcb");
    const XmlElement b = root.Child("b");
    EXPECT_EQ(b.Attribute("k"), "");
    EXPECT_EQ(b.Attribute("j"), "<中");
    EXPECT_EQ(b.Attribute("x"), std::nullopt);
    EXPECT_EQ(root.Child("c").Text(), "text");
    EXPECT_FALSE(root.Child("d"));
    EXPECT_EQ(root.Child("d").Attribute("k"), std::nullopt);
}

TEST(Xml, RefusesWhatIsNoDocument) {
    std::string deep;
    // These tags are well formed, so the depth of 300 alone must make Parse refuse them.
    for (int i = 0; i < 300; ++i) deep += "<a>";
    for (int i = 0; i < 300; ++i) deep += "</a>";
    for (std::string_view text :
         {std::string_view(), std::string_view("text"), std::string_view("<a><b></a>"),
          std::string_view("<a/><b/>"), std::string_view("<a k=1/>"), std::string_view(deep)}) {
        XmlDocument document;
        EXPECT_FALSE(document.Parse(text)) << text.substr(0, 20);
        EXPECT_FALSE(document.Error().empty());
        EXPECT_FALSE(document.Root());
        EXPECT_TRUE(document.Root().begin() == document.Root().end());
    }
}

TEST(Xml, WritesWhatItReads) {
    XmlDocument document;
    XmlElement root = document.MakeRoot("a");
    root.AddChild("b").SetAttribute("k", "<\"中\">");
    root.AddChild("c").SetText("x & y");
    XmlDocument again;
    ASSERT_TRUE(again.Parse(document.Save()));
    EXPECT_EQ(again.Root().Child("b").Attribute("k"), "<\"中\">");
    EXPECT_EQ(again.Root().Child("c").Text(), "x & y");
}
