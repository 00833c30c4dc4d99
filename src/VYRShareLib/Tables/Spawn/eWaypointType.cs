namespace VYRShareLib;

/// <summary>How a patrol path continues after its last point.</summary>
public enum eWaypointType
{
    oneWay = 0,
    shuttleLoop = 1,
    loop = 2,
    _nWaypointType = 3,
}
