using Engine;

namespace VYRClient;

public static class LocalizationExtension
{
    /// <summary>Returns the text unchanged. A call marks a text that has no key yet.</summary>
    public static string GetNeedLocalizeMsg(string hardCodingMsg) => hardCodingMsg;

    /// <summary>Shows the text of the label's key. A label without a key takes what it shows as its key.</summary>
    public static void OnRefresh(this Localize loc)
    {
        if (loc.Key.Length == 0 && loc.GetComponent<Label>() is { } label)
            loc.Key = label.Text;
        else
            loc.ShowText();
    }
}
