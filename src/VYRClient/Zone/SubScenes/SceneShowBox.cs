using Engine;

namespace VYRClient;

/// <summary>Stands beside a trigger volume: its scene is there while the player's range of sight touches the volume.</summary>
public class SceneShowBox : Component, ITriggerEvents
{
    public string sceneName = "";

    public void OnTriggerEntered(Collider probe)
    {
        if (IsSightRange(probe))
            SceneController.Instance.LoadSceneAsync(sceneName);
    }

    public void OnTriggerLeft(Collider probe)
    {
        if (IsSightRange(probe) && SceneController.IsInstall)
            SceneController.Instance.DestroyScene(sceneName);
    }

    static bool IsSightRange(Collider probe) => probe.Object.Layer == Layers.SeamlessSightRange;
}
