/*
 * Shows one slot of the party popup and turns its button clicks into requests to PartyManager.
 * Refresh draws a member, an invited player or an empty slot, testing character first, and shows
 * the leader's buttons only if the player leads the party. OnUIEvent tests leadership again before
 * it acts on those buttons. The assist state is kept outside the card: a click changes it through
 * PartyManager, and InitAssist reads it back to draw the buttons.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A slot in the party management popup, with the leader's buttons.</summary>
public class ListCardPartySet : PartyCard
{
    /// <summary>
    /// Needs a character; Refresh and UpdateHP both test for null before they use it.
    /// </summary>
    bool IsElsewhere => character!.zoneId != SceneLoader.Instance.enterZoneId;

    public static ListCardPartySet PopPartyCard() => ResourceManager.PopType<ListCardPartySet>();

    public override void Refresh()
    {
        var leads = PartyManager.Instance.IsLeader;
        if (character is { } member)
        {
            ShowMember(member);
            CheckLeader(member);
            InitAssist();
            SetVisible("otherZone", IsElsewhere);
            UpdateHP(eStatEvent.HP);
            SetVisible("btn_mandate", leads);
            SetVisible("btn_kick", leads);
        }
        else if (inviteeInfo is { } invitee)
        {
            ShowInvitee(invitee);
            // Shows the mark for the Lena blessing, which is called "rena" in the code.
            RefreshRena(invitee.rena);
            SetVisible("btn_cancel", leads);
        }
        else
        {
            RefreshStatus(ePartyCardStatus.Empty);
        }
    }

    public override void UpdateHP(eStatEvent statEvent)
    {
        if (statEvent is not (eStatEvent.All or eStatEvent.HP) || character is null)
            return;
        var rate = HPRate;
        SetProgressBar("pgr_Hp", rate);
        // Hides the bar for a dead member as well as for one in another zone: 0 of 500 HP gives a
        // rate of 0 and no bar, while 50 of 500 gives 0.1 and a bar if the member is here.
        SetVisible("pgr_Hp", rate > 0 && !IsElsewhere);
    }

    public void InitAssist() => SetPartyAssist(character is not null && PartyManager.IsAssisted(character.charGuId));
    [PublicAPI] public void CheckPartyAssist() { }

    /// <summary>
    /// Only draws the two buttons, of which one is visible at a time. Unlike the method of the same
    /// name in CardHudParty, it does not tell PartyManager.
    /// </summary>
    public void SetPartyAssist(bool on)
    {
        SetVisible("btn_assist", !on);
        SetVisible("btn_assist_select", on);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        var party = PartyManager.Instance;
        var name = character?.name;
        switch (key)
        {
            // The condition covers all three keys, so the cases for them below run only for the
            // leader.
            case "btn_mandate" or "btn_kick" or "btn_cancel" when !party.IsLeader:
                Toast.Say("UIPartyMsgPartyLeaderOnly1");
                break;
            case "btn_mandate":
                // Requests to make the member the leader.
                party.MandateParty(name);
                UIManager.Hide<PopupPartyManagement>();
                break;
            case "btn_kick":
                var isKicked = party.TryKickParty(name);
                // Removes the member from the list without waiting for the server's reply.
                if (isKicked)
                    party.OnMemberKicked(name);
                break;
            case "btn_cancel" when inviteeInfo is not null:
                party.SendInviteCancel(inviteeInfo.inviteeName, inviteeInfo.charGuId);
                break;
            case "btn_assist" or "btn_assist_select" when character is not null:
                // btn_assist starts the assist, and btn_assist_select ends it.
                var startsAssist = key == "btn_assist";
                // Deselects before setting the new choice, because the reverse order would clear
                // it again.
                party.AllDeselectAssist();
                party.SetPartyAssist(character.charGuId, on: startsAssist);
                party.RefreshPartyUI();
                break;
        }
    }

    void CheckLeader(CharacterDisplay member)
    {
        SetSprite("spr_leader", CharacterUtil.GetCharacterClassIcon_Hud(member.characterId) + "_leader");
        SetVisible("spr_leader", PartyManager.Instance.IsPartyMaster(member.name));
    }

    void RefreshRena(int rena)
    {
        SetVisible("spr_rena_main1", rena == 1);
        SetVisible("spr_rena_main2", rena == 2);
    }
}
