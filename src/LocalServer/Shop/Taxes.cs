using VYRShareLib;

namespace LocalServer;

/// <summary>The castle's tax on sales of merchants and the auction house. The castle's owner sets the rate and receives the money.</summary>
public sealed class Taxes
{
    /// <summary>Returns a server group's tax rate in percent. Must be the rate of castle 1, which clients use for prices.</summary>
    public Func<int, int> RateOn { get; set; } = _ => 0;

    /// <summary>Raised when a tax was paid, with server group, currency and amount.</summary>
    public event Action<int, eCurrencyType, long>? Paid;

    internal void Collect(int serverGroupId, eCurrencyType currency, long amount)
    {
        if (amount > 0)
            Paid?.Invoke(serverGroupId, currency, amount);
    }
}
