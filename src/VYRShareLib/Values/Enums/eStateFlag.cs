namespace VYRShareLib;

/// <summary>What an object does to the character that uses it. Any combination of bits may travel.</summary>
[Flags]
[WireEnum(670)]
public enum eStateFlag
{
    None = 0,
    RideHource = 1,
}
