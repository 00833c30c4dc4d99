using Engine;

namespace VYRClient;

/// <summary>Shows a localized text on its object. Templates may set the fields below, but these have no effect.</summary>
public class UIEventLocalize : Localize
{
    public string EventKey = "";
    public bool isSprite;
}
