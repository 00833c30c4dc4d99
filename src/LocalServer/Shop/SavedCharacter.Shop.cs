namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Whether the character came from another server group.</summary>
    public bool HasRelocated { get; set; }

    /// <summary>Purchases of limited offers at merchants, by "shop/offer" ids.</summary>
    public Dictionary<string, Purchases> BoughtOffers { get; set; } = [];

    /// <summary>Purchases of cash shop products with a limit per character, by product id.</summary>
    public Dictionary<int, Purchases> BoughtProducts { get; set; } = [];
}
