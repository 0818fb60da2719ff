// A seat at the BlackJack table. It adds nothing: bets, cards and scores lie in the hand boxes.
#pragma once

#include "table/PlayerView.h"

class BlackJackPlayerView : public PlayerView {};
