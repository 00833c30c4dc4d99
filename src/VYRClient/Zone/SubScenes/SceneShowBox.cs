using Engine;

namespace VYRClient;

/// <summary>Keeps a scene loaded while the camera's range of sight touches the trigger volume on the same object.</summary>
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
