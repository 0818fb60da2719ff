// What lies on a card table, as it sounds.
#pragma once

#include "assets/sounds/shared/synth.h"

Samples chipClink(Random& random, double weight = 1);  // heavier chips sound deeper
Sound chips(Random& random, int count, double seconds,
            double weight = 1);                // one after another, getting quicker
Sound card(Random& random, double speed = 1);  // slides over the felt and is put down
Samples diceHit(Random& random);               // a die against porcelain
Samples knock(double frequency);               // knuckles on wood

// Notes of a run, "C5 E5 G5", each `gap` seconds after the one before.
Sound run(Samples (*play)(double frequency), std::string_view notes, double gap, double seconds);
