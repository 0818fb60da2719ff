// How popups, dialogs and awaited answers are told apart.
#pragma once

// How a popup's frame comes and goes.
enum class EFFECT_TYPE { NONE, ZOOM, SLIDE };

enum class DIALOG_TYPE { ONE_BUTTON, TWO_BUTTONS, THREE_BUTTONS };

// What the waiting layer waits for.
enum class Answer { none, login, game, seat, shop, cashOut, player, guests, account };

// The server and the device know the kinds below 100 by their numbers.
enum class POPUP_TYPE {
    NONE = -1,
    PROFILE = 0,
    SETTING = 1,
    FEEDBACK = 2,
    MAIL = 3,
    RANK = 5,
    INVITE_FRIEND = 6,
    CASH_OUT = 7,
    SHOP = 8,
    CHAT_WORLD = 9,
    TOP = 12,
    CREATE_TABLE = 13,
    RANK_GAME = 16,
    SEND_GIFT = 17,
    GIFT_CODE = 18,
    MISSION = 19,
    CHAT_FRIEND = 21,

    REGISTER = 100,
    JOIN_TABLE,
    COUNT_DOWN,
    DAILY_BONUS,
    FREE_CHIP,
    FRIEND_PROFILE,
    // At a table
    PLAYER_PROFILE,
    BINH_RULE,
    BINH_JACKPOT,
    SHAN_RULE,
};
