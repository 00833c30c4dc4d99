namespace VYRClient;

/// <summary>The two trees of item names. They outlive a restart, so whoever fills one calls <see cref="Autocomplate.Init"/> first.</summary>
public static class AutocomplateManager
{
    public static Autocomplate Auction => field ??= new();
    public static Autocomplate ChatLink => field ??= new();
}
