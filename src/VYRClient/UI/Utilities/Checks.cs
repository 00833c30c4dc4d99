using Engine;

namespace VYRClient;

/// <summary>Chains of checks, of which the first that fails tells the player why.</summary>
public static class Checks
{
    /// <summary>One link of a chain: if it fails, it leaves its text.</summary>
    public static bool Allows(bool isAllowed, string refusalKey, out string errMsg, params ReadOnlySpan<object?> values)
    {
        errMsg = isAllowed ? "" : Localization.Format(refusalKey, values);
        return isAllowed;
    }

    /// <summary>Toasts why a chain has failed, if it says why.</summary>
    public static bool Passes(bool isAllowed, string errMsg)
    {
        if (!isAllowed && errMsg.Length > 0)
            Toast.Show(errMsg);
        return isAllowed;
    }
}
