using Engine;

namespace VYRClient;

/// <summary>Shows the one of two objects that belongs to this edition.</summary>
public class LocalizePrefab : Component
{
    public SceneObject? gObjectKorea, gObjectTaiwan;

    protected override void OnEnabled()
    {
        if (gObjectKorea != null)
            gObjectKorea.SetActive(true);
        if (gObjectTaiwan != null)
            gObjectTaiwan.SetActive(false);
    }
}
