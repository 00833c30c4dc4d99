using Engine;

namespace VYRClient;

/// <summary>Localizes its object; templates note here what it stands for.</summary>
public class UIEventLocalize : Localize
{
    public string EventKey = "";
    public bool isSprite;
}
