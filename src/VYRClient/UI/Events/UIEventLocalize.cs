using Engine;

namespace VYRClient;

/// <summary>Shows a localized text on its object. The fields only hold what a template says about it.</summary>
public class UIEventLocalize : Localize
{
    public string EventKey = "";
    public bool isSprite;
}
