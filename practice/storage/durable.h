// What outlasts the servers' process: a line for each member. A member is a number, an enum, a bool, a text,
// a struct that is listed here, or a vector or a map (by int or text) of those. Whatever changes it needs to
// do nothing else: the game server saves before it answers.
//
// A member that an older file lacks keeps its initial value. Of a vector the file keeps all items, or the
// last ones, as many as a third argument says. Never cut what guards or holds chips: used proofs and codes,
// payouts, mails.
#pragma once

#include "practice/accounts.h"

namespace practice {

void durable(Mail& mail, auto field) {
    field("id", mail.id);
    field("text", mail.text);
    field("chips", mail.chips);
    field("time", mail.time);
    field("isRead", mail.isRead);
}

void durable(Message& message, auto field) {
    field("id", message.id);
    field("from", message.from);
    field("to", message.to);
    field("text", message.text);
    field("time", message.time);
    field("isRead", message.isRead);
    field("isDeletedByFrom", message.isDeletedByFrom);
    field("isDeletedByTo", message.isDeletedByTo);
}

void durable(ChatLine& line, auto field) {
    field("from", line.from);
    field("text", line.text);
    field("time", line.time);
}

void durable(Transfer& transfer, auto field) {
    field("from", transfer.from);
    field("to", transfer.to);
    field("chips", transfer.chips);
    field("arrived", transfer.arrived);
    field("time", transfer.time);
}

void durable(Payout& payout, auto field) {
    field("id", payout.id);
    field("account", payout.account);
    field("money", payout.money);
    field("chips", payout.chips);
    field("time", payout.time);
    field("isRefused", payout.isRefused);
}

void durable(FreeSpins& spins, auto field) {
    field("count", spins.count);
    field("bet", spins.bet);
}

void durable(JackpotWin& win, auto field) {
    field("person", win.person);
    field("stake", win.stake);
    field("chips", win.chips);
    field("time", win.time);
}

void durable(Person& person, auto field) {
    field("id", person.id);
    field("name", person.name);
    field("displayName", person.displayName);
    field("passwordHash", person.passwordHash);
    field("networkId", person.networkId);
    field("isHuman", person.isHuman);
    field("avatar", person.avatar);
    field("vip", person.vip);
    field("vipPoints", person.vipPoints);
    field("chips", person.chips);
    field("safe", person.safe);
    field("gift", person.gift);
    field("onTable", person.onTable);
    field("freeSpins", person.freeSpins);
    field("winnings", person.winnings);
    field("status", person.status);
    field("mobile", person.mobile);
    field("visits", person.visits);
    field("rounds", person.rounds);
    field("lastDate", person.lastDate);
    field("bonusDate", person.bonusDate);
    field("bonusDay", person.bonusDay);
    field("bonusesOnline", person.bonusesOnline);
    field("bonusTime", person.bonusTime);
    field("usedCodes", person.usedCodes);
    field("usedPurchases", person.usedPurchases);
    field("mails", person.mails);
    field("friends", person.friends);
    field("payouts", person.payouts);
}

// Each of its people is a record of his own.
void durable(Accounts& accounts, auto field) {
    field("lastId", accounts.lastId);
    field("messages", accounts.messages, 500);
    field("worldChat", accounts.worldChat);
    field("transfers", accounts.transfers, 200);
    field("week", accounts.week);
    field("house", accounts.house);
    field("jackpot", accounts.jackpot);
    field("jackpotWins", accounts.jackpotWins, 200);
}

}  // namespace practice
