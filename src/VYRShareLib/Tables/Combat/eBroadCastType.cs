namespace VYRShareLib;

/// <summary>Who learns of a status effect.</summary>
public enum eBroadCastType
{
    SelfBuff = 0,
    All = 1,
}
