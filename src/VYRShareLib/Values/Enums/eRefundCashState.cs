namespace VYRShareLib;

/// <summary>Whether the account is restricted after a cash refund.</summary>
[WireEnum(739)]
public enum eRefundCashState
{
    None = 0,
    RestrictionUser = 1,
    ReleasedUser = 2,
}
