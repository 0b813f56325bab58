#pragma once
#include <string>
#include <vector>

/// What the game shows, asks and gives, as text that is kept in tests/records and compared with what it does
/// now: so a change shows what else it has changed.
///     Record record("wares");
///     record.Add("# 3002");
///     record.Add("铁剑 30");
///     EXPECT_EQ(record.Difference(), "");
/// Only what is the same on every machine and at any time may be added.
class Record {
public:
    explicit Record(std::string name) : m_name(std::move(name)) {}
    /// A line; one that begins with "# " is a heading.
    void Add(const std::string& line) { m_text += line + "\n"; }
    /// Empty when all is as it was. tools/accept-records keeps what is there now.
    std::string Difference() const;

private:
    std::string m_name, m_text;
};

/// A place or a length of the game as a whole number, the same one on all machines.
int Rounded(float value);
