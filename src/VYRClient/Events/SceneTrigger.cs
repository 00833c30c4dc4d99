namespace VYRClient;

/// <summary>Tells of scenes that come and go.</summary>
public partial class SceneTrigger
{
    public delegate void SceneDelegate(eSceneType sceneType, eSceneTriggerType type, int zoneID);

    int zoneId;
    eSceneType sceneType;

    public event SceneDelegate? onScene;

    /// <summary>The end of a scene is told with what was last loaded, whatever the report says.</summary>
    public void OnScene(eSceneType sceneType, eSceneTriggerType type, int zoneID)
    {
        if (type == eSceneTriggerType.Load)
            (this.sceneType, zoneId) = (sceneType, zoneID);
        onScene?.Invoke(this.sceneType, type, zoneId);
    }
}
