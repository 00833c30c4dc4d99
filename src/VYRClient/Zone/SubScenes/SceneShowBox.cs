using Engine;

namespace VYRClient;

/// <summary>Keeps a scene loaded while the <see cref="SightRange"/> around the camera touches this object's trigger volume.</summary>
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
