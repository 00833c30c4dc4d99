namespace VYRShareLib;

/// <summary>A warning during a siege.</summary>
[WireEnum(723)]
public enum eSiegeMessageType
{
    CrownWinWarnning = 0,
}
