// The bets of a round, area by area, as plain amounts. Areas count from 0; a bet on one that doesn't exist,
// or of nothing, isn't booked. Owners are login names.
//
//   BetBook book(21, myName);
//   book.choose(area, amount);                    // a tap: pending
//   request(book.send(me->money));                // Deal: sent, so a second Deal doesn't send them again
//   if (book.confirm(name, area, amount)) ...     // the server's "bet", whoever's it is
//   book.returnSent();                            // it refused, or stays silent: pending again
//   book.endRound();                              // mine become `lastRound`, for Rebet
//
// A table that sends each tap at once needs only `confirm` and `endRound`.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

// Amounts on areas: each area once, in the order in which they came.
class Bets {
public:
    struct Bet {
        int area = 0;
        int64_t amount = 0;
        friend bool operator==(const Bet&, const Bet&) = default;
    };

    int64_t on(int area) const;
    int64_t total() const;
    bool empty() const { return bets.empty(); }
    auto begin() const { return bets.begin(); }
    auto end() const { return bets.end(); }
    Bets byArea() const;  // in ascending order

    void add(int area, int64_t amount);  // below 0 takes away; an area with nothing left goes

private:
    std::vector<Bet> bets;
};

class BetBook {
public:
    BetBook(int areas, std::string me) : areas(areas), me(std::move(me)) {}

    // --- Confirmed by the server
    bool confirm(const std::string& owner, int area, int64_t amount);  // mine: so much is no longer sent
    Bets takeBack(const std::string& owner);                           // gives what he had bet
    void clearArea(int area);                                          // it has lost

    const Bets& of(const std::string& owner) const;
    const Bets& mine() const { return of(me); }
    std::map<std::string, int64_t> bettors(int area) const;
    int64_t total(int area) const;

    // --- Mine, on their way
    bool choose(int area, int64_t amount);
    // The pending bets, cut to what `money` covers beside those sent before. What it doesn't cover is
    // dropped.
    Bets send(int64_t money);
    void returnSent();  // if the server confirms them after all, they are no longer pending
    void clearPending() { pendingBets = returnedBets = {}; }

    const Bets& pending() const { return pendingBets; }
    const Bets& sent() const { return sentBets; }
    int64_t allMine(
        int area) const;          // pending, sent and confirmed: what the area shows, and its limit counts
    int64_t unconfirmed() const;  // pending and sent: what my balance has yet to pay

    // --- From round to round
    void endRound();  // once a round
    void clear();     // all but `lastRound`
    const Bets& lastRound() const { return lastBets; }

private:
    bool isBet(int area, int64_t amount) const { return area >= 0 && area < areas && amount > 0; }

    int areas;
    std::string me;
    std::map<std::string, Bets> confirmed;
    Bets pendingBets, sentBets, lastBets;
    Bets returnedBets;  // the part of the pending ones that was sent before
};
