using VYRShareLib;

namespace LocalServer;

/// <summary>The castle's tax on what merchants and the auction house sell. Who governs the castle sets the rate and takes the money.</summary>
public sealed class Taxes
{
    /// <summary>In percent, by server group. Clients must have been told the same rate for castle 1.</summary>
    public Func<int, int> RateOn { get; set; } = _ => 0;

    /// <summary>Server group, currency and amount of a tax that was paid.</summary>
    public event Action<int, eCurrencyType, long>? Paid;

    internal void Collect(int serverGroupId, eCurrencyType currency, long amount)
    {
        if (amount > 0)
            Paid?.Invoke(serverGroupId, currency, amount);
    }
}
