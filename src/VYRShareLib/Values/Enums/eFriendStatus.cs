namespace VYRShareLib;

/// <summary>State of a friendship or of its request.</summary>
[WireEnum(686)]
public enum eFriendStatus
{
    Deleted = -1,
    None = 0,
    WeAreFriend = 1,
    Request = 2,
    Requested = 3,
    All = 4,
    Unknown = 5,
}
