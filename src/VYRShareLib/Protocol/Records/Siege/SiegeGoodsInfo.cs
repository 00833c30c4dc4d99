namespace VYRShareLib;

/// <summary>A record without content that peers know.</summary>
[WireRecord(86)]
public partial class SiegeGoodsInfo
{
}
