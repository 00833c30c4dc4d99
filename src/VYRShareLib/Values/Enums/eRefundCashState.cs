namespace VYRShareLib;

/// <summary>Whether a refund keeps the account from spending.</summary>
[WireEnum(739)]
public enum eRefundCashState
{
    None = 0,
    RestrictionUser = 1,
    ReleasedUser = 2,
}
