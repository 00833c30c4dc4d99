namespace VYRShareLib;

/// <summary>Currency or tickets that the player spent.</summary>
[Message(3060, 301)]
public partial class SC_CurrencyUse : IPacket
{
    [Wire(1)] public eCurrencyType currencyType;
    [Wire(2)] public long value; // the amount spent, not what is left
    [Wire(3)] public long value2;
    [Wire(4)] public eCommonResult result;
}
