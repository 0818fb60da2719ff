/*
 * Declares an engine node with one call to update game items.
 */
#pragma once

#include "engine/node.h"

class NodeGameList : public engine::Node {
public:
    void updateStateGameItems();
};
