#pragma once
#include "Utilites/net/MsgHeader.h"
#include "platform/TypeName.h"

// What holds for every message and record. A test file names its messages once, so that each is compiled in
// one place:
//     const MessageList<MsgPing, MsgExit> kMessages;

/// Gives every field a value of its own. Lists get three entries.
class FieldFiller {
public:
    template <typename T>
    [[gnu::noinline]] void Fill(T& value) {
        if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, Bool32>) {
            value = true;
        } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
            value = static_cast<T>(m_next++);
        } else if constexpr (std::is_base_of_v<std::string, T>) {
            value = std::to_string(100 + m_next++ % 900);
        } else if constexpr (requires { value.value; }) {
            value = 3;
        } else if constexpr (
            requires { T::kWire; } && std::is_constructible_v<T, std::int32_t> &&
            !requires { value.size(); }) {
            value = m_next++;
        } else if constexpr (requires { value.begin(); }) {
            if constexpr (requires { value.resize(3); }) value.resize(3);
            for (auto& entry : value) Fill(entry);
        } else {
            VisitMembers(value, [this](auto&... members) { (this->Fill(members), ...); });
        }
    }

private:
    std::int32_t m_next = 1;
};

/// Every field in its order, as text, but for what is 0 at the end.
class FieldTexts {
public:
    template <typename T>
    [[gnu::noinline]] void Add(const T& value) {
        if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
            texts.push_back(std::to_string(static_cast<std::int64_t>(value)));
        } else if constexpr (std::is_base_of_v<std::string, T>) {
            texts.push_back('"' + value + '"');
        } else if constexpr (requires { value.value; }) {
            texts.push_back(std::to_string(value.value));
        } else if constexpr (requires { value.begin(); }) {
            for (const auto& entry : value) Add(entry);
        } else if constexpr (requires { T::kWire; }) {
            Bytes bytes;
            WriteBody(value, bytes);
            for (const std::uint8_t byte : bytes) Add(byte);
        } else {
            VisitMembers(value, [this](const auto&... members) { (this->Add(members), ...); });
        }
    }
    std::vector<std::string> Take() {
        while (!texts.empty() && (texts.back() == "0" || texts.back() == "\"\"")) texts.pop_back();
        return std::move(texts);
    }

private:
    std::vector<std::string> texts;
};

struct MessageCase {
    int type;
    std::string_view name;
    std::size_t size;  // of the body, without lists
    /// Reads a body and writes it again; empty when it was refused. Without a body it writes a message with
    /// all fields filled.
    Bytes (*write)(const ByteView* body);
    std::vector<std::string> (*tell)(ByteView body);
};

std::vector<MessageCase>& MessageCases();

/// 0 for a record.
template <typename T>
constexpr int MessageTypeOf() {
    if constexpr (requires { T::kMsg; })
        return T::kMsg.type;
    else
        return 0;
}

/// A message on the heap, for some are too large for the stack. A std::unique_ptr for each of them would
/// double the time to compile the tests.
template <typename T>
struct OnHeap {
    T& value = *new T;
    OnHeap() = default;
    OnHeap(const OnHeap&) = delete;
    ~OnHeap() { delete &value; }
};

template <typename... Messages>
struct MessageList {
    MessageList() {
        (MessageCases().push_back({MessageTypeOf<Messages>(), TypeName<Messages>(), wire_size<Messages>,
                                   Write<Messages>, Tell<Messages>}),
         ...);
    }

private:
    template <typename T>
    static std::vector<std::string> Tell(ByteView body) {
        const OnHeap<T> message;
        ReadBody(body, message.value);
        FieldTexts texts;
        texts.Add(message.value);
        return texts.Take();
    }
    template <typename T>
    static Bytes Write(const ByteView* body) {
        const OnHeap<T> message;
        if (!body) {
            FieldFiller().Fill(message.value);
        } else if (!ReadBody(*body, message.value)) {
            return {};
        }
        Bytes written;
        WriteBody(message.value, written);
        return written;
    }
};

/// Compares fields of a message or record with the places where they should lie.
class LayoutCheck {
public:
    /// The field must hold what the bytes at that place say.
    template <typename Field>
    [[gnu::noinline]] void At(std::size_t offset, const Field& field) const {
        Bytes bytes;
        WriteBody(field, bytes);
        Compare(offset, bytes);
    }

protected:
    /// The length is that of the whole message, and the body follows its first `start` bytes.
    LayoutCheck(std::string_view name, std::size_t length, std::size_t start, std::size_t bodySize);
    void Compare(std::size_t offset, const Bytes& field) const;

    std::string_view m_name;
    Bytes m_bytes;
};

/// A message in which every byte differs from those around it. Offsets count its header, those of a record
/// (`start` 0) do not.
///     const Sample<MsgPing> ping(18);
///     ping.At(14, ping->m_nTime);
template <typename T>
class Sample : public LayoutCheck {
public:
    explicit Sample(std::size_t length, std::size_t start = wire_size<MsgHeader>)
        : LayoutCheck(TypeName<T>(), length, start, wire_size<T>) {
        ReadBody(ByteView(m_bytes).subspan(start), m_message.value);
        m_bytes.resize(start);
        WriteBody(m_message.value, m_bytes);
    }
    const T* operator->() const { return &m_message.value; }

private:
    OnHeap<T> m_message;
};
