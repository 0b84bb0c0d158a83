#pragma once

// The words in which the card table's process, its betting engine, its table objects and its scenes talk.

enum {
    GAMETYPE_HOLDOM = 0,
    GAMETYPE_7POKER = 1,
    GAMETYPE_BADUKI = 2,
    GAMETYPE_TOTAL,
};

/// The state of a hand.
enum {
    GAMESTATE_NONE = 0,
    GAMESTATE_WAITING = 1,  ///< There aren't enough players.
    GAMESTATE_READY = 2,
    GAMESTATE_START = 3,  ///< Shuffled.
    GAMESTATE_PLAY = 4,
    GAMESTATE_RESULT = 5,  ///< Settled after a showdown.
    GAMESTATE_END = 6,     ///< Settled without one.
};

/// The steps of a hand.
enum {
    PLAYSTATE_NONE = 0,
    PLAYSTATE_START = 1,  ///< Finds the dealer and takes the antes.
    PLAYSTATE_DEAL = 2,
    PLAYSTATE_DELSELECT = 3,  ///< In no plan.
    PLAYSTATE_SELECT = 4,     ///< Everybody chooses the card to show.
    PLAYSTATE_CHANGE = 5,     ///< Everybody exchanges cards.
    PLAYSTATE_COMMUNITY = 6,
    PLAYSTATE_BET = 7,  ///< One betting turn.
    PLAYSTATE_RESULT = 8,
    PLAYSTATE_END = 10,
};

/// How the cards of one step are dealt.
enum {
    DEALPLAN_OPEN = 1,    ///< Face up to all. Else only the user's seat sees faces.
    DEALPLAN_BUNDLE = 2,  ///< All of them to one seat before the next.
};

/// Base messages of the process. With the first two, the payload is the seat index and the player id.
enum {
    CARDMESSAGE_BET = 4,   ///< A seat has bet. The value is the bet kind.
    CARDMESSAGE_TURN = 8,  ///< A seat must bet. The value holds the bet kinds that are open to it.
    CARDMESSAGE_TABLE = 0x8000,
};

/// The values of CARDMESSAGE_TABLE.
enum {
    CARDTABLE_UPDATE = 0,    ///< Seats, cards, chips or states have changed.
    CARDTABLE_GAMETYPE = 1,  ///< The table was laid out for another game.
    CARDTABLE_CHANGE = 2,    ///< The exchange of cards begins.
};

/// The id of all the process's play timers, and of the hub's timer that it asks for between hands.
inline constexpr unsigned CARDTIMER_ID = 0x200000;

/// The Type byte of a card's view record: the picture of its back. The Event byte is the card value shown + 1, or 0 for
/// the back. The card value 52 is a card dealt face down.
inline constexpr int CARDVIEW_BACK = 53;

/// What a seat does: bits.
enum USERSTATE {
    USERSTATE_NONE = 0,
    USERSTATE_READY = 1,    ///< For the next hand.
    USERSTATE_PLAY = 2,     ///< Plays this hand.
    USERSTATE_SELECT = 4,   ///< Still has to choose a card,
    USERSTATE_CHANGE = 8,   ///< or to exchange some.
    USERSTATE_DIE = 0x10,   ///< Has folded.
    USERSTATE_WAIT = 0x20,  ///< Waits for the next hand.
    USERSTATE_EXIT = 0x40,  ///< Can't pay the minimum stake any more.
};

/// How a game bets. The first five are pot-based, the others "small/big".
enum BETTYPE {
    BETTYPE_DEFAULT = 0,
    BETTYPE_RACE = 1,     ///< Seven-card poker and baduki.
    BETTYPE_ALLBET = 2,   ///< The opener bets all or dies.
    BETTYPE_RECEIVE = 3,  ///< A seat receives or dies.
    BETTYPE_PERCENT = 4,
    BETTYPE_SB_LIMIT = 5,  ///< Blinds and fixed raises, no ante.
    BETTYPE_SB_RANGE = 6,  ///< Blinds and free raises, no ante.
    BETTYPE_SB_ANTE = 7,   ///< An ante and free raises: hold'em.
};

/// The bet kinds of the pot-based types: bits. A seat has several to choose from, and bets one.
enum {
    BET_DIE = 1,
    BET_CALL = 2,
    BET_CHECK = 4,
    BET_BBING = 8,
    BET_DOUBLE = 0x10,
    BET_QUARTER = 0x20,
    BET_HALF = 0x40,
    BET_FULL = 0x80,
    BET_ALLIN = 0x100,
    BET_PER_10 = 0x200,
    BET_PER_20 = 0x400,
    BET_PER_25 = 0x800,
    BET_PER_50 = 0x1000,
    BET_PER_90 = 0x2000,
    BET_PER_100 = 0x4000,
    BET_PREVBET = 0x8000,
    BET_RECEIVE = 0x10000,
    BET_ALLBET = 0x20000,
};

/// Those of the small/big types. The first three and ALLIN are the same bits in both.
enum {
    BET_SB_MUCK = 1,
    BET_SB_CALL = 2,
    BET_SB_CHECK = 4,
    BET_SB_RAISE = 8,
    BET_SB_RERAISE = 0x10,
    BET_SB_RANGE = 0x20,
    BET_SB_SMALL = 0x40,
    BET_SB_BIG = 0x80,
    BET_SB_ALLIN = 0x100,  ///< Never offered: what a range bet of all the money becomes.
};

/// How a betting turn goes on.
enum {
    BETTURN_NONE = 0,   ///< There is no more betting: one seat is left, or the next one can't act.
    BETTURN_START = 1,  ///< The turn is to be started.
    BETTURN_NEXT = 2,   ///< The next seat must act.
    BETTURN_END = 3,    ///< The turn is over.
};
