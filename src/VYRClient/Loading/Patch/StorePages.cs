using Engine;

namespace VYRClient;

/// <summary>Finds the store page of this edition of the game in the text resource "StorePages".</summary>
public static class StorePages
{
    const string ResourceName = "StorePages", AnyEdition = "Any";

    /// <summary>Returns the URL of the game's store page. Empty if it is unknown.</summary>
    public static string Find()
    {
        var pages = Engine.Assets.Load<TextAsset>(ResourceName);
        var name = GetEdition();
        string? page = null;
        if (pages != null)
            page = Find(pages.Text, name) ?? Find(pages.Text, AnyEdition);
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

    static string? GetEdition()
    {
        if (GameConfig.IsKorea)
            return GetKoreaURL();
        return GameConfig.IsTaiwan ? GetTaiwanURL() : null;
    }

    /// <summary>Returns a key of the resource "StorePages", not a URL.</summary>
    static string? GetKoreaURL()
    {
        if (GameConfig.IsAppstore)
            return "KoreaAppstore";
        if (GameConfig.IsOnestore)
            return "KoreaOnestore";
        if (!GameConfig.IsPlaystore)
            return null;
        return GameConfig.IsAge15 ? "KoreaPlaystoreTeen" : "KoreaPlaystoreAdult";
    }

    /// <summary>Returns a key of the resource "StorePages", not a URL.</summary>
    static string? GetTaiwanURL()
    {
        if (GameConfig.IsAppstore)
            return "TaiwanAppstore";
        return GameConfig.IsPlaystore ? "TaiwanPlaystore" : null;
    }
}
