namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>What it has bought in the shops of castles, by castle and good.</summary>
    public Dictionary<string, Purchases> BoughtCastleGoods { get; set; } = [];
}
