/*
 * Orders a raid's three phases, with completion as the highest value.
 */
namespace VYRShareLib;

public enum eRaidPhase
{
    None = 0,
    RaidPhase1 = 1,
    RaidPhase2 = 2,
    RaidPhase3 = 3,
    Complate = 4,
}
