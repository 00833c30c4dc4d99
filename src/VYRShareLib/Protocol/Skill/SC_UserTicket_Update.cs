namespace VYRShareLib;

/// <summary>The character's tickets changed: one of them, or all when no kind is named.</summary>
[Message(11500, 118)]
public partial class SC_UserTicket_Update : IPacket
{
    [Wire(1)] public eCurrencyType currencyType;
    [Wire(2)] public long value;
    [Wire(3)] public UserCharacterTicket? userTicket;
}
