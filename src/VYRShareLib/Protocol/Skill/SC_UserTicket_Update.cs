namespace VYRShareLib;

/// <summary>Changed tickets: one kind, or all if <see cref="currencyType"/> is None.</summary>
[Message(11500, 118)]
public partial class SC_UserTicket_Update : IPacket
{
    [Wire(1)] public eCurrencyType currencyType;
    [Wire(2)] public long value;
    [Wire(3)] public UserCharacterTicket? userTicket;
}
