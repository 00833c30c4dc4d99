namespace VYRClient;

/// <summary>Runs the scenarios and knows the scene in which they play.</summary>
public partial class GraphManager : SingletonComponentDontDestroy<GraphManager>
{
    /// <summary>The zone that is loaded, 0 elsewhere.</summary>
    public int sceneId { get; private set; }
    public eSceneType sceneType { get; private set; }

    public void OnScene(eSceneType sceneType, eSceneTriggerType type, int zoneID)
    {
        this.sceneType = sceneType;
        sceneId = type == eSceneTriggerType.Load ? zoneID : 0;
    }
}
