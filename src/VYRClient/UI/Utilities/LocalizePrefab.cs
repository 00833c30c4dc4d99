using Engine;

namespace VYRClient;

/// <summary>Shows one of two objects, depending on the edition of the game.</summary>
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
