namespace VYRClient;

/// <summary>Search trees of item names. Empty a tree with <see cref="Autocomplate.Init"/> before filling it again.</summary>
public static class AutocomplateManager
{
    public static Autocomplate Auction => field ??= new();
    public static Autocomplate ChatLink => field ??= new();
}
