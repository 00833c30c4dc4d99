namespace VYRShareLib;

/// <summary>Action at a fountain.</summary>
[WireEnum(684)]
public enum eFountainRequestType : byte
{
    None = 0,
    CoinThrow = 1,
    Bless = 2,
}
