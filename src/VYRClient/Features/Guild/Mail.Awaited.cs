/*
 * Provides a static call that takes items and an optional message, and does nothing with them.
 */
using VYRShareLib;

namespace VYRClient;

public static class PopupMailResult
{
    public static void ShowUI(Dictionary<int, ItemIdCountPair> items, string? message = null) { } // TODO(Mail)
}
