using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onScene"/> when a scene has loaded or is being unloaded.</summary>
public class SceneTrigger : LastingTrigger
{
    public delegate void SceneDelegate(eSceneType sceneType, eSceneTriggerType type, int zoneID);

    int zoneId;
    eSceneType sceneType;

    public event SceneDelegate? onScene;

    public override eTriggerType GetTriggerType() => eTriggerType.Scene;
    public override void Init() => zoneId = 0;
    public override void StartTrigger() => Manager.onSceneListener += OnScene;
    public override void StopTrigger() => Manager.onSceneListener -= OnScene;

    /// <summary>Raises <see cref="onScene"/> again for the scene that was loaded last.</summary>
    public override void ExecuteTrigger() => onScene?.Invoke(sceneType, eSceneTriggerType.Load, zoneId);

    void OnScene(eSceneType sceneType, eSceneTriggerType type, int zoneID)
    {
        if (type == eSceneTriggerType.Load)
        {
            this.sceneType = sceneType;
            zoneId = zoneID;
        }
        // Reports the stored scene type and zone, because the arguments of an unload lack them.
        onScene?.Invoke(this.sceneType, type, zoneId);
    }
}
