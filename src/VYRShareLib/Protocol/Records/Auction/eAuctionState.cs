namespace VYRShareLib;

/// <summary>State of a listing. Records carry the number in a byte.</summary>
public enum eAuctionState
{
    None = 0,
    Register = 1,
    Selling = 2,
    Selled = 3,
    Expired = 4,
    Cancel = 5,
    Calculate = 6,
    Recall = 7,
    RegisterWait = 101,
    SelledWait = 103,
    CalculateWait = 106,
    CancelWait_Register = 115,
    CancelWait_Selling = 125,
    CancelWait_Expired = 145,
}
