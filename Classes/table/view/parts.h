// The small things that the tables are made of, beside those of ui/widgets.h. Files come from the current
// game's pack, in the player's language.
#pragma once

#include <string>
#include <string_view>

#include "engine/label.h"
#include "engine/picture.h"
#include "engine/skeleton.h"

engine::Ref<engine::Sprite> packSprite(std::string_view picture, float scale = 1);

// It is playing already.
engine::Ref<engine::Skeleton> loopingAnimation(std::string_view skeletonFile,
                                               std::string_view name = "animation");
// Of a skeleton with an animation for each language: "start" gives "start_eng" or "start_myr".
std::string animationInLanguage(const std::string& name);

// For the seconds of a countdown; empty.
engine::Ref<engine::Label> clockDigits(float size, engine::Color color = {});
