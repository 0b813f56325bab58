#pragma once
#include <map>
#include <string>
#include <string_view>

struct FrameTime;

/// Small values that the application remembers from start to start, in the persistent folder.
class Preferences {
public:
    static Preferences& Get();

    bool Has(std::string_view name) const { return m_values.contains(name); }
    /// The fallback stands for a missing value and for one that isn't a number.
    std::string GetText(std::string_view name, std::string_view fallback = "") const;
    int GetInt(std::string_view name, int fallback = 0) const;
    float GetFloat(std::string_view name, float fallback = 0) const;

    void SetText(std::string_view name, std::string_view value);
    void SetInt(std::string_view name, int value);
    void SetFloat(std::string_view name, float value);
    void Remove(std::string_view name);

    /// Once a frame: changes reach the disk within a second.
    void Update(const FrameTime& time);
    /// Writes them now if there are any; call it when the application goes to the background or ends.
    void Save();
    /// Forgets what is in memory and reads the file of the present persistent folder.
    void Load();

private:
    Preferences() { Load(); }

    std::map<std::string, std::string, std::less<>> m_values;
    bool m_changed = false;
    double m_nextSave = 0;
};
