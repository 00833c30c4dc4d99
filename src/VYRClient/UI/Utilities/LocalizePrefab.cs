using Engine;

namespace VYRClient;

/// <summary>Shows the object for the Korean edition of the game, and hides the one for the Taiwanese edition, whatever the player's language.</summary>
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
