/*
 * Passes game events such as level-ups, quests, user flows and placements on to the third-party
 * services. Calls go through ThirdPartyHandler, which creates a dummy on first use, so callers
 * need no null check and may call before a plug-in has registered. Level-ups and finished quests
 * are filtered first, and a level-up also refreshes the role info on the platform.
 * LoadThirdpartyPlugin adds the plug-in's prefab below this object at the end of Initialize.
 */
using Engine;

namespace VYRClient;

public partial class PlatformManager
{
    const string PluginsName = "ThirdPartyPlugins";
    const int LastFunnelLevel = 100, ExtraPlacementLevel = 26, PlacementLevels = 5;

    iVYRClientThirdParty? _thirdParty;

    /// <summary>The third-party services. Until a plug-in registers, all calls do nothing.</summary>
    public iVYRClientThirdParty ThirdPartyHandler
    {
        // Creates the dummy once and keeps it until the setter replaces it. Calls that the dummy
        // took before that are not repeated for the new handler.
        get
        {
            if (_thirdParty is null)
            {
                _thirdParty = new ThirdPartyDummy();
                _thirdParty.Initialize();
            }
            return _thirdParty;
        }
        set => _thirdParty = value;
    }

    public void StartUserFlow(string flowName)
    {
        PrintLog($"PlatformManager :: Start User Flow - {flowName}");
        ThirdPartyHandler.StartUserFlow(flowName);
    }

    public void FailUserFlow(string flowName)
    {
        PrintLog($"PlatformManager :: Fail User Flow ! - {flowName}");
        ThirdPartyHandler.FailUserFlow(flowName);
    }

    public void EndUserFlow(string flowName)
    {
        PrintLog($"PlatformManager :: End User Flow ... - {flowName}");
        ThirdPartyHandler.EndUserFlow(flowName);
    }

    /// <summary>Lets the third-party services show an advertisement at this point in the game.</summary>
    public void CallPlacement(string placement)
    {
        PrintLog($"PlatformManager :: CallPlacement - {placement}");
        ThirdPartyHandler.Placement(placement);
    }

    public void LeaveBreadcrumb(string name) => ThirdPartyHandler.LeaveBreadcrumb(name);
    public void EventTracking(string evtName) => ThirdPartyHandler.EventTracking(evtName);
    public void SetUserLevel(int level) => ThirdPartyHandler.SetUserLevel(level);
    public void FriendTracking(int count) => ThirdPartyHandler.FriendTracking(count);
    public void SetUserIDToThirdParty_QWSN(string qwsn) => ThirdPartyHandler.SetUserId_QWSN(qwsn);
    public void SetUserIDToThirdParty_QWA(string qwa) => ThirdPartyHandler.SetUserId_QWA(qwa);
    public void ShowNaverCafe() => ThirdPartyHandler.ShowNaverCafe();
    public void ShowNotice() => ThirdPartyHandler.ShowNaverCafeNotice();
    [PublicAPI] public void ShowNaverCafeWidget(bool show) => ThirdPartyHandler.ShowNaverCafeWidget(show);
    [PublicAPI] public void OnScreenShot() => ThirdPartyHandler.OnScreenShot();

    /// <summary>
    /// Level 1 only refreshes the role info. Level 25 is tracked and gets a placement (25 % 5 ==
    /// 0), 26 gets both through ExtraPlacementLevel, 27 is only tracked, and 105 only gets a
    /// placement because it is above LastFunnelLevel.
    /// </summary>
    public void LevelUpTracking(int level)
    {
        UpdateRoleInfo();
        if (level is >= 2 and <= LastFunnelLevel)
            ThirdPartyHandler.LevelUpTracking(level);
        // Lets the offer wall show an advertisement at certain levels.
        if (level == ExtraPlacementLevel || level % PlacementLevels == 0)
            ThirdPartyHandler.LevelUpPlacement(level);
    }

    /// <summary>
    /// Looks the quest up by its displayed name, so the text must equal a key of the table exactly.
    /// Other quests send nothing.
    /// </summary>
    public void QuestCompleteTracking(string questNameLocalized)
    {
        if (ThirdPartySymbols._questFunnel.TryGetValue(questNameLocalized, out var evtName))
            ThirdPartyHandler.EventTracking(evtName);
    }

    void LoadThirdpartyPlugin()
    {
        // Initialize runs again when the game restarts, and this check prevents a second copy. It
        // finds the first one by the name assigned below, so both must use PluginsName.
        if (Object.Transform.Find(PluginsName) != null)
            return;
        var template = Engine.Assets.Load<Template>("Prefabs/Loading/" + PluginsName);
        // Without the prefab nothing is added, and the current handler stays in use.
        if (template != null)
            template.Instantiate(Object).Name = PluginsName;
    }
}
