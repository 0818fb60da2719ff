#include "engine/object.h"

#include <vector>

namespace engine {

namespace {

// Never destroyed: objects in static variables let go of others while the program ends.
std::vector<Object*>& ownerless() {
    static auto& objects = *new std::vector<Object*>;
    return objects;
}

}  // namespace

Object::~Object() {
    if (!cell) return;
    cell->object = nullptr;
    cell->release();
}

void Object::retain() {
    ++count;
}

void Object::release() {
    if (--count > 0 || isWaitingForEnd) return;
    isWaitingForEnd = true;
    ownerless().push_back(this);
}

void releaseOwnerless() {
    static auto& ending = *new std::vector<Object*>;
    if (!ending.empty()) return;  // called by a destructor

    // Whoever dies lets go of others, which end in the next round.
    while (!ownerless().empty()) {
        ending.swap(ownerless());
        for (Object* object : ending) {
            if (object->references() > 0)
                object->isWaitingForEnd = false;
            else
                delete object;
        }
        ending.clear();
    }
}

WeakCell* WeakCell::of(Object* object) {
    if (!object->cell) {
        object->cell = new WeakCell;
        object->cell->object = object;
        object->cell->retain();
    }
    return object->cell;
}

void WeakCell::release() {
    if (--holders == 0) delete this;
}

}  // namespace engine
