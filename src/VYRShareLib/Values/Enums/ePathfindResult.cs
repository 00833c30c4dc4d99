namespace VYRShareLib;

/// <summary>Result of a path search or move. <see cref="Modify"/> and <see cref="Success"/> count as successful.</summary>
public enum ePathfindResult
{
    Fail,
    InitError,
    NotUpdatable,
    PathIsNull,
    Duplicated,
    NotContainsPoint,
    InvalidNodeConnection,
    InvalidStartPos,
    InvalidEndPos,
    BlockedArea,
    TooShortPath,
    CalculateException,
    LocomotionCollision,
    Modify,
    Success,
}
