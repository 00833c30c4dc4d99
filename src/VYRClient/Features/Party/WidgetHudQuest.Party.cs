/*
 * Draws the party tab of the HUD from the state that PartyManager holds. RefreshParty is the
 * centre: it returns the shown cards to the pool, then builds the tab anew. Without a party it
 * shows a received invitation or the option to create a party; with one, it adds cards for the
 * other members, the invited players and, for a leader, a free seat. A received invitation runs a
 * countdown that ends in AnswerInvitation, the same method the accept and deny buttons use.
 */
using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The HUD's party tab, including received invitations.
public partial class WidgetHudQuest
{
    /// <summary>
    /// Distance from the member at which a follow ends. OnSelectCard also passes it to the path
    /// search.
    /// </summary>
    const float FollowStandOff = 5;

    /// <summary>
    /// Cards now taken from the pool. The duplicate checks and assist methods search this list, so
    /// each card that is shown has to be in it.
    /// </summary>
    readonly List<CardHudParty> listPartyWidgetCard = [];
    /// <summary>
    /// Countdown of the received invitation, or null if the widget was inactive when the card was
    /// filled.
    /// </summary>
    Coroutine? coInvitation;

    public static void CreateCardPool() => CardPool.Create<CardHudParty>(PartyManager.MostMembers, static card => card.PushCard());

    public void RefreshParty()
    {
        if (ZonePlayer.OwnCharacter == null)
            return;
        var party = PartyManager.Instance;
        // Has to come before the cards are built: IsAlreadyCreateCard searches the list, so a card
        // left in it would keep its member from getting a new one.
        ClearPartyWidget();
        SetVisible("spr_leader", party.IsLeader);
        SetVisible("grid_party", party.IsParty);
        SetVisible("btn_partyAction", party.IsParty);
        SetVisible("lbl_partyManagement", party.IsParty);
        if (party.MyParty is not { } own)
        {
            // The management window lists the members of a party, so it goes when there is none.
            UIManager.Hide<PopupPartyManagement>();
            if (party.inviterInfo is { } inviter)
                CreatePartyInvitationCard(inviter);
            else
                ShowPartyCreateCard();
            return;
        }
        var grid = GetUIEventObjectMust<Grid>("grid_party");
        CreatePartyCard(grid, own);
        CreateInviteCard(grid); // adds a card for each invited player
        if (party.IsLeader && party.HasFreeSeat)
            CreateEmptyCard(grid);
        grid.Reposition();
        InitAllAssist();
    }

    public CardHudParty? GetPartyCardByGuid(long charGuId) => listPartyWidgetCard.Find(card => card.character?.charGuId == charGuId);
    public void InitAllAssist() => listPartyWidgetCard.ForEach(static card => card.InitAssist());
    public void AllDeselectAssist() => listPartyWidgetCard.ForEach(static card => card.SetPartyAssist(check: false, NoMsg: true));
    public void PushAllHudPartyCard() => CardPool.PushAll(listPartyWidgetCard);
    public void StopInvitationCoroutine() => StopCoroutine(coInvitation);

    /// <summary>Whether a party member or invited player already has a card.</summary>
    public bool IsAlreadyCreateCard(long charGuId, eCheckAlreadyParty kind)
    {
        // 0 means that the character's id is unknown.
        if (charGuId == 0)
            return false;
        return kind == eCheckAlreadyParty.Party
            ? listPartyWidgetCard.Exists(card => card.character?.charGuId == charGuId)
            : listPartyWidgetCard.Exists(card => card.inviteeInfo?.charGuId == charGuId);
    }

    /// <summary>Accepts or declines the received invitation. Only a declined invitation disappears immediately.</summary>
    public void AnswerInvitation(bool accept)
    {
        // The invitation may be gone by now, for example cancelled by the server or already
        // declined.
        if (PartyManager.Instance.inviterInfo is not { } inviter)
        {
            Toast.Say("UIQuestErrorNoInviter2");
            return;
        }
        ZonePacketHandler.SendPartyInviteReply(inviter.inviterName, accept);
        // An accepted invitation stays in inviterInfo, and its card on the HUD, until a successful
        // SC_PartyResult clears the one and stops the countdown.
        if (accept)
            return;
        // Cleared before the refresh, which would otherwise draw the same invitation again.
        PartyManager.Instance.inviterInfo = null;
        RefreshParty();
    }

    /// <summary>Moves the player's character close to the selected member.</summary>
    public static void OnSelectCard(UICard card)
    {
        if (card is not CardHudParty { character: { } member } || ZonePlayer.OwnCharacter is not { } hero)
            return;
        var target = (Vector3)member.pos with { Y = 0 };
        var own = hero.GetCharacterAi();
        // Missing zone data also ends here, since null differs from any zone id.
        if (ZoneManager.Instance.GetCurrentZoneSettingData()?.zoneId != member.zoneId)
        {
            Toast.Say("UIPartyMsgFollowFail2");
            return;
        }
        // Shows an error if the member is too far away to follow.
        if (Math.Abs(own.Distance(target)) > DataManager.Instance.GetConfigConstatant().maxFollowDistance)
        {
            Toast.Say("UIPartyMsgFollowFail");
            return;
        }
        // Stops short of the member, on the hero's side. With the member at x = 10 and the hero at
        // x = 30, the direction is 1 and the target becomes x = 15. If both stand on the same spot
        // there is no direction, and normalizing a zero vector would give NaN, so the target stays
        // as it is.
        var fromTarget = own.position with { Y = 0 } - target;
        if (fromTarget != Vector3.Zero)
            target += Vector3.Normalize(fromTarget) * FollowStandOff;
        // Without a reachable point near the target, the hero stays where it is and no message
        // appears.
        if (PathFindManager.Instance.GetNearest(member.zoneId, target, out var nearest, hero.GetLocomotion().authBitBundle, walk: true, FollowStandOff))
            ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, nearest.clampedPosition, auto: false);
    }

    static void OnEmptyCard(UICard card) => UIManager.Open<PopupParty>();
    static void CreateParty() => PartyManager.Instance.PartyCreate();
    static void ShowManagementUI() => UIManager.Open<PopupPartyManagement>();

    void ClearPartyWidget()
    {
        PushAllHudPartyCard();
        SetVisible("btn_partyInvitation", false);
        SetVisible("obj_partyCreate", false);
    }

    void ShowPartyCreateCard() => SetVisible("obj_partyCreate", true);

    void CreatePartyCard(Grid grid, Party party)
    {
        foreach (var member in party.charDisplayList)
        {
            // The player's own character gets no card.
            if (!PartyManager.Instance.IsMe(member.name) && !IsAlreadyCreateCard(member.charGuId, eCheckAlreadyParty.Party))
                AddPartyCard(grid, member, invitee: null, OnSelectCard);
        }
    }

    void CreateInviteCard(Grid grid)
    {
        // Copies the list, because cards remove expired invitations from it.
        foreach (var invitee in PartyManager.Instance.listInviteInfo.ToList())
        {
            if (!IsAlreadyCreateCard(invitee.charGuId, eCheckAlreadyParty.Invite))
                AddPartyCard(grid, member: null, invitee, onSelect: null);
        }
    }

    void CreateEmptyCard(Grid grid) => AddPartyCard(grid, member: null, invitee: null, OnEmptyCard);

    /// <summary>
    /// With both member and invitee null, the card stands for a free seat.
    /// </summary>
    void AddPartyCard(Grid grid, CharacterDisplay? member, clInvitee? invitee, UICard.SelectCardDelegate? onSelect)
    {
        var card = CardHudParty.PopPartyHudCard();
        card.character = member;
        card.inviteeInfo = invitee;
        card.EventSelect = onSelect;
        card.ShowIn(grid);
        listPartyWidgetCard.Add(card);
    }

    void CreatePartyInvitationCard(clInviter inviter)
    {
        SetVisible("btn_partyInvitation", true);
        SetLabel("lbl_level_invitation", Localization.Format("UILevelCount", inviter.level));
        SetLabel("lbl_name_invitation", PartyLook.Name(inviter.inviterDisplayName, inviter.inviterName));
        var ruleKey = PartyManager.GetDistRuleString(inviter.distRule);
        SetLabel("lbl_distrule", ruleKey.Length > 0 ? Localization.Get(ruleKey) : "");
        ShowFlowTime(inviter);
    }

    void ShowFlowTime(clInviter inviter)
    {
        // Each refresh fills the invitation card again, so the previous countdown has to end
        // first, or two would run side by side. Restarting gives no extra time, because limitTime
        // is a fixed moment.
        StopInvitationCoroutine();
        coInvitation = Object.ActiveInHierarchy ? StartCoroutine(StartWaitTime(inviter)) : null;
    }

    IEnumerator StartWaitTime(clInviter inviter)
    {
        yield return PartyLook.CountDown(this, inviter.limitTime, "lbl_remainTime_invitation", "pgr_invitation");
        // Compares references: an invitation that was answered, cancelled or replaced during the
        // wait is left alone.
        if (PartyManager.Instance.inviterInfo == inviter)
            AnswerInvitation(accept: false);
    }

    /// <summary>Handles a click on a button of the party tab.</summary>
    void OnUIEvent_Party(string key)
    {
        switch (key)
        {
            case "btn_partyCreate": CreateParty(); break;
            case "btn_accept_invitation": AnswerInvitation(accept: true); break;
            case "btn_deny_invitation": AnswerInvitation(accept: false); break;
            case "btn_partyAction": ShowManagementUI(); break;
        }
    }
}
