// Reference-counted objects, the pointers that hold them, and the one way to make them.
#pragma once

#include <type_traits>
#include <utility>

namespace engine {

// Counts its holders. When the last one lets go, the object still lives to the end of the frame, so a handler
// may destroy its own surroundings and go on.
class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    void retain();
    void release();
    int references() const { return count; }
    bool isEnding() const { return isWaitingForEnd && count == 0; }  // its last holder let go in this frame

private:
    friend class WeakCell;
    friend void releaseOwnerless();
    template <class T>
    friend class Weak;

    int count = 0;
    bool isWaitingForEnd = false;
    class WeakCell* cell = nullptr;
};

// Releases everything that lost its last holder. The engine calls it once a frame.
void releaseOwnerless();

// Owns an object together with others. It turns into a plain pointer wherever one is asked for.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object(object) { hold(); }
    Ref(const Ref& other) : object(other.object) { hold(); }
    Ref(Ref&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Ref<U>& other) : object(other.get()) {
        hold();
    }
    ~Ref() {
        if (object) object->release();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(object, other.object);
        return *this;
    }

    T* get() const { return object; }
    T* operator->() const { return object; }
    T& operator*() const { return *object; }
    operator T*() const { return object; }

private:
    void hold() {
        if (object) object->retain();
    }
    T* object = nullptr;
};

// Shared by all weak handles of one object; outlives it.
class WeakCell {
public:
    static WeakCell* of(Object* object);
    void retain() { ++holders; }
    void release();
    Object* object = nullptr;

private:
    int holders = 0;
};

// Points to an object without keeping it alive, and turns null when its last holder lets go.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    Weak(T* object) : cell(object ? WeakCell::of(const_cast<std::remove_const_t<T>*>(object)) : nullptr) {
        hold();
    }
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Weak(const Ref<U>& object) : Weak(static_cast<T*>(object.get())) {}
    Weak(const Weak& other) : cell(other.cell) { hold(); }
    Weak(Weak&& other) noexcept : cell(std::exchange(other.cell, nullptr)) {}
    ~Weak() {
        if (cell) cell->release();
    }
    Weak& operator=(Weak other) noexcept {
        std::swap(cell, other.cell);
        return *this;
    }

    T* get() const {
        return cell && cell->object && !cell->object->isEnding() ? static_cast<T*>(cell->object) : nullptr;
    }
    T* operator->() const { return get(); }
    operator T*() const { return get(); }

private:
    void hold() {
        if (cell) cell->retain();
    }
    WeakCell* cell = nullptr;
};

// The object as another class, or null if it isn't one.
template <class T, class U>
T* as(U* object) {
    return dynamic_cast<T*>(object);
}
template <class T, class U>
T* as(const Ref<U>& object) {
    return dynamic_cast<T*>(object.get());
}

// Constructs a T, runs its `init` with the arguments, and hands it over. Null only if `init` returns false,
// which the engine's own classes never do.
template <class T, class... Arguments>
Ref<T> make(Arguments&&... arguments) {
    Ref<T> object(new T);
    if (!object->init(std::forward<Arguments>(arguments)...)) return nullptr;
    return object;
}

}  // namespace engine
