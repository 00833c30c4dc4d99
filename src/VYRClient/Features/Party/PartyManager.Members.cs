/*
 * Applies the server's party messages to the stored party, redraws what shows it, and turns the
 * assist of a member on or off. Joins, departures of others and changes of leader or rules edit
 * myParty in place, while the loss of the player's own party goes through DropParty and the
 * MyParty setter. ZonePlayer holds the assist target, and OnAssistWidget sets the HUD's button to
 * match. Code that removes a member must end the assist first, because the member's id is looked
 * up by name in charDisplayList.
 */
using VYRShareLib;

namespace VYRClient;

// Handles the server's messages about members, and selects the member whom the player assists.
public partial class PartyManager
{
    /// <summary>
    /// Removes the invitation of each new member too, because HasFreeSeat adds members and
    /// invitations. With 2 members and 1 invitation, 3 of 4 seats are taken both before and after
    /// the join.
    /// </summary>
    public void OnNewMemberJoin(List<CharacterDisplay> members)
    {
        if (myParty is null)
            return;
        foreach (var member in members)
        {
            Toast.Say("UIPartyUserJoinSuccess", member.name);
            myParty.charDisplayList.Add(member);
            RemoveInviteInfo(member.name);
        }
        RefreshPartyUI();
    }

    public void OnMemberKicked(string? name)
    {
        if (!IsMe(name))
        {
            DropMember(name);
            return;
        }
        RemoveCurrentAssist();
        DropParty();
        Toast.Say("UIPartyMsgKickedOut");
    }

    public void OnMemberLeave(string? name)
    {
        if (IsMe(name))
        {
            RemoveCurrentAssist();
            Leave();
            return;
        }
        Toast.Say("UIPartyMemberOut", name);
        DropMember(name);
    }

    /// <summary>
    /// DropParty runs the MyParty setter, so DungeonManager gets OnUpdateMyParty before
    /// OnLeaveParty, and the party is already null in both calls.
    /// </summary>
    public void Leave()
    {
        Toast.Say("UIPartyMsgQuitParty");
        DropParty();
        DungeonManager.Instance.OnLeaveParty();
    }

    public void OnMemberLevelUp(List<CharacterDisplay> records)
    {
        var members = myParty?.charDisplayList ?? [];
        // Replaces the whole CharacterDisplay, not only the level. If a name occurs twice in the
        // records, the last one wins. A member without a record keeps the old object.
        for (var i = 0; i < members.Count; i++)
            members[i] = records.FindLast(record => record.name == members[i].name) ?? members[i];
        RefreshPartyUI();
    }

    public void OnChiefChange(string? name)
    {
        if (myParty is null)
            return;
        // Shows a message to the previous leader. IsLeader stays true until leaderName changes below.
        if (IsLeader)
            Toast.Say("UIPartyMsgHandoverSuccess");
        else if (IsMe(name))
            Toast.Say("UIPartyMsgManager");
        myParty.leaderName = name;
        // Must follow the new leaderName, because the state (Master or Member) is derived from it.
        ChangePartyPositionStatus();
        RefreshPartyUI();
    }

    public void OnPartyDistributionChange(ePartyItemDistribution rule, bool isPrivate)
    {
        if (myParty is null)
            return;
        myParty.itemDistribution = rule;
        myParty.isPrivate = isPrivate;
        // A rule without texts gives an empty notice, and then no toast is shown.
        if (GetDistRuleNotifyString(rule) is { Length: > 0 } notice)
            Toast.Say(notice);
        UIManager.Refresh<PopupPartyManagement>();
    }

    [PublicAPI]
    public void OnPartySettingChange(ePartyRecruitType type, bool isPrivate)
    {
        if (myParty is null)
            return;
        myParty.type = type;
        myParty.isPrivate = isPrivate;
        Toast.Say("UIPartyMsgSettingChanged");
    }

    /// <summary>
    /// Copies only the fields that belong to the kind: zone and position for ZoneId, HP for any
    /// other kind. Skips a record unless both its name and its charGuId match a member.
    /// </summary>
    public void OnPartyValueChange(ePartyValueType kind, List<CharacterDisplay> records)
    {
        var hasMoved = false;
        foreach (var record in records)
        {
            if (GetPartyMemberCharacter(record.name) is not { } member || member.charGuId != record.charGuId)
                continue;
            var card = HudCard(record.charGuId);
            if (kind == ePartyValueType.ZoneId)
            {
                // Compares before zoneId is overwritten. One member moving from zone 3 to 5 is
                // enough to notify DungeonManager, once, after the loop. A new position in the
                // same zone is not.
                hasMoved |= member.zoneId != record.zoneId;
                member.zoneId = record.zoneId;
                member.pos = record.pos;
                // Shows the member's distance, or that the member is in another zone.
                if (card != null)
                    card.CheckDeadOrbeThere();
            }
            else
            {
                member.currentHP = record.currentHP;
                if (card != null)
                    card.UpdateHP(eStatEvent.HP);
            }
        }
        if (hasMoved)
            DungeonManager.Instance.OnPartyMemberZoneChanged();
    }

    /// <summary>
    /// Ends the assist of a member whose HP is 0, then hands the entry to the member's cards on the
    /// HUD and in the popup. Writes nothing to charDisplayList itself, but leaves that to Apply.
    /// </summary>
    public void OnPartyHPChange(List<CharHPPosition> entries)
    {
        foreach (var entry in entries)
        {
            if (entry.currentHP == 0 && IsAssisted(entry.charGuId))
                SetPartyAssist(entry.charGuId, on: false);
            if (HudCard(entry.charGuId) is { } row)
                row.Apply(entry);
            if (UIManager.Find<PopupPartyManagement>() is { } popup && popup.GetListPartyCard(entry.charGuId) is { } card)
                card.Apply(entry);
        }
    }

    /// <summary>Updates a party member's character id. False if the character is not in the party.</summary>
    public bool UpdatePartyMember(long partyId, long charGuId, string? name)
    {
        // Without a party the left side is null, which differs from any partyId, so the result is
        // false as well. The member is found by name, because charGuId is the value to be
        // replaced.
        if (myParty?.partyId != partyId || GetPartyMemberCharacter(name) is not { } member)
            return false;
        member.charGuId = charGuId;
        return true;
    }

    public void RemovePartyMember(string? name) => myParty?.charDisplayList.RemoveAll(member => member.name == name);

    public static bool IsAssisted(long charGuId) => ZonePlayer.IsInstall && ZonePlayer.Instance.IsAssisting() && ZonePlayer.Instance.IsAssistGuid(charGuId);

    /// <summary>Shows on the HUD whether the player assists a member, and starts auto play if so.</summary>
    public void OnAssistWidget(bool on)
    {
        if (UIManager.Find<WidgetActionBtnBottom>() is not { } buttons)
            return;
        buttons.SetAssistLabel(on);
        if (on)
            buttons.SetForceAutoPlay();
    }

    public void SetPartyAssist(long charGuId, bool on)
    {
        SetPartyAssist_NoMsg(charGuId, on);
        if (!on)
            Toast.Say("UI_Party_Assist_MsgCancel");
    }

    public void SetPartyAssist_NoMsg(long charGuId, bool on)
    {
        OnAssistWidget(on);
        ZonePlayer.Instance.SetPartyAssistTarget(charGuId, on);
    }

    /// <summary>Stops assisting a party member whose character has disappeared.</summary>
    public void OnAssistDisappear(long charGuId)
    {
        if (!IsParty || !UIManager.IsInstall)
            return;
        SetPartyAssist(charGuId, on: false);
        RefreshPartyUI();
    }

    /// <summary>
    /// Passes 0 because no particular member is meant. Uses the variant without a toast, so that a
    /// kicked player is not also told about a cancelled assist.
    /// </summary>
    public void RemoveCurrentAssist() => SetPartyAssist_NoMsg(charGuId: 0, on: false);

    public void RemoveTargetAssist(string? name)
    {
        if (GetPartyMemberCharacter(name) is { } member)
            RemoveTargetAssist(member.charGuId);
    }

    public void RemoveTargetAssist(long charGuId)
    {
        if (IsAssisted(charGuId))
            ZonePlayer.Instance.ResetPartyAssistTarget();
        OnAssistWidget(on: false);
    }

    public void AllDeselectAssist()
    {
        if (UIManager.Find<WidgetHudQuest>() is { } hud)
            hud.AllDeselectAssist();
        if (UIManager.Find<PopupPartyManagement>() is { } popup)
            popup.AllDeselectAssist();
    }

    static CardHudParty? HudCard(long charGuId) => UIManager.Find<WidgetHudQuest>() is { } hud ? hud.GetPartyCardByGuid(charGuId) : null;

    void DropMember(string? name)
    {
        // Must come before RemovePartyMember, because it needs the member's entry to get from the
        // name to the charGuId.
        RemoveTargetAssist(name);
        // Replaces the stored names, so that RefreshPartyUI removes the party's colour from the removed member's name card.
        listRemoveColor.Clear();
        listRemoveColor.Add(name);
        RemovePartyMember(name);
        RefreshPartyUI();
    }

    /// <summary>Clears the player's party, and removes its colour from the members' name cards.</summary>
    void DropParty()
    {
        // Must come before the party is cleared: the refresh started by the setter can then find
        // the former members only in listRemoveColor. Setting null also resets the state to None
        // and clears the sent invitations.
        RegisterRemoveList(myParty?.charDisplayList ?? []);
        MyParty = null;
    }
}
