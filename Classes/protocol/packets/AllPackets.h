// Every packet there is, for the factory and for tests; all others include what they use.
#pragma once

#include "protocol/packets/ChatChannelPackets.h"
#include "protocol/packets/FilteredJoinPackets.h"
#include "protocol/packets/LobbyPackets.h"
#include "protocol/packets/Param.h"
#include "protocol/packets/ProbePackets.h"
#include "protocol/packets/SystemPackets.h"
#include "protocol/packets/TablePackets.h"
#include "protocol/packets/TournamentPackets.h"
#include "protocol/packets/TransportPackets.h"
