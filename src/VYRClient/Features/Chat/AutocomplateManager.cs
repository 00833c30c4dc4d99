namespace VYRClient;

/// <summary>
/// The two search trees of item names. They keep their content when the game restarts within the same process, so call
/// <see cref="Autocomplate.Init"/> before filling one.
/// </summary>
public static class AutocomplateManager
{
    public static Autocomplate Auction => field ??= new();
    public static Autocomplate ChatLink => field ??= new();
}
