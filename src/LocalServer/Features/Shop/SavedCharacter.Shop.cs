namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Whether the character came from another server group.</summary>
    public bool HasRelocated { get; set; }

    /// <summary>Purchases of merchants' goods that have a daily limit. The key is "shop id/offer id".</summary>
    public Dictionary<string, Purchases> BoughtOffers { get; set; } = [];

    /// <summary>Purchases that the cash shop counts per character, by product id.</summary>
    public Dictionary<int, Purchases> BoughtProducts { get; set; } = [];
}
