/*
 * Checks how FormatText puts arguments into numbered placeholders and how a form after the colon
 * shapes a number. What it can't fill, such as a lone brace or a placeholder without an argument,
 * must not stop it.
 */
#include "platform/Format.h"

#include <gtest/gtest.h>

// Doubled braces give one, and a missing argument gives nothing. In float 0.3f * 100 is slightly
// above 30, yet it reads as 30.
TEST(FormatText, FillsPlaceholders) {
    EXPECT_EQ(FormatText("{1} +{0}", 5, "膂力"), "膂力 +5");
    EXPECT_EQ(FormatText("{0}天{1}时", 1, 2, 3), "1天2时");
    EXPECT_EQ(FormatText("{0}/{1}", std::string("a")), "a/");
    EXPECT_EQ(FormatText("{{{0}}} 100% }{ {x} {0", -7), "{-7} 100% }{ {x} {0");
    EXPECT_EQ(FormatText("{0} {1} {2}", 2.5f, 0.1f, 5.0), "2.5 0.1 5");
    EXPECT_EQ(FormatText("{0}% x{1}", 0.3f * 100, 1 + 0.18f), "30% x1.18");
    EXPECT_EQ(FormatText("{0} {1} {2}", 16777216.0f, -1e-9f, 0.1 + 0.2), "16777216 -0.000000001 0.3");
    EXPECT_EQ(FormatText("无"), "无");
}

// Rounding goes by the decimal digits: as a double 1.005 lies just below its name, yet gives 1.01.
// Semicolons part the forms for positive, negative and zero.
TEST(FormatText, FormsOfNumbers) {
    const struct {
        const char* form;
        double value;
        const char* text;
    } kCases[] = {
        {"{0:d2}", 7, "07"},
        {"{0:D3}", -7, "-007"},
        {"{0:F2}", 1.005, "1.01"},
        {"{0:F2}", 99.996, "100.00"},
        {"{0:F0}", 0.5, "1"},
        {"{0:F2}", -0.001, "0.00"},
        {"{0:n0}", 1234567, "1,234,567"},
        {"{0:n2}", 999.999, "1,000.00"},
        {"{0:P0}", 0.125, "13%"},
        {"{0:P1}", 1, "100.0%"},
        {"{0:###.##%}", 0.1234, "12.34%"},
        {"{0:###.##%}", 0.5, "50%"},
        {"{0:####.###}", 1.5, "1.5"},
        {"{0:####.###}", 12345, "12345"},
        {"{0:####.###}", 2.00049, "2"},
        {"{0:0.0#}", 0.25, "0.25"},
        {"{0:00}", 3, "03"},
        {"{0:+#;-#;''}", 4, "+4"},
        {"{0:+#;-#;''}", -4, "-4"},
        {"{0:+#;-#;''}", 0, ""},
    };
    for (const auto& [form, value, text] : kCases) EXPECT_EQ(FormatText(form, value), text) << form;
}
