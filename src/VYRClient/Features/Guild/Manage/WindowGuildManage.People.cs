/*
 * Lists the guild's members on one page and its applicants and invited players on another, and
 * handles the commands on a selected person. Both lists are filled through FillPeople, which drops
 * the selection; a click on a card sets it again. The button handlers check rights and selection,
 * toast a refusal, and otherwise pass through ConfirmAndSend to the server command.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The pages of the members, and of applicants and invited players.
public partial class WindowGuildManage
{
    CardGuildMemberSort.eSortType SortType;
    /// <summary>
    /// Set by Init_GuildMember during OnInit, which must run before the first refresh of the member
    /// list, since that closes the header's sort list.
    /// </summary>
    CardGuildMemberSort sortHeader = null!;

    GuildMember? Selected => selectedCard != null ? selectedCard.stMember : null;

    public int CompareFunc_Member(GuildMember a, GuildMember b) => CardGuildMemberSort.CompareFunc(a, b, SortType);

    public void OnMemberSort(CardGuildMemberSort.eSortType sortType)
    {
        SortType = sortType;
        RefreshGuildMemeberInfo();
    }

    public void RefreshGuildMemeberInfo()
    {
        sortHeader.HideSortList();
        // Sorts a copy, so the manager's own collection keeps its order.
        List<GuildMember> guildMemberList = [.. Guilds.MyGuildMemberList.Values];
        guildMemberList.Sort(CompareFunc_Member);
        FillPeople("obj_grid2", ListCardGuildBase.MemberKind, nameof(ListCardGuildManageMember), guildMemberList, OnSelectMemeberCard);
        // Leaves the label empty if the guild's level has no table row.
        SetLabel("lbl_memberCount2", Guilds.MyGuild is { levelData: not null } guild ? $"/{guild.memberCount}" : "");
        SetLabel("lbl_memberCount_online", $"{guildMemberList.Count(member => member.connected)}");
    }

    public void RefreshGuildWaitInfo()
    {
        // Holds applicants and invited players together; their Position tells them apart and
        // decides which buttons appear.
        List<GuildMember> guildWaitList = [.. Guilds.JoinRequestedMemberList.Values];
        FillPeople("obj_grid4", ListCardGuildBase.JoinPermitKind, "ListCardGuildManageApproval", guildWaitList, OnSelectMemeberCard_wait);
        SetVisible("obj_nobodyWaits", guildWaitList.Count == 0);
        // Runs after the fill has cleared the selection, so all three buttons start hidden until a
        // card is chosen.
        RefrshBtnState_wait();
    }

    void FillPeople(string gridKey, int kind, string cardName, List<GuildMember> people, UICard.SelectCardDelegate onSelect)
    {
        // The selection belongs to a card, not to a person. If it survived the fill, the card
        // could carry someone else and a command would reach the wrong player.
        Clear();
        this.FillRows(gridKey, kind, cardName, people, static (card, person) => card.stMember = person, onSelect);
    }

    void Init_GuildMember() => sortHeader = CardGuildMemberSort.Show(GetUIEventObject("obj_alignlist")!.Object, SortType, OnMemberSort);

    void OnSelectMemeberCard(UICard card) => SelectedCard = (ListCardGuildBase)card;

    void OnSelectMemeberCard_wait(UICard card)
    {
        OnSelectMemeberCard(card);
        RefrshBtnState_wait();
    }

    void RefrshBtnState_wait()
    {
        // Without a selection the position is null and equals neither value, so none of the
        // buttons is shown.
        SetVisible("btn_accept4", Selected?.Position == eGuildMemberPosition.WaitingJoin);
        SetVisible("btn_refuse4", Selected?.Position == eGuildMemberPosition.WaitingJoin);
        SetVisible("btn_invitecancel4", Selected?.Position == eGuildMemberPosition.Invited);
    }

    void OnUIEvent_GuildMember(string key)
    {
        switch (key)
        {
            case "btn_banish2": OnBtnBanish(); break;
            case "btn_positionChange2": OnBtnPositionChange(); break;
            case "btn_detailinfo2" when Selected is { } member: ZonePacketHandler.SendCommunityCharacterInfo(member.charName, member.charGuId); break;
        }
    }

    void OnUIEvent_GuildWait(string key)
    {
        switch (key)
        {
            // The guards also show the toast for a refusal. When one is false, no other case has
            // the same key and the click ends there.
            case "btn_accept4" when MayAccept(): ConfirmAndSend("UIGuildMsgApprovalConfirm", eGuildCommand.PermitJoin); break;
            case "btn_refuse4" when MayRefuse(): ConfirmAndSend("UIGuildMsgRejectConfirm", eGuildCommand.RejectJoin); break;
            case "btn_invitecancel4" when MayRefuse(): ConfirmAndSend("UIGuildMsgInvitationCanceled1", eGuildCommand.InviteCancel); break;
        }
    }

    /// <summary>
    /// The right is tested before the selection. If it is missing, &amp;&amp; skips HasSelection
    /// and the toast keeps the first reason.
    /// </summary>
    bool MayAccept() => Checks.PassesOrToasts(Guilds.IsCanJoinAccept(out var why) && HasSelection("UIGuildMsgSelectApproval", out why), why);
    bool MayRefuse() => Checks.PassesOrToasts(Guilds.IsCanJoinRefuse(out var why) && HasSelection("UIGuildMsgSelecRejected", out why), why);

    /// <summary>
    /// The attribute tells the compiler that Selected is not null after a true result, which lets
    /// OnBtnBanish use it without another test.
    /// </summary>
    [MemberNotNullWhen(true, nameof(Selected))]
    bool HasSelection(string refusalKey, out string errMsg) => Checks.Allows(Selected != null, refusalKey, out errMsg) && Selected != null;

    void OnBtnBanish()
    {
        // IsCanBanish chooses the command to send. The start value is needed because that call is
        // skipped when nobody is selected.
        var banishCommand = 0;
        var mayBanish = HasSelection("UIGuildMsgSelectOutcast", out var why)
            && Guilds.IsCanBanish(Selected.memberRank, Selected.charName, out banishCommand, out why);
        if (Checks.PassesOrToasts(mayBanish, why))
            ConfirmAndSend("UIGuildMsgOutcast", (eGuildCommand)banishCommand);
    }

    void OnBtnPositionChange()
    {
        if (Selected is not { } member)
            return;
        var mayChange = Checks.Allows(!string.IsNullOrEmpty(member.charName), "UIGuildMsgSelectPromote", out var why)
            && Guilds.IsCanChangePosition(member.memberRank, member.charName, out why);
        if (!Checks.PassesOrToasts(mayChange, why))
            return;
        if (UIManager.Open<PopupGuildChangePosition>() is { } popup)
            popup.SetMemberInfo(member);
    }

    void ConfirmAndSend(string textKey, eGuildCommand command)
    {
        // Keeps the person in a local variable, so the command goes to the one named in the dialog
        // even if the selection changes while it is open.
        if (Selected is not { } target)
            return;
        ConfirmDialog.Confirm(Localization.Format(textKey, target.charName), () =>
        {
            Send(command, target.charName, target.charGuId);
            if (command == eGuildCommand.InviteCancel)
                PopupGuildAlarm.End();
        });
    }
}
