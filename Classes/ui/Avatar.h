// A player's picture in its frame.
#pragma once

#include "engine/node.h"

class Avatar : public engine::Node {};
