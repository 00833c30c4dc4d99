using Engine;

namespace VYRClient;

/// <summary>The HUD panel with the auto play and ride buttons and the chat preview.</summary>
public class WidgetActionBtnBottom : WidgetActionBtn
{
    UIBtnAutoPlay? uiBtnAutoPlay;
    UIBtnRide? uiBtnRide;

    public void SetAssistLabel(bool assist) => SetVisible("lbl_assist", assist);

    /// <summary>Starts auto play to assist a party member, and ends an automatic move to a quest.</summary>
    public void SetForceAutoPlay()
    {
        UIBtnAutoPlay.EndQuestMove();
        if (!ZonePlayer.Instance.HasAutoPlay())
            UIBtnAutoPlay.StartBattleAround();
        RefreshAutoPlayBtn();
    }

    public void RefreshAutoplayBtnState() => SetVisibleToggle("lbl_autoplay", UIBtnAutoPlay.IsOn);

    public void RefreshAutoPlayBtn()
    {
        if (uiBtnAutoPlay != null)
            uiBtnAutoPlay.RefreshAutoPlayBtn(eAutoPlayType.None);
    }

    public void RefreshRideBtn()
    {
        if (uiBtnRide != null)
            uiBtnRide.RefreshRideBtn();
    }

    /// <summary>Moves the chat aside while the player edits the quick slots, and back afterwards.</summary>
    public void QuickSlotEditMode(bool isEdit)
    {
        var placeKey = isEdit ? "obj_chat_pos_2" : "obj_chat_pos_1";
        if (TryGetUIEventObject("obj_chatArea", out var area) && TryGetUIEventObject(placeKey, out var place))
            area.Transform.LocalPosition = place.Transform.LocalPosition;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        var isAssisting = ZonePlayer.IsInstall && ZonePlayer.Instance.IsAssisting();
        SetAssistLabel(isAssisting);
        if (isAssisting)
            SetForceAutoPlay(); // starts auto play, if it is not on yet
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_autoplay" && uiBtnAutoPlay != null)
        {
            uiBtnAutoPlay.OnBtnAutoPlay();
            RefreshAutoplayBtnState();
            // When auto play ends, also stop assisting a party member.
            if (!UIBtnAutoPlay.IsOn)
                ResetAssist();
        }
        else if (key is "lbl_chatlist" or "btn_chat")
        {
            OpenChatUI();
        }
        else if (key == "btn_ride" && uiBtnRide != null)
        {
            uiBtnRide.OnBtnRide();
        }
        base.OnUIEvent(key, type, uiEvent);
    }

    protected override void OnInit()
    {
        if (TryGetUIEventObject("btn_autoplay", out var autoPlay))
        {
            uiBtnAutoPlay = autoPlay.Object.GetOrAdd<UIBtnAutoPlay>();
            uiBtnAutoPlay.buttonAutoPlay = autoPlay.Object;
            uiBtnAutoPlay.eff_Ani = GetUIEventObject("eff_autoplay")!.Object;
            uiBtnAutoPlay.StateChanged = RefreshAutoplayBtnState;
            uiBtnAutoPlay.Init();
        }
        if (TryGetUIEventObject("btn_ride", out var ride))
        {
            uiBtnRide = ride.Object.GetOrAdd<UIBtnRide>();
            uiBtnRide.buttonRide = ride.Object;
            uiBtnRide.eff_Ani = GetUIEventObject("eff_ride")!.Object;
            uiBtnRide.Init();
        }
        RefreshAutoplayBtnState();
        base.OnInit();
    }

    /// <summary>Whether the button that opens the chat is visible and can be clicked.</summary>
    public static bool CanOpenChat => UIManager.Shown<WidgetActionBtnBottom>() is { } bar && UIEvents.CanBePressed(bar.GetUIEventObject("btn_chat")!.Object);

    static void OpenChatUI() => HudUtil.Toggle<WidgetHudChatExpand>();

    /// <summary>Stops assisting a party member, and opens the quest widget.</summary>
    static void ResetAssist()
    {
        if (!ZonePlayer.IsInstall || !ZonePlayer.Instance.IsAssisting())
            return;
        PartyManager.Instance.SetPartyAssist(ZonePlayer.Instance.GetPartAssistGuId(), on: false);
        // Opens the quest widget, because it also contains the party's tab.
        if (UIManager.Open<WidgetHudQuest>() is { } quests)
            quests.RefreshParty();
    }
}
