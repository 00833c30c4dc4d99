/*
 * Phases of the siege clock, with Init 0 and BattleTime 3.
 */
namespace VYRClient;

public enum eSiegeTimeState { Init, BattleTime = 3 } // TODO(Siege)
