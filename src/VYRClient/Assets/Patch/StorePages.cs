using Engine;

namespace VYRClient;

/// <summary>The pages where the editions of the game are sold. They ship with each edition as the text "StorePages": lines of "name = address".</summary>
public static class StorePages
{
    const string ResourceName = "StorePages";

    /// <summary>The page of this edition, or an empty text.</summary>
    public static string Find()
    {
        var resource = Engine.Assets.Load<TextAsset>(ResourceName);
        if (resource == null)
            return "";
        var name = GameConfig.IsKorea ? GetKoreaURL() : GameConfig.IsTaiwan ? GetTaiwanURL() : null;
        foreach (var line in resource.Text.Split('\n'))
        {
            var cut = line.IndexOf('=');
            if (cut > 0 && line.AsSpan(0, cut).Trim().SequenceEqual(name ?? "Any"))
                return line[(cut + 1)..].Trim();
        }
        return "";
    }

    static string? GetKoreaURL() =>
        GameConfig.IsAppstore ? "KoreaAppstore"
        : GameConfig.IsOnestore ? "KoreaOnestore"
        : !GameConfig.IsPlaystore ? null
        : GameConfig.IsAge15 ? "KoreaPlaystoreTeen" : "KoreaPlaystoreAdult";

    static string? GetTaiwanURL() => GameConfig.IsAppstore ? "TaiwanAppstore" : GameConfig.IsPlaystore ? "TaiwanPlaystore" : null;
}
