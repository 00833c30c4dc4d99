namespace VYRShareLib;

/// <summary>Clients that receive a status effect: only the character's own, or all around.</summary>
public enum eBroadCastType
{
    SelfBuff = 0,
    All = 1,
}
