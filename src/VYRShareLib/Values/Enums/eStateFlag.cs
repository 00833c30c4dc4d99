namespace VYRShareLib;

/// <summary>Effects of an object on the character that uses it. Messages carry any combination.</summary>
[Flags]
[WireEnum(670)]
public enum eStateFlag
{
    None = 0,
    RideHource = 1,
}
