#pragma once
#include <cstdint>
#include <functional>
#include <type_traits>
#include <utility>

namespace detail {
/// Shared by an object and everyone who refers to it; the last of them frees it. Main thread only.
struct Life {
    bool alive = true;
    std::uint32_t holders = 1;
};

/// Not inlined: windows have thousands of references.
[[gnu::noinline]] inline void Release(Life* life) noexcept {
    if (--life->holders == 0) delete life;
}
}  // namespace detail

/// Anything that others may refer to through a Ref without owning it.
class Object {
public:
    Object() : m_life(new detail::Life), m_instanceId(NextInstanceId()) {}
    Object(const Object&) : Object() {}
    Object& operator=(const Object&) { return *this; }
    virtual ~Object() {
        m_life->alive = false;
        detail::Release(m_life);
    }

    /// Identifies the object for the life of the process; never used again for another one.
    std::int32_t InstanceId() const { return m_instanceId; }

private:
    template <typename T>
    friend class Ref;
    static std::int32_t NextInstanceId() {
        static std::int32_t s_last = 0;
        return ++s_last;
    }

    detail::Life* m_life;
    std::int32_t m_instanceId;
};

/// Refers to an object that somebody else owns; reads as none once that object is destroyed.
template <typename T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : m_object(object), m_life(object ? static_cast<const Object*>(object)->m_life : nullptr) {
        if (m_life) ++m_life->holders;
    }
    Ref(const Ref& other) : m_object(other.m_object), m_life(other.m_life) {
        if (m_life) ++m_life->holders;
    }
    Ref(Ref&& other) noexcept
        : m_object(std::exchange(other.m_object, nullptr)), m_life(std::exchange(other.m_life, nullptr)) {}
    template <typename U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
        : m_object(other.m_object), m_life(other.m_life) {
        if (m_life) ++m_life->holders;
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(m_object, other.m_object);
        std::swap(m_life, other.m_life);
        return *this;
    }
    ~Ref() {
        if (m_life) detail::Release(m_life);
    }

    T* Get() const { return m_life && m_life->alive ? m_object : nullptr; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }
    template <typename U>
    bool operator==(const Ref<U>& other) const {
        return Get() == other.Get();
    }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return Get() == nullptr; }

private:
    template <typename U>
    friend class Ref;
    T* m_object = nullptr;
    detail::Life* m_life = nullptr;
};

/// A member that a copy of its owner starts without, such as registered callbacks.
template <typename T>
struct NotCopied : T {
    using T::T;
    using T::operator=;
    NotCopied() = default;
    NotCopied(const NotCopied&) : T() {}
    NotCopied& operator=(const NotCopied&) { return *this; }
};
