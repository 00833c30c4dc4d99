using Engine;
using VYRShareLib;

namespace VYRClient;

// Reactions when the player's character dies, revives, levels up or enters an area.
public partial class ZonePlayer
{
    public void OnDead(string? killerName, bool showPvpNotice)
    {
        DeadUI(killerName, showPvpNotice);
        ResetCommand();
        ResetCurEnemy();
        NextState(eState.Dead, endTime: 0);
        StopBattleBGM();
        EffectManager.PlayEffect((int)EffectManager.eEffectId.Defeat);
        isPkItemDroppedWhenDead = false; // DeadUI has read it; reset for the next death
        Units.OnPlayerDead();
        PartyManager.Instance.OnDeadPC();
    }

    /// <summary>Runs for a character that is already dead when it enters the zone.</summary>
    void LieDead()
    {
        NextState(eState.Dead, endTime: 0);
        DeadUI(killerName: "", showPvpNotice: false);
    }

    public void DeadUI(string? killerName, bool showPvpNotice)
    {
        if (!string.IsNullOrEmpty(killerName))
        {
            ChatManager.Instance.SystemNotifyOnBoth(Localization.Format("UIBattleMsgDeath", killerName), eChatType.System);
            if (showPvpNotice)
                Toast.Say("UI_PvPRecorder_Guide_Mente_die");
        }
        // Offers a restart, except in the colosseum, where death ends the run.
        if (HasHud(out var hud) && PCAreaType != eZoneAreaType.Colosseum)
            hud.ShowRestartPopup(killerName ?? "", isPkItemDroppedWhenDead);
        ClearAutoPlay(clearPause: true);
        ResetCommand();
        if (hud != null)
            hud.RefreshAutoPlayBtn();
        ZoneCameraMain.Instance.EnableCameraGesture(false);
    }

    public void OnKill(bool showPvpNotice)
    {
        if (showPvpNotice)
            Toast.Say("UI_PvPRecorder_Guide_Mente_kill");
    }

    public void OnLevelUp(short before, short now)
    {
        Record?.level = now;
        if (HasHud(out var hud))
            hud.LevelUp(before, now);
        if (Own.uiBillboard != null)
            Own.uiBillboard.RefreshHPOnLevelUp();
        QuestManager.Instance.LevelUpQuestScribe(before, now); // from now on, events also advance the quests whose required level is reached
        PlatformManager.Instance.LevelUpTracking(now);
        WebEventManager.instance.RefreshZoneLevelBuffUI();
        WebEventManager.instance.RefreshLevelRewards();
    }

    /// <param name="gainSP">number of skill points to add; below 0 if the player spends points</param>
    public void AddSP(int gainSP)
    {
        Record?.sp += gainSP;
        if (gainSP != 0)
            SkillManager.instance.OnChangeSkillPoint();
    }

    public void ShowPopupChao()
    {
        if (Ai.GetChao() > 0)
            ChatManager.Instance.SystemNotifyOnBoth_ColorHead(Localization.Get("UINotoriousMsgActivate"), "[ff1111]");
    }

    static void OnUnloadLoadingSceneWhenNotLobby()
    {
        if (ZoneManager.Instance.GetCurrentZoneSettingData() is { zoneNameKey: { } name })
            ChatManager.Instance.SystemNotifyOnBoth(Localization.Format("UIsystemMsgEnterZone", Localization.Get(name)), eChatType.System);
    }

    /// <summary>Subscribes the running achievements to the events that they count.</summary>
    void SubscribeAchievements()
    {
        if (Ai.questEvents is not { } questEvents)
            return;
        foreach (var achievement in AchievementManager.instance.GetAchievementList())
            if (achievement.IsRunning())
                questEvents.SubcribeQuest(achievement);
    }

    void AnnounceHero()
    {
        ShowPopupChao();
        SkillManager.instance.OnSetPC(PCName);
    }

    void AnnounceRevival()
    {
        ShowPopupChao();
        ManorManager.instance.OnRespawnInit();
    }

    static void AnnounceSiegeArea() => SiegeManager.instance.NotifyChangeAreaType(delay: 0);
    static void UpdateQuestAreas() => QuestManager.Instance.UpdateArea();
}
