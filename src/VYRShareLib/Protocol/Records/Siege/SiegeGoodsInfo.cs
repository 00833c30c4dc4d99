namespace VYRShareLib;

/// <summary>An empty record that no message contains, kept because other versions of client and server have it.</summary>
[WireRecord(86)]
public partial class SiegeGoodsInfo
{
}
