/*
 * Names path-finding modes, stored as one byte; None is 0.
 */
namespace VYRShareLib;

public enum ePathfindMethod : byte
{
    None,
    PathFind,
    PathFindByLinePath,
    Directional,
    SimpleStraight,
    Chase,
}
