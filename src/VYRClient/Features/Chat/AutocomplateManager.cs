namespace VYRClient;

/// <summary>Search trees of item names. A restart within the process keeps their content, so call <see cref="Autocomplate.Init"/> before filling one.</summary>
public static class AutocomplateManager
{
    public static Autocomplate Auction => field ??= new();
    public static Autocomplate ChatLink => field ??= new();
}
