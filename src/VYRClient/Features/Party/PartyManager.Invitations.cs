using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Sent and received invitations.
public partial class PartyManager
{
    string? preInviteCharName, preInviteCharDisplayName;
    long preInviteCharGuId;
    Coroutine? coRequestList;

    public double maxWaitTimeForInvite => 20;

    /// <summary>Whether an invitation waits until the new party is created.</summary>
    public bool preInvite { get; private set; }

    /// <summary>Sent invitations without a reply, oldest first.</summary>
    public List<clInvitee> listInviteInfo { get; } = [];

    /// <summary>The received invitation, or null. Accepting the invitation does not clear it; joining the party does.</summary>
    public clInviter? inviterInfo { get; set; }

    /// <summary>Whether the party has a free slot. Invited players count as members.</summary>
    public bool HasFreeSeat => (myParty?.charDisplayList.Count ?? 0) + listInviteInfo.Count < MostMembers;

    public static double SecondsUntil(DateTime limitTime) => (limitTime - GameManager.Instance.GetServerLocalTime()).TotalSeconds;

    [PublicAPI] public int GetInviteCount() => listInviteInfo.Count;
    public bool IsAlreadyInvite(string? name) => listInviteInfo.Exists(invitee => invitee.inviteeName == name);

    /// <summary>Invites a player. Without a party, creates one first.</summary>
    public void SendPartyInvite(string? displayName, string? name, long charGuId)
    {
        if (IsParty && !HasFreeSeat)
        {
            Toast.Say("UIPartyMsgPartyInvitationCountExceed");
            return;
        }
        if (ZonePlayer.OwnCharacter is { } hero && hero.GetCharacterAi().charGuId == charGuId)
            return;
        if (IsParty)
        {
            ZonePacketHandler.SendPartyInvite(displayName, name, charGuId);
            return;
        }
        preInvite = true;
        preInviteCharDisplayName = displayName;
        preInviteCharName = name;
        preInviteCharGuId = charGuId;
        PartyCreate();
    }

    /// <summary>Sends the invitation that had to wait until the party was created.</summary>
    public void SendPrePartyInvite()
    {
        if (!IsParty)
            return;
        ZonePacketHandler.SendPartyInvite(preInviteCharDisplayName, preInviteCharName, preInviteCharGuId);
        ClearPreInvite();
    }

    public void ClearPreInvite()
    {
        preInvite = false;
        preInviteCharDisplayName = "";
        preInviteCharName = "";
        preInviteCharGuId = 0;
    }

    public void SendInviteCancel(string? inviteeName, long charGuId) =>
        NetworkManager.Instance.SendPacket(new CS_PartyInviteCancel { inviteeName = inviteeName, inviteeCharGuId = charGuId });

    public void CancelRequest(string? name, long charGuId) => SendInviteCancel(name, charGuId);

    /// <summary>Cancels all sent invitations. Without a party, declines the received one instead.</summary>
    [PublicAPI]
    public void AutoCancelInvite()
    {
        if (IsParty)
        {
            // Leaves the invitations in the list: the server's replies remove them.
            foreach (var invitee in listInviteInfo)
                CancelRequest(invitee.inviteeName, invitee.charGuId);
        }
        else if (inviterInfo is { } inviter)
        {
            ZonePacketHandler.SendPartyInviteReply(inviter.inviterName, accept: false);
            inviterInfo = null;
            RefreshPartyUI();
        }
    }

    /// <summary>Cancels an expired invitation.</summary>
    public void EndInvite(clInvitee invitee)
    {
        // Removes the invitation from the list. Otherwise, refreshing the list would cancel it again.
        listInviteInfo.Remove(invitee);
        CancelRequest(invitee.inviteeName, invitee.charGuId);
    }

    /// <summary>Runs when the server has delivered the player's invitation.</summary>
    /// <param name="rena">level of the invited player's Lena blessing</param>
    public void SuccessInviteAlarm(string? displayName, string? name, int level, int rena, int characterId)
    {
        Toast.Say("UIPartyInvited", PartyLook.Name(displayName, name));
        if (IsAlreadyInvite(name))
            return;
        SetInviteInfo(new clInvitee(displayName, name, level, GameManager.Instance.GetServerLocalTime(), rena, characterId));
        RefreshPartyUI();
        ShowPartyTab();
    }

    /// <summary>Runs when the player has received an invitation to a party.</summary>
    public void SuccessInvitedAlarm(string? inviterName, string? inviterDisplayName, int level, DateTime arrivalTime, ePartyItemDistribution distRule)
    {
        inviterInfo = new clInviter(inviterDisplayName, inviterName, level, arrivalTime, distRule);
        // Shows a toast, because an open window may cover the invitation in the HUD's party tab.
        Toast.Say("UIDashBoardPartyInvitation", PartyLook.Name(inviterDisplayName, inviterName));
        ShowPartyTab();
        // Ignores clicks for a moment, to prevent an accidental reply.
        if (UIManager.Find<WidgetHudQuest>() is { } hud)
            UIEvents.BlockInput(hud.GetUIEventObject("btn_partyInvitation")!.Object);
    }

    public void RemoveInviteInfo(string? name)
    {
        var index = listInviteInfo.FindIndex(invitee => invitee.inviteeName == name);
        if (index >= 0)
            listInviteInfo.RemoveAt(index);
    }

    /// <summary>Removes all sent invitations if the player has no party.</summary>
    public void RemovePartyInviteInfo()
    {
        if (!IsParty)
            listInviteInfo.Clear();
    }

    static void ShowPartyTab()
    {
        if (UIManager.Find<WidgetHudQuest>() is not { } hud)
            return;
        hud.ChangeTabAndUnFolding(WidgetHudQuest.PartyTab);
        hud.RefreshParty();
    }

    void SetInviteInfo(clInvitee invitee)
    {
        listInviteInfo.Add(invitee);
        coRequestList ??= StartCoroutine(CheckRequestTime());
    }

    /// <summary>Cancels expired invitations that no card on the HUD has cancelled.</summary>
    IEnumerator CheckRequestTime()
    {
        while (listInviteInfo.Count > 0)
        {
            foreach (var late in listInviteInfo.FindAll(static invitee => SecondsUntil(invitee.limitTime) <= -1))
                EndInvite(late);
            yield return Waiters.Seconds(1);
        }
        coRequestList = null;
    }
}
