using System.Collections;
using Engine;
using VYRShareLib;
using static VYRClient.SiegeTimeInfo;

namespace VYRClient;

/// <summary>HUD button with a siege's countdown. Also opens and closes the castle's gates for the player.</summary>
public class WidgetHudSiege : WidgetHudContentsBtn
{
    const double TeleportWarningAt = 10, LordReminderAt = 300, CountdownBelow = 6;

    Coroutine? _coUpdateRemainTime, _CoSiegeDoorTrigger;
    eSiegeTimeState iconState = eSiegeTimeState.Init;

    /// <summary>Whether the phase's time ran out during an update of the countdown.</summary>
    bool _TimeZero;

    static SiegeManager Sieges => SiegeManager.instance;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        if (UIManager.Find<WidgetSiegeGuide>() != null)
            return;
        UIManager.Instance.CreateUI(UIName.WIDGET_SIEGE_GUIDE);
        Sieges.SetShowSiegeWidgetUI(); // hides the guide again outside the siege area
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_siegeinfo")
            Sieges.ShowSiegeInfoPopupUI();
    }

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy)
            StartRemainTime();
    }

    public override void Hide()
    {
        StopRemainTime();
        base.Hide();
    }

    public void StartRemainTime()
    {
        StopRemainTime();
        UpdateLabel();
        if (Sieges.TimeInfo.TimeState is eSiegeTimeState.End or eSiegeTimeState.Init)
            Hide();
        else
            _coUpdateRemainTime = StartCoroutine(CoUpdateRemainTime());
    }

    public void StopRemainTime()
    {
        StopCoroutine(_coUpdateRemainTime);
        _coUpdateRemainTime = null;
        _TimeZero = false;
    }

    public void UpdateLabel()
    {
        var phase = Sieges.TimeInfo.TimeState;
        if (phase is eSiegeTimeState.End or eSiegeTimeState.Init)
            return;
        if (iconState != phase)
        {
            iconState = phase;
            SetSprite("spr_icon", IconOf(phase));
        }
        SetLabel("lbl_remaintitle", phase switch
        {
            eSiegeTimeState.WaitingTime => Localization.Get("UI_Siege_HUD_sub1_name"),
            eSiegeTimeState.BattleTime => Localization.Get("UI_Siege_HUD_sub3_name"),
            _ when _TimeZero => "Loading..", // the next phase has not arrived yet
            eSiegeTimeState.BlindTime => Localization.Get("UI_Siege_HUD_sub4_name"),
            _ => Localization.Get("UI_Siege_HUD_sub2_name"),
        });
    }

    /// <summary>Updates once a second which castle gates the player can pass. <see cref="EndDoorCo"/> stops this.</summary>
    public void StartDoorCo()
    {
        StopCoroutine(_CoSiegeDoorTrigger);
        _CoSiegeDoorTrigger = StartCoroutine(CoSiegeDoorTrigger());
    }

    /// <summary>Stops the updates of <see cref="StartDoorCo"/>, and lets the player pass all castle gates.</summary>
    public void EndDoorCo()
    {
        StopCoroutine(_CoSiegeDoorTrigger);
        _CoSiegeDoorTrigger = null;
        if (ZonePlayer.OwnCharacter is { } hero)
            SetPassableGates(hero.GetCharacterAi(), isDoorOpen: true);
    }

    /// <summary>Sets which gates of the castle the player can walk through.</summary>
    static void SetPassableGates(CharacterAi hero, bool isDoorOpen)
    {
        hero.locomotion.SetAuth(SiegeManager.KeepGate, permit: true);
        hero.locomotion.SetAuth(SiegeManager.DoorGate, isDoorOpen);
    }

    static IEnumerator CoSiegeDoorTrigger()
    {
        var characters = ZoneManager.Instance.ZCCList;
        while (true)
        {
            // Skips the crown's holder, for whom both gates stay closed during the battle.
            if (ZonePlayer.OwnCharacter is { } hero && hero.GetCharacterAi().charGuId != Sieges.BattleInfo.CrownOwnerCharID)
            {
                var isDoorClosed = Sieges.IsSiegeTimeCurrentZone && characters.Exists(IsStandingDoor);
                SetPassableGates(hero.GetCharacterAi(), isDoorOpen: !isDoorClosed);
            }
            yield return Waiters.Seconds(1);
        }
    }

    /// <summary>Whether the character is a door that is not destroyed.</summary>
    internal static bool IsStandingDoor(ZoneCharacterControl character) => character.GetCharacterAi().IsDoorTrigger() && !character.GetCharacterAi().IsDead();

    IEnumerator CoUpdateRemainTime()
    {
        var clock = Sieges.TimeInfo;
        // Stores the time at the start, because notices that were due earlier are not shown.
        var secondsAtFirst = clock.GetRemainSiegeTime().TotalSeconds;
        var showsTeleportWarning = secondsAtFirst > TeleportWarningAt;
        var showsLordReminder = secondsAtFirst > LordReminderAt;
        SetVisible("lbl_remaintitle", true);
        SetVisible("lbl_remaintime", true);
        while (clock.GetRemainSiegeTime() > TimeSpan.Zero)
        {
            // Reads the time again, because it may have run out since the loop's condition was checked.
            var left = clock.GetClientSiegeTime();
            _TimeZero = left <= TimeSpan.Zero;
            SetLabel("lbl_remaintime", _TimeZero ? "" : left.GetTimeString());
            if (_TimeZero)
                UpdateLabel();
            else if (clock.TimeState == eSiegeTimeState.ReadyBattle)
                CountDown(left.TotalSeconds, showsTeleportWarning, showsLordReminder);
            yield return Waiters.Seconds(1);
        }
        SetVisible("lbl_remaintime", false);
        _coUpdateRemainTime = null;
    }

    /// <summary>Shows the notices that are due <paramref name="seconds"/> seconds before the battle.</summary>
    /// <param name="isCountMsg_10">true to show the teleport warning, false if the countdown began too late for it</param>
    /// <param name="isCountMsg_300">true to remind the castle's lord to return, false if the countdown began too late for it</param>
    static void CountDown(double seconds, bool isCountMsg_10, bool isCountMsg_300)
    {
        var isInArea = SiegeManager.IsInSiegeArea;
        var isTeleportWarningDue = isCountMsg_10 && seconds is > TeleportWarningAt and < TeleportWarningAt + 1;
        if (isTeleportWarningDue && isInArea && ZonePlayer.Instance.PCAreaPKType != eAreaPKType.SaftyArea)
            Toast.Say("UI_Siege_Start_War_Teleport");
        var isLordReminderDue = isCountMsg_300 && seconds is > LordReminderAt and < LordReminderAt + 1;
        if (isLordReminderDue && Sieges.IsLordOfCastle)
            Toast.Say("UI_Siege_Owner_In_Castle_msg");
        if (seconds < CountdownBelow && isInArea)
        {
            ChatManager.Instance.SystemNotifyOnBoth(eUIContentNotify.ManorNotify,
                seconds >= 1 ? Localization.Format("UI_Siege_start_count", (int)seconds) : Localization.Get("UI_Siege_start_msg")!);
        }
    }
}
