namespace VYRShareLib;

/// <summary>Owner of an event script.</summary>
[WireEnum(725)]
public enum eSyncEventOwnerType
{
    Object = 0,
    Character = 1,
    Quest = 2,
}
