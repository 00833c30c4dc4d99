using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows an invitation to a guild, and refuses it when the countdown ends.</summary>
public class PopupGuildAlarm : UIPopup3
{
    const float AnswerSeconds = 20;

    Guild? guild;
    Coroutine? coCheckCanGuild;
    /// <summary>Seconds left to answer the invitation.</summary>
    float showTime = AnswerSeconds;
    /// <summary>Whether there is still time to answer the invitation.</summary>
    bool isCanGuild = true;
    /// <summary>Whether the player has sent the invitation.</summary>
    bool isRequester;

    public override bool LeavesGameInFront => true;

    /// <summary>Closes the popup without a reply to the invitation.</summary>
    public static void End() => UIManager.Hide<PopupGuildAlarm>();

    public void SetGuildAlarm(Guild invitingGuild)
    {
        guild = invitingGuild;
        if (UIManager.Instance.isOnTutorial)
        {
            OnBtnRefuse();
            return;
        }
        if (LockUIScreen.IsUp || UIManager.Instance.IsHiddenForScene)
        {
            // Closes the popup without a reply. The player can still accept in the waiting tab of WindowGuildJoin.
            OnBtnClose();
            return;
        }
        SetLabel("lbl_guildName", invitingGuild.name);
        this.ShowEmblem("tex_emblemIcon", invitingGuild.emblemId);
        IgnoreStrayClicks();
        CountDown(asRequester: false);
    }

    [PublicAPI]
    public void SetGuildAlarm(string receivCharName)
    {
        SetLabel("lbl_recvCharName", receivCharName);
        CountDown(asRequester: true);
    }

    public void OnBtnAccept() => Answer(refuses: false);
    public void OnBtnRefuse() => Answer(refuses: true);

    public void OnBtnClose() => UIManager.Instance.DeleteUI(ID);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        showTime = AnswerSeconds;
        isCanGuild = true;
    }

    public override void OnDisableUI() => HudUtil.Stop(ref coCheckCanGuild);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        switch (type == UIEventType.Click ? key : null)
        {
            case "btn_accept": OnBtnAccept(); break;
            case "btn_refuse": OnBtnRefuse(); break;
            case "btn_cancel": OnBtnClose(); break;
        }
    }

    protected override void OnInit() => IsPlayOpenSound = false;

    void Answer(bool refuses)
    {
        ZonePacketHandler.SendGuildJoin(guild?.name, cancelJoin: refuses, isInvited: true);
        OnBtnClose();
    }

    void CountDown(bool asRequester)
    {
        isRequester = asRequester;
        showTime = AnswerSeconds;
        isCanGuild = true;
        SetVisible("obj_request", asRequester);
        SetVisible("obj_requestReceived", !asRequester);
        HudUtil.Stop(ref coCheckCanGuild);
        coCheckCanGuild = StartCoroutine(CoCheckCanGuild());
    }

    IEnumerator CoCheckCanGuild()
    {
        // Counts down the time to answer. An answer closes the popup, which stops this coroutine.
        while (isCanGuild)
        {
            SetLabel("lbl_remainTime", $"({showTime:0})");
            SetLabel("lbl_remainTime2", $"({showTime:0})");
            showTime--;
            isCanGuild = showTime >= 0;
            yield return Waiters.Seconds(1);
        }
        // After the countdown, close the sender's popup, or refuse the invitation for the invited player.
        if (isRequester)
            OnBtnClose();
        else
            OnBtnRefuse();
    }
}
