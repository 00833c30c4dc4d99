namespace VYRShareLib;

/// <summary>Why a trade was called off.</summary>
[WireEnum(699)]
public enum eItemTradeCancleType : byte
{
    Agree = 0,
    AgeLimit = 1,
    TimeOut = 2,
    LogOut = 3,
}
