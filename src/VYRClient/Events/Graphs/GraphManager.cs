using Engine;

namespace VYRClient;

/// <summary>Runs the scenarios and knows the scene in which they play.</summary>
public partial class GraphManager : SingletonComponentDontDestroy<GraphManager>
{
    public int SceneID { get; set; }
    public eSceneType SceneType { get; set; }
    public bool isHideCharacter { get; private set; }
    public bool isHideCharacterBillboard { get; private set; }
    public bool isInLayer { get; private set; }
    public bool isRequestingZoneLoadingFinish { get; set; }

    public void OnScene(eSceneType sceneType, eSceneTriggerType type, int zoneID)
    {
        SceneID = type == eSceneTriggerType.Load ? zoneID : 0;
        if (type == eSceneTriggerType.Load)
            SceneType = sceneType;
    }

    public void OnZoneMySpawn() => isInLayer = false;
    public void OnExitLayer() => isInLayer = false;
    public void OnSendZoneLoadingFinish() => isRequestingZoneLoadingFinish = true;
    public void OnZoneLoadingFinish() => isRequestingZoneLoadingFinish = false;

    public GraphOwner? AddGraphBehaviour(ZoneCharacterControl zcc, string behaviourPath, bool isOwnerDestroyWhenRemove, Action? callBack) => null; // TODO(Triggers)
    public void RemoveGraphBehaviour(ZoneCharacterControl zcc) { } // TODO(Triggers)
}
