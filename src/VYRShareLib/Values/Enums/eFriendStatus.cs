namespace VYRShareLib;

/// <summary>Where a friendship stands.</summary>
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
