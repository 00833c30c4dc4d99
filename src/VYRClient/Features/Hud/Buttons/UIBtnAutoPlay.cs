using Engine;

namespace VYRClient;

/// <summary>Starts and stops auto play, and glows while it runs.</summary>
public sealed class UIBtnAutoPlay : Component
{
    const float LookAroundSeconds = 1.5f;

    public SceneObject? buttonAutoPlay, eff_Ani;

    AutoPlayTrigger? _trigger;

    public static bool IsOn => ZonePlayer.IsInstall && ZonePlayer.Instance.HasAutoPlay();

    /// <summary>A walk to a quest is no fight, and where it ends the hero stands still, unless he fought by himself before it.</summary>
    public static bool Fights => IsOn && ZonePlayer.Instance.CurAutoPlay is not { type: eAutoPlayType.QuestMove } || UIManager.Find<WidgetHudQuest>() is { HuntsOnArrival: true };

    /// <summary>Runs whenever auto play has begun or ended, for whatever reason.</summary>
    public Action? Reported { get; set; }

    public static void EndQuestMove()
    {
        if (ZonePlayer.Instance.CurAutoPlay is { type: eAutoPlayType.QuestMove })
            ZonePlayer.Instance.ClearAutoPlay(false);
    }

    public static void StartBattleAround()
    {
        var own = ZonePlayer.OwnCharacter;
        if (own == null)
            return;
        var turnsFromPlayer = ZonePlayer.Instance.curEnemy.Get() is { } enemy && ZonePlayer.Instance.CheckAutoCounter(enemy);
        ZonePlayer.Instance.ShowHoldModeMessege();
        ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.BattleAround, own.GetLocomotion().Position);
        if (turnsFromPlayer)
            Toast.Say("UIBattleMsgAutoSparesPlayers", Localization.Get("UI_Option_Counter"));
    }

    public void Init()
    {
        ShowEffect(false);
        Delete();
        _trigger = EventManager.Trigger.GetAutoPlayTrigger();
        _trigger.onAutoPlay += RefreshAutoPlay;
    }

    /// <summary>The trigger outlives the zone.</summary>
    public void Delete()
    {
        if (_trigger is not null)
            _trigger.onAutoPlay -= RefreshAutoPlay;
        _trigger = null;
    }

    /// <summary>A press on the way to a quest turns to fighting on the spot; any other auto play it ends.</summary>
    public void OnBtnAutoPlay()
    {
        if (ZonePlayer.OwnCharacter == null)
            return;
        EndQuestMove();
        if (IsOn)
        {
            ZonePlayer.Instance.ClearAutoPlay(false);
            return;
        }
        StartBattleAround();
    }

    public void RefreshAutoPlayBtn(eAutoPlayType type)
    {
        if (type != eAutoPlayType.QuestMove)
            ShowEffect(IsOn);
        Reported?.Invoke();
    }

    protected override void OnDestroyed() => Delete();

    void RefreshAutoPlay(eAutoPlayType type)
    {
        // A journey to a zone of another server changes the connection too, and loses nothing.
        if (type == eAutoPlayType.None && eff_Ani != null && eff_Ani.Active && !NetworkManager.Instance.IsConnected && !SceneLoader.Instance.IsChannelChange)
            QuestManager.Instance.ReserveActionAfterQuestTeleport(static () => UIManager.Instance.delayActionProcess.AddSecondDelayAction(LookAroundSeconds, static () => Toast.Say("UIHudAutoCutOff")));
        RefreshAutoPlayBtn(type);
    }

    void ShowEffect(bool isShow)
    {
        if (eff_Ani != null)
            eff_Ani.SetActive(isShow);
    }
}
