// What the three profiles have in common.
#pragma once

#include <cstdint>
#include <string>

#include "engine/label.h"

class Avatar;

namespace profile {

// An empty picture, with the player's id and his VIP stars under it.
Avatar* addPortrait(engine::Node* frame, engine::Point centre, float scale, const std::string& id, int vip);
// Another player's picture: that of the social network if he uses it, else a built-in one.
void showPicture(Avatar* avatar, int64_t networkId, int avatarId);
// "Name:" and the name, from a left end on. Gives back the name, which rolls if it is too long.
engine::Label* addNameRow(engine::Node* frame, engine::Point left, float width, const std::string& name);
void addSeparator(engine::Node* frame, float y);

}  // namespace profile
