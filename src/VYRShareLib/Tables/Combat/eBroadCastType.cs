namespace VYRShareLib;

/// <summary>Clients that receive a status effect: only the character's own client, or all clients nearby.</summary>
public enum eBroadCastType
{
    SelfBuff = 0,
    All = 1,
}
