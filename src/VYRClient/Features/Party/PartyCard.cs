/*
 * Holds what the cards of a party slot share: the switch between three layouts, the countdown of
 * an invitation and the return to the pool. The Refresh methods of derived cards call ShowMember,
 * ShowInvitee or RefreshStatus, and the first two also go through RefreshStatus. ShowMember
 * subscribes to HP events and ShowInvitee starts the countdown; PushCard ends both.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of cards for a party slot with a member, an invited player or nobody.</summary>
public abstract class PartyCard : MemberCard
{
    public ePartyCardStatus status { get; private set; }
    public clInvitee? inviteeInfo { get; set; }

    Coroutine? coWaitTime;

    public void ShowIn(Grid grid)
    {
        SetUIParent(grid.Object, setAnchor: false);
        Show();
    }

    /// <summary>
    /// Clears the data, the countdown and the HP link before the card enters the pool; otherwise
    /// they could still change the card after it is reused for another slot.
    /// </summary>
    public void PushCard()
    {
        EventSelect = null;
        status = ePartyCardStatus.None;
        character = null;
        inviteeInfo = null;
        StopCoroutine(coWaitTime);
        DisconnectZcc();
        OnPushMemoryPool();
    }

    protected void RefreshStatus(ePartyCardStatus shown)
    {
        status = shown;
        SetVisible("obj_status1", shown == ePartyCardStatus.Party);
        SetVisible("obj_status2", shown == ePartyCardStatus.Invite);
        SetVisible("obj_status3", shown == ePartyCardStatus.Empty);
    }

    protected void ShowMember(CharacterDisplay member)
    {
        RefreshStatus(ePartyCardStatus.Party);
        SetSprite("spr_classIcon", CharacterUtil.GetCharacterClassIcon_Hud(member.characterId));
        SetLabel("lbl_level", PartyLook.Level(member.level));
        SetLabel("lbl_name", member.name);
        // Updates the card on HP changes, if the member's character is in view.
        LinkingZCC();
    }

    protected void ShowInvitee(clInvitee invitee)
    {
        RefreshStatus(ePartyCardStatus.Invite);
        SetSprite("spr_class_invite", CharacterUtil.GetCharacterClassIcon_Hud(invitee.characterId));
        SetLabel("lbl_level_invite", PartyLook.Level(invitee.level));
        SetLabel("lbl_name_invite", PartyLook.Name(invitee.inviteeDisplayName, invitee.inviteeName));
        // Stops the previous countdown, so that repeated refreshes don't leave several running. An
        // inactive card starts none and needs another refresh once it is active.
        StopCoroutine(coWaitTime);
        coWaitTime = Object.ActiveInHierarchy ? StartCoroutine(StartWaitTime(invitee)) : null;
    }

    protected virtual IEnumerator StartWaitTime(clInvitee invitee) => PartyLook.CountDown(this, invitee.limitTime, "lbl_time_invite", "pgr_time");
}
