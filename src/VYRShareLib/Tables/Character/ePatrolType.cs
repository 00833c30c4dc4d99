namespace VYRShareLib;

/// <summary>Movement of a spawned character while no player is near.</summary>
public enum ePatrolType
{
    dontMove = 0,
    wander = 1,
    waypoint = 2,
    maintainPosition = 3,
    moveTo = 4,
    _nPatrolType = 5,
}
