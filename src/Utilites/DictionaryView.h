#pragma once
#include <tsl/ordered_map.h>

/// A map that keeps the order in which its entries came; removing one may change it.
///     for (const auto& [key, value] : map) ...
template <typename TKey, typename TValue>
class DictionaryView {
public:
    std::size_t Count() const { return m_entries.size(); }
    /// Does nothing when the key is there already.
    void Add(const TKey& key, TValue value) { m_entries.try_emplace(key, std::move(value)); }
    /// Replaces the value when the key is there already.
    void Set(const TKey& key, TValue value) { m_entries.insert_or_assign(key, std::move(value)); }
    bool Remove(const TKey& key) { return m_entries.unordered_erase(key) > 0; }
    void Clear() { m_entries.clear(); }

    bool ContainsKey(const TKey& key) const { return m_entries.contains(key); }
    /// The value, or none. It lives until the next change of the map.
    const TValue* Find(const TKey& key) const {
        const auto entry = m_entries.find(key);
        return entry == m_entries.end() ? nullptr : &entry->second;
    }
    /// A copy of the value; for a missing key zero, empty or none, whatever its type starts with.
    TValue Get(const TKey& key) const {
        const TValue* value = Find(key);
        return value ? *value : TValue{};
    }

    auto begin() const { return m_entries.begin(); }
    auto end() const { return m_entries.end(); }

private:
    tsl::ordered_map<TKey, TValue> m_entries;
};
