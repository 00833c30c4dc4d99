using Engine;

namespace VYRClient;

/// <summary>Shows a localized text on its object. The fields hold values from templates, and have no effect.</summary>
public class UIEventLocalize : Localize
{
    public string EventKey = "";
    public bool isSprite;
}
