/*
 * Shows another player's profile, or the player's own, and offers the actions that fit the
 * relation between the two. Open passes the data to SetCharInfo, which fills the labels and lets
 * RefreshBtnState choose and centre the buttons. Clicks arrive in OnUIEvent and act on the stored
 * info, so they do nothing but close the window once info is null. Teleporting takes two steps: a
 * price question first, and the request only after OnMoveResult gets the answer. For a guild mate,
 * a coroutine counts down on the teleport button until nextTime.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A player's profile, with buttons to befriend, invite or teleport to that player.</summary>
public class PopupDetailInfoCharacter : UIPopup2
{
    const float ButtonPitch = 244;
    /// <summary>
    /// The order here is the order in which RefreshBtnState places the visible buttons.
    /// </summary>
    static readonly string[] Actions = ["btn_requestFriend", "btn_requestParty", "btn_guildinvite", "btn_moveToMember"];

    CharDetailInfo? info;
    /// <summary>
    /// Whether guild members may teleport to the player, as last given to
    /// RefreshGuildMoveButtonState. A click does not change it by itself.
    /// </summary>
    bool isApprovalMove;

    /// <summary>Server local time from which the player can travel to a guild member again.</summary>
    DateTime nextTime;
    Coroutine? coMoveTime;

    public static void Open(CharDetailInfo? charInfo, DateTime nextMoveTime)
    {
        if (UIManager.Open<PopupDetailInfoCharacter>() is { } popup)
            popup.SetCharInfo(charInfo, nextMoveTime);
    }

    /// <summary>
    /// Each choice has an active and an inactive picture, and one of each pair is visible. With
    /// approval, these are the active OK and the inactive Cancel.
    /// </summary>
    public void RefreshGuildMoveButtonState(bool approval)
    {
        isApprovalMove = approval;
        SetVisible("btn_checkMoveOK_ON", approval);
        SetVisible("btn_checkMoveCancel_OFF", approval);
        SetVisible("btn_checkMoveOK_OFF", !approval);
        SetVisible("btn_checkMoveCancel_OK", !approval); // this key has OK in place of ON
    }

    /// <summary>
    /// With info gone, a late answer to the price question sends nothing.
    /// </summary>
    public override void OnDisableUI() => info = null;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        // Comes before the check of info, so the window can be closed even without a profile.
        if (key == "btn_close")
            UIManager.Instance.DeleteUI(ID);
        // Requires a name as well, which is why the methods called below can use the name without
        // checking it again.
        if (info is not { name: { } name } shown)
            return;
        switch (key)
        {
            case "btn_requestFriend": CommunityManager.Instance.RequestFriend(eFriendType.Friend, name, shown.id); break;
            case "btn_requestParty": PartyManager.Instance.SendPartyInvite(displayName: name, name: name, shown.id); break;
            case "btn_guildinvite": InviteToGuild(shown); break;
            case "btn_moveToMember": OnBtnMoveToGuildMember(shown); break;
            // A click on the inactive choice selects it. Its key ends in "_OFF".
            case "btn_checkMoveOK_OFF" or "btn_checkMoveCancel_OFF": OnBtnCheckMove(isAllowed: key == "btn_checkMoveOK_OFF"); break;
        }
    }

    protected override void OnInit() => IsCanBackBtn = true;

    void SetCharInfo(CharDetailInfo? charInfo, DateTime nextMoveTime)
    {
        info = charInfo;
        nextTime = nextMoveTime;
        // Without a profile, the labels and buttons keep their state.
        if (info is null)
            return;
        RefreshGuildMoveButtonState(info.isApprovalMove);
        // Escapes the name so that markup characters in it appear as plain text.
        SetLabel("lbl_charName", Markup.Escape(info.name ?? ""));
        SetLabel("lbl_charLevel", $"[Lv.{info.level}]");
        SetSprite("spr_classIcon", CharacterUtil.GetCharacterClassSprite(info.characterId));
        SetLabel("lbl_class", CharacterUtil.GetCharacterClassToString(info.characterId));
        SetTexture("tex_charFace", string.Format(UIName.PATH_COMMON, CharacterUtil.GetCharacterClassFace(info.characterId)));
        SetVisible("obj_guild", !string.IsNullOrEmpty(info.guildName));
        SetLabel("lbl_guildName", Markup.Escape(info.guildName ?? ""));
        // Id 0 means no emblem and is not looked up. An id without data also gives null, and both
        // cases hide the icon.
        var emblem = info.emblemId == 0 ? null : DataManager.Instance.loaderGuild.GetGuildEmblemData((int)info.emblemId);
        SetVisible("tex_emblemIcon", emblem is not null);
        if (emblem is not null)
            SetTexture("tex_emblemIcon", string.Format(UIName.PATH_GUILD_EMBLEM, emblem.Img));
        SetVisible("spr_online", info.loggedIn);
        SetVisible("spr_offline", !info.loggedIn);
        SetLabel("lbl_offline", CharacterUtil.GetLogoutString(info.lastLogout));
        // Passes the login state of this profile on to the guild data.
        GuildManager.instance.SetGuildMemberLoggin(info.name, info.loggedIn);
        RefreshBtnState(info);
    }

    /// <summary>
    /// Derives all buttons from three facts: whether this is another player, whether that player
    /// has a guild, and whether it is the player's own guild. Nobody counts as their own mate.
    /// </summary>
    void RefreshBtnState(CharDetailInfo shown)
    {
        var isOther = shown.name != ZonePlayer.Instance.PCName;
        var hasGuild = !string.IsNullOrEmpty(shown.guildName);
        var isMate = isOther && hasGuild && GuildManager.instance.MyGuild?.id == shown.guildId;
        SetVisible("obj_moveToMember", !isOther); // the switch that lets guild members teleport to the player
        SetVisible("btn_requestFriend", isOther && !shown.isFriend);
        SetVisible("btn_requestParty", isOther && shown.loggedIn && !PartyManager.Instance.IsPartyMember(shown.name));
        SetVisible("btn_guildinvite", isOther && !hasGuild && IsCanGuildInvite(out _));
        SetVisible("btn_moveToMember", isMate);
        // Centres the visible buttons.
        var offered = Array.FindAll(Actions, GetVisible);
        // Spreads the buttons evenly around 0. Two visible buttons get x = -122 and 122; three get
        // -244, 0 and 244. This must follow the SetVisible calls, because the list holds only the
        // buttons visible at that moment.
        foreach (var (place, key) in offered.Index())
            SetLocalPosition(key, (place - (offered.Length - 1) / 2f) * ButtonPitch, 0, 0);
        // Ends the countdown of the profile shown before, so that two coroutines do not write the
        // same label.
        coMoveTime?.Stop();
        coMoveTime = isMate ? StartCoroutine(CoMoveTime()) : null;
    }

    /// <summary>
    /// Tests membership before authority, so a player without a guild gets the first message. The
    /// key stays empty if the invitation is allowed.
    /// </summary>
    static bool IsCanGuildInvite(out string errorKey)
    {
        errorKey = "";
        if (!GuildManager.instance.IsJoinedGuild())
            errorKey = "UIGuildMsgSentInviteFail1";
        else if (!GuildManager.instance.IsHaveGuildInvitationAuthority())
            errorKey = "UIGuildMsgSentInviteFail2";
        return errorKey.Length == 0;
    }

    void InviteToGuild(CharDetailInfo shown)
    {
        if (UIManager.IsShown<PopupGuildAlarm>())
            return;
        // Checks again at the click, because guild membership or rights may have changed since the
        // buttons were drawn.
        if (!IsCanGuildInvite(out var errorKey))
        {
            Toast.Say(errorKey);
            return;
        }
        ZonePacketHandler.SendGuildCommand(eGuildCommand.Invite, shown.name, shown.id, args: "", arg1: 0, arg2: 0);
        var sent = Localization.Format("UIGuildMsgSentInviteMsg2", Markup.Escape(shown.name!));
        ChatManager.Instance.Announce(sent);
        UIManager.Instance.DeleteUI(ID);
    }

    void OnBtnMoveToGuildMember(CharDetailInfo member)
    {
        // Always true, because the server checks the cooldown.
        var mayRequest = GuildManager.instance.IsMoveToMemberCoolTime();
        if (!mayRequest)
            Toast.Say("Uiconsumablesfaile");
        else if (ZonePlayer.Instance.IsBattleState)
            PopupHudMessageBox.ShowCannotDoThatInBattle();
        else
        {
            // The price grows with both levels: a config value of 10 and levels 30 and 50 give 10
            // * 80 = 800. The cast makes the multiplication run in 64 bits. The result is only
            // displayed; the request does not carry it.
            var cost = (long)DataManager.Instance.GetConfigConstatant().GuildTeleportCost * (member.level + ZonePlayer.Instance.PCLevel);
            PopUpPrice.ShowOne(Localization.Get("UIConfirm")!, Localization.Format("UIGuild_MemberTeleportNotice", Markup.Escape(member.name!)),
                PopUpPrice.ePriceType.Gold, OnMoveResult, cost.ToStringCurrency());
        }
    }

    void OnMoveResult(PopUpPrice.ePopupResult result)
    {
        // Any other answer cancels. The info check covers a profile that was closed while the
        // question was open.
        if (result == PopUpPrice.ePopupResult.One && info is not null)
            NetworkManager.Instance.SendPacket(new CS_FollowMove { followUserName = info.name, followType = eFollowType.GuildMemberMove });
    }

    /// <summary>Sends whether guild members may teleport to the player.</summary>
    void OnBtnCheckMove(bool isAllowed)
    {
        // Sends nothing if the choice is already in force. The buttons change only when
        // RefreshGuildMoveButtonState is called.
        if (isAllowed == isApprovalMove)
            return;
        // arg1 is 0 to allow the teleport, and 1 to forbid it.
        ZonePacketHandler.SendGuildCommand(eGuildCommand.ApprovalGuildMemberMove, ZonePlayer.Instance.PCName, AccountInfo.Instance.charGuId, info!.name,
            arg1: isAllowed ? 0 : 1, arg2: 0);
    }

    IEnumerator CoMoveTime()
    {
        // Reads the server time anew in each round, so delays in the waits do not add up. With 2.5
        // seconds left, it writes the label at about 2.5, 1.5 and 0.5, and then leaves the loop. A
        // time already past skips the loop and sets the normal label at once.
        while (nextTime - GameManager.Instance.GetServerLocalTime() is { TotalSeconds: > 0 } left)
        {
            SetLabel("lbl_moveToMember", left.GetTimeString());
            yield return Waiters.Seconds(1);
        }
        SetLabel("lbl_moveToMember", Localization.Get("UI_Map_Manu_Move"));
    }
}
