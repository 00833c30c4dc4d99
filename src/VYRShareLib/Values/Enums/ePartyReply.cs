namespace VYRShareLib;

/// <summary>Reply to a party invitation or request.</summary>
[WireEnum(708)]
public enum ePartyReply
{
    Yes = 0,
    No = 1,
    TimeOut = 2,
}
