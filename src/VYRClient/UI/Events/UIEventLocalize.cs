using Engine;

namespace VYRClient;

/// <summary>Shows a localized text. <see cref="EventKey"/> and <see cref="isSprite"/> have no effect.</summary>
public class UIEventLocalize : Localize
{
    public string EventKey = "";
    public bool isSprite;
}
