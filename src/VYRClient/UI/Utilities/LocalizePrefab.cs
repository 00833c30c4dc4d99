using Engine;

namespace VYRClient;

/// <summary>Always shows the object for the Korean edition, and hides the Taiwanese one.</summary>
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
