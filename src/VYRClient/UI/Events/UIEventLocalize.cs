using Engine;

namespace VYRClient;

/// <summary>Shows a localized text on its object. Templates set its own fields, but they have no effect.</summary>
public class UIEventLocalize : Localize
{
    public string EventKey = "";
    public bool isSprite;
}
