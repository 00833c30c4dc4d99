using Engine;

namespace VYRClient;

public static class LocalizationExtension
{
    /// <summary>Returns the text unchanged. Marks a hard-coded text that has no localization key yet.</summary>
    [PublicAPI] public static string GetNeedLocalizeMsg(string hardCodingMsg) => hardCodingMsg;

    /// <summary>Shows the label's translation. Without a key, the label's text becomes the key.</summary>
    public static void OnRefresh(this Localize loc)
    {
        if (loc.Key.Length == 0 && loc.GetComponent<Label>() is { } label)
            // The setter of Key also shows the translation.
            loc.Key = label.Text;
        else
            loc.ShowText();
    }
}
