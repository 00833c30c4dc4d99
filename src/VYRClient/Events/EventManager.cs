namespace VYRClient;

/// <summary>Takes the reports of what happens in the game and passes them on to the triggers.</summary>
public partial class EventManager : SingletonComponentDontDestroy<EventManager>
{
    readonly TriggerManager triggerManager = new();

    public static TriggerManager Trigger => Instance.triggerManager;

    public static void LoadScene(int zoneID, eSceneType sceneType) =>
        Trigger.GetSceneTrigger().OnScene(sceneType, eSceneTriggerType.Load, zoneID);

    public static void UnloadScene() => Trigger.GetSceneTrigger().OnScene(eSceneType.__MAX__, eSceneTriggerType.Unload, 0);

    public static void UnitCreate(int zid, int chaid, bool isMyPlayer)
    {
        if (isMyPlayer)
            Trigger.GetUnitTrigger().OnCreatePlayer(zid, chaid);
    }

    public static void UnitDelete(int zid, int chaid, bool isMyPlayer)
    {
        if (isMyPlayer)
            Trigger.GetUnitTrigger().OnDeletePlayer(zid, chaid);
    }

    public static void UnitCreateModel(int zid, int chaid, bool isMyPlayer, bool changeModel) =>
        Trigger.GetUnitTrigger().OnCreateModel(zid, chaid, isMyPlayer, changeModel);

    public static void StreammingOnOffEvent(bool isOn, bool isFast) => Trigger.GetStreamingTrigger().OnStreamingOnOff(isOn, isFast);
}
