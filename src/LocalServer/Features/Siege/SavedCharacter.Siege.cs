namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Purchases in castle shops, by castle id and shop row id ("1/20").</summary>
    public Dictionary<string, Purchases> BoughtCastleGoods { get; set; } = [];
}
