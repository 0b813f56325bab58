#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Utilites/net/Message.h"
#include "platform/Log.h"

// What a game server keeps from start to start: any struct that could be a message, with these members for
// what has no fixed length. A struct that gets another member no longer fits what was kept, and all players
// lose that: give what is new a name of its own.

template <typename T>
struct KeptList : std::vector<T> {
    static constexpr WireLayout kWire{0, false};
    using std::vector<T>::vector;
    void Read(MessageReader& in) {
        this->clear();
        for (auto count = in.Get<std::uint32_t>(); count > 0 && in.Ok(); --count)
            detail::Read(in, this->emplace_back());
    }
    void Write(Bytes& out) const {
        Writer(out).Put(static_cast<std::uint32_t>(this->size()));
        for (const T& entry : *this) detail::Write(entry, out);
    }
};

template <typename Key, typename T>
struct KeptMap : std::map<Key, T> {
    static constexpr WireLayout kWire{0, false};
    using std::map<Key, T>::map;
    void Read(MessageReader& in) {
        this->clear();
        for (auto count = in.Get<std::uint32_t>(); count > 0 && in.Ok(); --count) {
            const Key key = in.Get<Key>();
            detail::Read(in, (*this)[key]);
        }
    }
    void Write(Bytes& out) const {
        Writer(out).Put(static_cast<std::uint32_t>(this->size()));
        for (const auto& [key, value] : *this) {
            Writer(out).Put(key);
            detail::Write(value, out);
        }
    }
};

struct KeptText : std::string {
    static constexpr WireLayout kWire{0, false};
    using std::string::string;
    using std::string::operator=;
    KeptText(std::string text) : std::string(std::move(text)) {}
    void Read(MessageReader& in) { assign(AsText(in.Take(in.Get<std::uint32_t>()))); }
    void Write(Bytes& out) const {
        Writer(out).Put(static_cast<std::uint32_t>(size()));
        Writer(out).PutBytes(AsBytes(*this));
    }
};

/// Values by name, each of a type of its own.
class KeptValues {
public:
    struct Saved : std::map<std::string, Bytes> {
        static constexpr WireLayout kWire{0, false};
        void Read(MessageReader& in) {
            for (auto count = in.Get<std::uint32_t>(); count > 0 && in.Ok(); --count) {
                KeptText name, value;
                name.Read(in);
                value.Read(in);
                (*this)[name].assign(value.begin(), value.end());
            }
        }
        void Write(Bytes& out) const {
            Writer(out).Put(static_cast<std::uint32_t>(size()));
            for (const auto& [name, value] : *this) {
                KeptText(name).Write(out);
                KeptText(std::string(AsText(value))).Write(out);
            }
        }
    };

    explicit KeptValues(Saved saved = {}) : m_saved(std::move(saved)) {}

    /// The value of that name, which stays where it is. The first call reads what was kept, or makes a new
    /// one when there is nothing or when it no longer fits the type.
    template <typename T>
    T& Get(const std::string& name) {
        std::unique_ptr<Value>& value = m_values[name];
        if (!value) {
            auto made = std::make_unique<ValueOf<T>>();
            if (const auto found = m_saved.find(name); found != m_saved.end()) {
                MessageReader in(found->second);
                detail::Read(in, made->value);
                if (!in.Ok() || in.Left() > 0) {
                    LogError("What was kept as \"" + name + "\" has another shape, and begins anew");
                    made->value = T{};
                }
                m_saved.erase(found);
            }
            value = std::move(made);
        }
        return static_cast<ValueOf<T>&>(*value).value;
    }

    Saved Save() const {
        Saved saved = m_saved;
        for (const auto& [name, value] : m_values) value->Write(saved[name]);
        return saved;
    }

private:
    struct Value {
        virtual ~Value() = default;
        virtual void Write(Bytes& out) const = 0;
    };
    template <typename T>
    struct ValueOf : Value {
        T value{};
        void Write(Bytes& out) const override { WriteBody(value, out); }
    };
    std::map<std::string, std::unique_ptr<Value>> m_values;
    Saved m_saved;  // and not asked for yet
};
