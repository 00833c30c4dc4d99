using Engine;

namespace VYRClient;

/// <summary>
/// Finds the store page of this edition of the game. The addresses ship in the text resource "StorePages", in lines of "name =
/// address".
/// </summary>
public static class StorePages
{
    const string ResourceName = "StorePages", AnyEdition = "Any";

    /// <summary>Returns the page of this edition, or else the page for all editions. Empty if there is neither.</summary>
    public static string Find()
    {
        var pages = Engine.Assets.Load<TextAsset>(ResourceName);
        var name = GameConfig.IsKorea ? GetKoreaURL() : GameConfig.IsTaiwan ? GetTaiwanURL() : null;
        var page = pages == null ? null : Find(pages.Text, name) ?? Find(pages.Text, AnyEdition);
        if (page is null)
            Log.Error($"No page is known where {name ?? "the game"} is to be had");
        return page ?? "";
    }

    static string? Find(string pages, string? name)
    {
        foreach (var line in pages.Split('\n'))
        {
            if (line.Split('=', 2) is [var key, var address] && key.Trim() == name)
                return address.Trim();
        }
        return null;
    }

    static string? GetKoreaURL() =>
        GameConfig.IsAppstore ? "KoreaAppstore"
        : GameConfig.IsOnestore ? "KoreaOnestore"
        : !GameConfig.IsPlaystore ? null
        : GameConfig.IsAge15 ? "KoreaPlaystoreTeen" : "KoreaPlaystoreAdult";

    static string? GetTaiwanURL() => GameConfig.IsAppstore ? "TaiwanAppstore" : GameConfig.IsPlaystore ? "TaiwanPlaystore" : null;
}
