/*
 * Draws one party slot on the HUD as a member, an invited player or an empty slot, and Refresh
 * tests character before inviteeInfo to choose. For a member it links the card to the live
 * character's HP, then CheckDeadOrbeThere picks between the distance loop and the unreachable
 * mark. UpdateHP runs last, so that it can hide the assist button of a dead member. Between
 * refreshes, HP events call UpdateHP directly, while a coroutine checks the distance once a
 * second.
 */
using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A row of the party list on the HUD.</summary>
public class CardHudParty : PartyCard
{
    static readonly string[] RenaMarks = ["spr_rena_main1", "spr_rena_main2", "spr_rena_main3", "spr_rena_main4"];

    Coroutine? CoShowDistance;
    /// <summary>Whether to show the distance once the card becomes active.</summary>
    bool _isReservedCoShowDistanceWithTarget;
    /// <summary>
    /// The dead mark shows only for a member who is dead and reachable. Both flags are kept so that
    /// a change of one can redraw the mark with the other.
    /// </summary>
    bool _isUnreachable, _isDead;

    /// <summary>
    /// Cards come from a pool, so one may still carry the marks of its last member until ClearMarks
    /// resets them.
    /// </summary>
    public static CardHudParty PopPartyHudCard()
    {
        var card = ResourceManager.PopType<CardHudParty>();
        card.ClearMarks();
        return card;
    }

    public override void Refresh() => RefreshUI();

    public void InitAssist()
    {
        if (character is not null && PartyManager.IsAssisted(character.charGuId))
            SetPartyAssist(check: true, NoMsg: false);
    }

    public void SetPartyAssist(bool check, bool NoMsg)
    {
        if (character is null)
            return;
        SetVisible("btn_assist_select", check);
        if (NoMsg)
            PartyManager.Instance.SetPartyAssist_NoMsg(character.charGuId, check);
        else
            PartyManager.Instance.SetPartyAssist(character.charGuId, check);
    }

    /// <summary>Shows the member's distance and HP bar, or that the member is in another zone.</summary>
    public void CheckDeadOrbeThere()
    {
        if (!ZoneManager.IsInstall || character is null)
            return;
        // Stops the running loop first, since this call may start another and both would write to
        // the same label.
        StopCoroutine(CoShowDistance);
        var isHere = character.zoneId == ZoneManager.Instance.GetCurrentZoneSettingData()?.zoneId;
        SetUnreachableUI(!isHere);
        SetVisible("pgr_Hp", isHere);
        SetVisible("lbl_distance", isHere);
        // OnEnableUI repeats the whole check, so the zone is compared again when the card is
        // shown.
        _isReservedCoShowDistanceWithTarget = isHere && !Object.ActiveInHierarchy;
        if (!isHere)
            SetDeadUI(isDead: false);
        else if (Object.ActiveInHierarchy)
            CoShowDistance = StartCoroutine(ShowDistanceWithTarget());
    }

    public override void UpdateHP(eStatEvent statEvent)
    {
        if (statEvent is not (eStatEvent.All or eStatEvent.HP) || character is null)
            return;
        var rate = HPRate;
        SetProgressBar("pgr_Hp", rate);
        var isDead = rate <= 0;
        SetDeadUI(isDead);
        // Only hides the button; after a revival it returns with a refresh, if the member is still
        // assisted.
        if (isDead)
            SetVisible("btn_assist_select", false);
    }

    public void SetUnreachableUI(bool isUnreachable)
    {
        _isUnreachable = isUnreachable;
        SetVisible("spr_unreachable", isUnreachable);
        SetDeadUI(_isDead);
    }

    public void SetDeadUI(bool isDead)
    {
        _isDead = isDead;
        SetVisible("spr_dead", isDead && !_isUnreachable);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_invite": UIManager.Open<PopupParty>(); break;
            // Tests death before visibility: HPRate falls back on the stored HP without a live
            // character, so a dead member out of view gets this message and not the next.
            // btn_assist_select skips both tests, so an assist can be ended for a member out of
            // view.
            case "btn_assist" when HPRate <= 0: Toast.Say("UI_Party_Assist_MsgAssistError1"); break;
            case "btn_assist" when Live == null: Toast.Say("UI_Party_Assist_MsgAssistError"); break;
            case "btn_assist" or "btn_assist_select":
                PartyManager.Instance.AllDeselectAssist();
                SetPartyAssist(check: key == "btn_assist", NoMsg: false);
                break;
        }
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        if (_isReservedCoShowDistanceWithTarget)
            CheckDeadOrbeThere();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        StopCoroutine(CoShowDistance);
        _isReservedCoShowDistanceWithTarget = false;
    }

    protected override void OnInit() => ClearMarks();

    void ClearMarks()
    {
        // Resets the flag first, because SetUnreachableUI redraws the dead mark from it.
        _isDead = false;
        SetUnreachableUI(isUnreachable: false);
    }

    void RefreshUI()
    {
        if (character is { } member)
        {
            ShowMember(member);
            SetVisible("btn_assist_select", PartyManager.IsAssisted(member.charGuId));
            CheckLeader(member);
            // Shows the member's distance, or that the member is in another zone.
            CheckDeadOrbeThere();
            UpdateHP(eStatEvent.HP);
        }
        else if (inviteeInfo is { } invitee)
        {
            ShowInvitee(invitee);
            // Shows the level of the invited player's Lena blessing; nothing for 0.
            for (var rena = 0; rena < RenaMarks.Length; rena++)
                SetVisible(RenaMarks[rena], rena > 0 && rena == invitee.rena);
        }
        else
        {
            RefreshStatus(ePartyCardStatus.Empty);
        }
    }

    /// <summary>Shows the leader's mark and labels if the member is the party leader, otherwise the normal name and level.</summary>
    void CheckLeader(CharacterDisplay member)
    {
        var leads = PartyManager.Instance.IsPartyMaster(member.name);
        SetVisible("obj_master", leads);
        SetVisible("lbl_name", !leads);
        SetVisible("lbl_level", !leads);
        SetLabel("lbl_name_master", member.name);
        SetLabel("lbl_level_master", PartyLook.Level(member.level));
    }

    IEnumerator ShowDistanceWithTarget()
    {
        // No distance is -1, so the first pass writes the label even for 0; later passes write
        // only on a change.
        var shown = -1;
        while (true)
        {
            var metres = DistanceToMember();
            if (metres != shown)
            {
                shown = metres;
                SetLabel("lbl_distance", $"{metres}m");
            }
            yield return Waiters.Seconds(1);
        }
    }

    /// <summary>
    /// Measures to the position in the member's data, which Apply updates, and not to the live
    /// character. The cast drops the fraction, so 12.9 becomes 12. Without an own character or a
    /// member the result is 0.
    /// </summary>
    int DistanceToMember()
    {
        if (ZonePlayer.OwnCharacter is not { } hero || character is null)
            return 0;
        return (int)Math.Abs(hero.GetCharacterAi().Distance((Vector3)character.pos));
    }

    protected override IEnumerator StartWaitTime(clInvitee invitee)
    {
        yield return base.StartWaitTime(invitee);
        // Reached only when the countdown has run out; if PushCard or a new ShowInvitee stops the
        // coroutine earlier, this call is not made.
        PartyManager.Instance.EndInvite(invitee);
    }
}
