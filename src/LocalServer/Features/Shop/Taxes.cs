using VYRShareLib;

namespace LocalServer;

/// <summary>The castle's tax on sales of merchants and the auction house.</summary>
public sealed class Taxes
{
    /// <summary>Returns the tax rate of a server group, in percent.</summary>
    public Func<int, int> RateOn { get; set; } = _ => 0;

    /// <summary>Raised when a tax was paid, with server group, currency and amount.</summary>
    public event Action<int, eCurrencyType, long>? Paid;

    internal void Collect(int serverGroupId, eCurrencyType currency, long amount)
    {
        if (amount > 0)
            Paid?.Invoke(serverGroupId, currency, amount);
    }
}
