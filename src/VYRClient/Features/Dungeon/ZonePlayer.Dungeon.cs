using VYRShareLib;

namespace VYRClient;

// What automatic play says where it finds nobody.
public partial class ZonePlayer
{
    const string WaitForBoss = "UI_WorldBossRaid_Wait";

    static bool IsInDungeon => ZoneManager.Instance.GetCurrentZoneSettingData() is { } zone && zone.IsInstanceDungeon();

    string LonelyKey => ZoneManager.Instance.GetCurrentZoneSettingData() switch
    {
        { } zone when zone.IsColosseumDungeon() => "Colosseum_NextWaveInfo_Msg",
        { } zone when zone.IsWorldBossRaidDungeon() && WorldRaidManager.instance.TimeInfo.IsReady => WaitForBoss,
        { } zone when (zone.IsInstanceDungeon() ? !HasMission() : _timeOfLastPrey > 0) => "UIBattleMsgNoPreyLeft",
        _ => "UIBattleMsgNoPrey",
    };

    /// <summary>A dungeon's steps lead from room to room.</summary>
    static bool HasMission()
    {
        List<Quest> tracked = [];
        QuestManager.FindQuestWidgetShowingQuestList(tracked, false);
        return tracked.Count > 0;
    }

    /// <summary>That a boss is still to come is said once: the clock beside the targets counts down to him.</summary>
    void TellThatNobodyIsNear()
    {
        var key = LonelyKey;
        if (key != WaitForBoss || _toldLonely != key)
            Refuse(key);
        _toldLonely = key;
    }
}
