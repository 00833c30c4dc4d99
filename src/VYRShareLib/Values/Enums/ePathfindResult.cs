namespace VYRShareLib;

/// <summary>How a path search or a move ended. The last two count as good.</summary>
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
