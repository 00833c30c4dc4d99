using Engine;

namespace VYRClient;

/// <summary>Helpers for chains of checks. The first check that fails sets the message for the player.</summary>
public static class Checks
{
    /// <summary>Returns <paramref name="isAllowed"/>. If it is false, sets <paramref name="errMsg"/> to the text of <paramref name="refusalKey"/>.</summary>
    public static bool Allows(bool isAllowed, string refusalKey, out string errMsg, params ReadOnlySpan<object?> values)
    {
        errMsg = isAllowed ? "" : Localization.Format(refusalKey, values);
        return isAllowed;
    }

    /// <summary>Returns <paramref name="isAllowed"/>. If it is false, shows <paramref name="errMsg"/> in a toast.</summary>
    public static bool PassesOrToasts(bool isAllowed, string errMsg)
    {
        if (!isAllowed && errMsg.Length > 0)
            Toast.Show(errMsg);
        return isAllowed;
    }
}
