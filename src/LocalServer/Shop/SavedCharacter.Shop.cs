namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>It came from another server group.</summary>
    public bool HasRelocated { get; set; }

    /// <summary>At merchants, by "shop/offer".</summary>
    public Dictionary<string, Purchases> BoughtOffers { get; set; } = [];

    /// <summary>The products of the cash shop whose limit counts for the character.</summary>
    public Dictionary<int, Purchases> BoughtProducts { get; set; } = [];
}
