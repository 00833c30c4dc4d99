namespace VYRShareLib;

/// <summary>An account and its balances.</summary>
[WireRecord(63)]
public partial class UserInfo
{
    [Wire(1)] public virtual long uId { get; set; }
    [Wire(2)] public virtual long paidCash { get; set; }
    [Wire(3)] public virtual long freeCash { get; set; }
    [Wire(4)] public virtual long mileage { get; set; }
    [Wire(5)] public virtual long raidPoint { get; set; }
    [Wire(6)] public virtual long lastCharGuId { get; set; } // the character played last
    [Wire(7)] public virtual short pkOption { get; set; } // an ePKOption
    [Wire(8)] public virtual int wareHouseSize { get; set; }
    [Wire(9)] public virtual short wareHouseExtendStep { get; set; } // extensions bought so far; each costs more than the one before
    [Wire(10)] public virtual short tutorialTicket { get; set; }

    const long MaxFreeCash = 99_999_999_999;

    public virtual long GetCash() => paidCash + freeCash;

    /// <summary>Adds free cash, or removes it if <paramref name="value"/> is negative, but never below 0.</summary>
    public virtual void AddFreeCash(long value) => freeCash = Math.Clamp(freeCash + value, 0, MaxFreeCash);

    public virtual bool SubCash(long value) => SubCash(value, out _, out _);

    /// <summary>Spends cash, the paid part first. False if there is not enough.</summary>
    public virtual bool SubCash(long value, out long subFreeCash, out long subPaidCash)
    {
        subFreeCash = 0;
        subPaidCash = 0;
        if (GetCash() < value)
            return false;
        if (paidCash >= value)
        {
            subPaidCash = value;
        }
        else
        {
            subPaidCash = paidCash;
            subFreeCash = value - paidCash;
        }
        paidCash -= subPaidCash;
        freeCash -= subFreeCash;
        return true;
    }
}
