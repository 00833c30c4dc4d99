using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows an emoji above its speaker.</summary>
public class WorldEmojiBox : SpeechBubble
{
    TextureWidget rawImage = null!;

    public Texture? Picture => rawImage.MainTexture;

    public static void CreateWorldEmojiBoxPool() => CreatePool<WorldEmojiBox>(1, "ui/world/WorldEmojiBox");

    /// <summary>Returns the longest emoji key that the message contains, or null if it contains none.</summary>
    public static string? FindEmoji(string msg) => DataManager.Instance.loaderMacro.GetMacroData(eShorcutType.Emoji)?
        .Select(row => row.nameKey).Where(key => !string.IsNullOrEmpty(key) && msg.Contains(key, StringComparison.Ordinal)).MaxBy(key => key!.Length);

    public void SetChatBox(string msg, Action? finishAction)
    {
        // Loads the emoji's texture. FindEmoji returns only known keys, so messages cannot load other assets.
        rawImage.MainTexture = FindEmoji(msg) is { } key ? ResourceManager.GetAsset<Texture>("UI/Emoji/" + key) : null;
        Begin(finishAction);
    }

    protected override void SetupEvents() => rawImage = Child<TextureWidget>("spr_emoji");
}
